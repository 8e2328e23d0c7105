using Farshot.Engine;
using Farshot.Game.UI.Loading;
using Farshot.Game.UI.MainMenu;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI;

public static class UiInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<UiLayers>();
        services.Add<UiManager>();
        services.Add<UIService>();
        services.Add<LoadingScreens>();
        services.Add<FailurePrompt>();
        services.Add<Dialogs>();
        services.Add<TinyMessages>();
        services.Add<PlainLobby>();
    }
}
