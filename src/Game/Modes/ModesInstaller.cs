using Farshot.Engine;

namespace Farshot.Game.Modes;

public static class ModesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<TourneyRehearsal>();
        services.Add<NoWorldClash>();
        services.Add<PlannedRudiro>();
        services.Add<NoActionTournament>();
    }
}
