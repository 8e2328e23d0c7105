using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

public static class WorldClashInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<WorldClashConfigsProvider>();
        services.Add<WorldClashEventSaveManager>();
        services.Add<WorldClashPlayerSaveManager>();
        services.Add<WorldClashTeamSaveManager>();
        services.Add<WorldClashRewardSaveManager>();
        services.Add<WorldClashTimeModel>();
        services.Add<TeamFactory>();
        services.Add<WorldClashDataModel>();
        services.Add<WorldClashAutoUpdater>();
        services.Add<WorldClashStatusProvider>();
        services.Add<WorldClashAccountModel>();
        services.Add<WorldClashMissionsModel>();
        services.Add<WorldClashAnalyticsService>();
        services.Add<WorldClashRewardGiver>();
    }
}
