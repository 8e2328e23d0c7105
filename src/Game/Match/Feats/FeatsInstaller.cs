using Farshot.Engine;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Feats.Prices;

namespace Farshot.Game.Match.Feats;

public static class FeatsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(new ActionFeatsHolder());
        services.Add(new DiscoveryActionsConfig());
        services.Add<ActionPhaseConfigsProvider>();
        services.Add<DiscoveryActionsSaveDataManager>();
        services.Add<DiscoveryActionsModel>();
        services.Add<ActionFeatsModel>();
        services.Add<ActionFeatsAnalyticsService>();
        services.Add<ActionFeatsController>();
    }
}
