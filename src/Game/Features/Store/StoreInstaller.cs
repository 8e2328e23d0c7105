using Farshot.Engine;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

public static class StoreInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<Assortment>();
        services.Add<OfferPurchaseFlow>();
        services.Add<CharacterPreviewService>();
        services.Add<OfferPresenter>();
        services.Add<OfferReports>();
        services.Add(UiTemplate.Of<OfferPopup>(OfferPopup.Build));
        services.Add(UiTemplate.Of<CostumePreview>(CostumePreview.Build));
        services.Add<LoseOfferManager>();
        services.Add(UiTemplate.Of<LoseOfferPopup>(LoseOfferPopup.Build));
        services.Add(new LobbyWidget(LobbyPlace.Offers, 0, OffersBehaviour.Build));
        services.Add(UiTemplate.Of<StoreTabView>(StoreTabTemplate.Build));
    }
}
