using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Settings;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI;

public static class UiInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<UiLayers>();
        services.Add<UiManager>();
        services.Add<UIService>();
        services.Add<UiOverlaySwitcher>();
        services.Add(UiTemplate.Of<SettingsScreen>(SettingsTemplate.Build, SettingsScreen.AssetName));
        services.Add(UiTemplate.Of<MessagePopup>(MessagePopup.Build));
        services.Add(UiTemplate.Of<GetMorePopupController>(GetMorePopupController.Build, GetMorePopupController.AssetName));
        services.Add(UiTemplate.Of<WaitingForPlayersScreen>(WaitingForPlayersScreen.Build));
        services.Add(UiTemplate.Of<UnlockScreen>(UnlockScreen.Build));
        services.Add(UiTemplate.Of<LeaderboardScreen>(LeaderboardScreen.Build));
        foreach (var screen in RankedLoadingTemplate.All) services.Add(screen);
        services.Add<LoadingScreens>();
        services.Add<FailurePrompt>();
        services.Add<Dialogs>();
        services.Add<PrivacyNotice>();
        services.Add<TinyMessagePopup>();
        services.Add<InternetCheckerPopup>();
    }
}
