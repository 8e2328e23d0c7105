using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival;

public static class SurvivalInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<SurvivalConfigsProvider>();
        services.Add<SurvivalSaveDataManager>();
        services.Add<SurvivalOffersSaveDataManager>();
        services.Add<SurvivalEnergyManager>();
        services.Add<SurvivalEnergySeller>();
        services.Add<SurvivalScoreManager>();
        services.Add<SurvivalReports>();
        services.Add<SurvivalFlow>();
        services.Add<SurvivalEventLifecycleController>();
        services.Add<SurvivalPreview>();
        services.Add(static scope => new FeatureUnlock(FeatureId.SurvivalTournament, () => scope.Get<SurvivalConfigsProvider>().RemoteConfig is { IsEnabled: true } config
            ? config.UnlockWinsCount : null));
        services.Add(UiTemplate.Of<SurvivalEnemyPreviewScreen>(SurvivalEnemyPreviewTemplate.Build));
        services.Add(static scope => new RankedEntry(10, SurvivalCard.Build) { IsOn = () => scope.Get<SurvivalConfigsProvider>().RemoteConfig.IsEnabled });
        services.Add(UiTemplate.Of<SurvivalLobbyScreen>(BuildLobby).With<SurvivalLobby>().With<SurvivalHeroes>()
            .With(static () => new Theme(MenuMusicLocation.Survival)));
        services.Add(UiTemplate.Of<SurvivalLessonScreen>(SurvivalLessonScreen.Build).With<SurvivalLesson>().With<SurvivalHeroes>());
        services.Add(UiTemplate.Of<EnergyOffersScreen>(EnergyOffersScreen.Build).With<SurvivalEnergyOffers>());
    }

    private static SceneObject BuildLobby()
    {
        var lobby = SurvivalLobbyTemplate.Build();
        var view = lobby.Require<SurvivalLobbyScreen>();
        view.Shop.Object.Add(new SurvivalShop());
        view.Table.Object.Add(new SurvivalLeaderboard());
        return lobby;
    }
}
