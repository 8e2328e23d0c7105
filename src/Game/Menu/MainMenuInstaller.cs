using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Discovery;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.Menu.Lobby.Scenery;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu;

/// <summary>Registers the services of the main menu: its pages, the bars around them, and the scene behind the lobby.</summary>
public static class MainMenuInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<MainMenuTabManager>();
        services.Add<MainMenuEntry>();
        services.Add<BackKey>();
        services.Add<StoreFreeRvBadgeAggregator>();
        services.Add<NavigationBar>();
        services.Add<CheatLevelWin>();
        services.Add<HeaderBar>();
        services.Add<TutorialsMainMenu>();
        services.Add<LockedFeatureMessage>();

        services.Add<LobbyTab>();
        services.Add<StoreTab>();
        services.Add<RankedTab>();
        services.Add<ArmoryTab>();
        services.Add<TasksTab>();
        services.Add<DiscoveryTab>();
        services.Add<MenuPages>();
        services.Add<MenuFrame>();
        services.Add<ArenaSelectionBehaviour>();
        services.Add<LastMatchCelebration>();
        services.Add<InsufficientMoneyBehaviour>();
        services.Add<PopUpBehaviour>();
        services.Add<LobbyHintBehaviour>();
        services.Add(new LobbyWidget(LobbyPlace.LeftOfDuel, 0, DiscoveryButton.Build));

        services.Add<RewardPresentation>();
        services.Add<GetMorePopupService>();
        services.Add<Shortage>();
        services.Add(static scope => new GetMoreSource(FeatureId.PlayMatch, static () => true,
            () => scope.Get<IMainMenuTabManager>().SwitchToTab(GameState.MainMenu)));
        services.Add(static scope => new GetMoreSource(FeatureId.DailyTasks, () => scope.Get<IDailyTasksManager>().IsUnlocked,
            () => scope.Get<IMainMenuTabManager>().SwitchToTab(GameState.DailyTasks)));
        services.Add(static scope => new GetMoreSource(FeatureId.ShopMoney, static () => true,
            () => scope.Get<MainMenuTabManager>().ProceedToStore(new(CurrencyType.Money))));
        services.Add(static scope => new GetMoreSource(FeatureId.ShopGems, static () => true,
            () => scope.Get<MainMenuTabManager>().ProceedToStore(new(CurrencyType.Gems))));

        services.Add<LobbyPreviewState>();
        services.Add<ArmoryPreview>();
        services.Add<MainMenuScene>();
        services.Add(static scope => new SceneTemplate(SceneNames.MainMenu, scope.Get<MainMenuScene>().Build));

        services.Add(UiTemplate.Of<HeaderBarView>(HeaderBarTemplate.Build));
        services.Add(UiTemplate.Of<NavigationBarView>(NavigationBarTemplate.Build));
        services.Add(UiTemplate.Of<TutorialsView>(TutorialsView.Build));
        services.Add(UiTemplate.Of<LobbyTabView>(LobbyTabTemplate.Build));
        services.Add(UiTemplate.Of<DiscoveryTabView>(DiscoveryTabTemplate.Build));
        services.Add(UiTemplate.Of<GetMorePopupController>(GetMorePopupController.Build, GetMorePopupController.AssetName));
        services.Add<OwnPictures>();
        services.Add(UiTemplate.Of<PortraitScreen>(PortraitScreen.Build));
        services.Add(UiTemplate.Of<SettingsScreen>(SettingsTemplate.Build, SettingsScreen.AssetName));
        services.Add<PrivacyNotice>();
    }
}
