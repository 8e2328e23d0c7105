using Farshot.Engine;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Registers the services of the list of upcoming features.</summary>
public static class FeaturePreviewInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<FeaturePreviewSaveDataManager>();
        services.Add<FeaturePreviewSystem>();
        services.Add(new LobbyWidget(LobbyPlace.Events, -10, FeaturePreviewWidgetController.Build));
        services.Add(UiTemplate.Of<FeaturePreviewPopupViewController>(FeaturePreviewPopupViewController.Build));
    }
}
