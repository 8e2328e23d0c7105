using Farshot.Engine;

namespace Farshot.Game.Features.ActionTournament;

public static class ActionTournamentInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<ActionTournamentConfigsProvider>();
        services.Add<ActionTournamentEventSaveManager>();
        services.Add<ActionTournamentScoreSaveManager>();
        services.Add<ActionTournamentRewardConfigSaveManager>();
        services.Add<ActionTournamentLeaderboardSaveManager>();
        services.Add<ActionTournamentStoreSaveManager>();
        services.Add<ActionTournamentTimeModel>();
        services.Add<ActionTournamentLeaderboardProcessor>();
        services.Add<ActionTournamentScoringModel>();
        services.Add<ActionTournamentRewardsModel>();
        services.Add<ActionTournamentController>();
        services.Add<ActionTournamentAnalyticsService>();
        services.Add<ActionsTournamentEventBus>();
    }
}
