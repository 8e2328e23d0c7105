using Farshot.Engine;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

public static class ChestsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<CasesPresentationManager>();
        services.Add(UiTemplate.Of<ChestShow>(ChestShow.Build));
        services.Add<ChestInfoPopupProvider>();
        services.Add(UiTemplate.Of<ChestInfoPopup>(ChestInfoPopup.Build));
    }
}
