using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Modes;

public static class ModesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<TourneyRehearsal>();
        services.Add<NoHeadshotEvent>();
        services.Add<NoWorldClash>();
        services.Add<PlannedRudiro>();
        services.Add(static scope => new FeatureUnlock(FeatureId.RudiroTournament, () => scope.Get<IRudiroUnlock>().UnlockLevel));
        services.Add<NoActionTournament>();
    }
}
