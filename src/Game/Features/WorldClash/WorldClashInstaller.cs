using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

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
        services.Add<TeamContribution>();
        services.Add<WinScreenWorldClashLeaguePointsMultiplier>();
        services.Add<WorldClashFlow>();
        services.Add<WorldClashWeek>();
        services.Add<WorldClashLifecycleController>();
        services.Add(UiTemplate.Of<WorldClashTeamSelectionView>(TeamSelectionTemplate.Build).With<WorldClashTeamSelectionController>());
        services.Add(UiTemplate.Of<WorldClashCompetitionWaitView>(WorldClashCompetitionWaitView.Build).With<WorldClashCompetitionWaitController>());
        services.Add(UiTemplate.Of<WorldClashLeaderboardView>(ClashBoardTemplate.Build).With<WorldClashLeaderboardController>());
        services.Add(UiTemplate.Of<WorldClashRewardsView>(WorldClashRewardsView.Build).With<WorldClashRewardsController>());
        services.Add(UiTemplate.Of<WorldClashTutorialView>(WorldClashTutorialView.Build).With<WorldClashTutorialViewController>());
        services.Add(static scope => new FeatureUnlock(FeatureId.WorldClash, () => scope.Get<WorldClashLifecycleController>().UnlockWins));
        services.Add(new LobbyWidget(LobbyPlace.Events, 10, WorldClashWidget.Build));
        services.Add(static scope => new GetMoreSource(
            FeatureId.WorldClash, () => scope.Get<WorldClashStatusProvider>().IsCompetingWithTeam, scope.Get<WorldClashFlow>().ShowLeaderboard,
            IsInLobby: true));
    }
}
