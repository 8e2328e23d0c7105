using Farshot.Engine;

namespace Farshot.Game.Modes;

public static class ModesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<FirstSteps>();
        services.Add<NoLeagues>();
        services.Add<LeaguesExperienceHandler>();
        services.Add<NoHeadshotEvent>();
        services.Add<NoWorldClash>();
        services.Add<NoFtueLocks>();
        services.Add<NoDailyTasks>();
        services.Add<NoLeagueWidget>();
        services.Add<NoActionTournament>();
        services.Add<NoAimingTutorial>();
        services.Add<NoIntroduction>();
        services.Add<UsualSurvivalRules>();
    }
}
