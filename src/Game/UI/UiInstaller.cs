using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI;

public static class UiInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(new MotionFiles(AssetFolder.PathOf("data/motion")));
        services.Add<UiLayers>();
        services.Add<UiManager>();
        services.Add<UIService>();
        services.Add<UiOverlaySwitcher>();
        services.Add(UiTemplate.Of<MessagePopup>(MessagePopup.Build));
        services.Add(UiTemplate.Of<WaitingForPlayersScreen>(WaitingForPlayersScreen.Build));
        services.Add<Dialogs>();
        services.Add<Landmarks>();
        services.Add<TinyMessagePopup>();
    }
}
