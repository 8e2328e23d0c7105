using Farshot.Engine;

namespace Farshot.Game.Modes;

public static class ModesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<FirstSteps>();
        services.Add<TourneyRehearsal>();
        services.Add<NoWorldClash>();
        services.Add<NoFtueLocks>();
        services.Add<NoDailyTasks>();
        services.Add<PlannedRudiro>();
        services.Add<NoActionTournament>();
        services.Add<NoAimingTutorial>();
        services.Add<NoIntroduction>();
    }
}
