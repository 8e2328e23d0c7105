using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;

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
        services.Add<ActionTournamentRewardsGiver>();
        services.Add<ActionTournamentStoreModel>();
        services.Add<CurrentTournament>();
        services.Add<ActionTournamentViewControllerDependencies>();
        ActionTournamentViews.Install(services);
        services.Add<ActionTournamentPromoViewController>();
        services.Add<ActionTournamentStartViewController>();
        services.Add<ActionTournamentTutorialViewController>();
        services.Add<ActionTournamentRewardsViewController>();
        services.Add<ActionTournamentWinScreenViewController>();
        services.Add<ActionTournamentStoreViewController>();
        services.Add<TournamentStandings>();
        services.Add<ActionTournamentLeaderboardViewController>();
        services.Add<ActionTournamentFlow>();
        services.Add<ActionTournamentLifecycleController>();
        services.Add(new LobbyWidget(LobbyPlace.Events, 20, ActionTournamentWidget.Build));
        foreach (var (feature, type) in new[] { (FeatureId.DamageDealer, ActionTournamentType.DamageDealer),
            (FeatureId.BullseyeBlitz, ActionTournamentType.BullseyeBlitz) })
        {
            services.Add(scope => new GetMoreSource(feature, () => scope.Get<ActionTournamentLifecycleController>().IsOpen(type),
                () => scope.Get<ActionTournamentFlow>().Open(), IsInLobby: true));
            services.Add(scope => new FeatureUnlock(feature, () => scope.Get<ActionTournamentConfigsProvider>().MainConfigRemote.UnlockWinsCount)
            {
                IsAnnounced = () => scope.Get<ActionTournamentLifecycleController>().State is EventState.PromoReached,
            });
        }
    }
}
