using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Events;
using Farshot.Game.Menu;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Popup after a lost match that sells chests: one for a video, locked while it is on cooldown, and three for gems.</summary>
public sealed class LoseOfferPopup : UiScreenBase
{
    private const float Width = 980;
    private const float ShelfWidth = 1080;
    private const float Inside = Width - 80;

    [Inject] private readonly OffersConfig config = null!;
    [Inject] private readonly OffersManager offers = null!;
    [Inject] private readonly OfferProviders providers = null!;
    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly OfferPurchaseFlow purchases = null!;
    [Inject] private readonly EventsManager events = null!;

    private IDisposable? leaving;

    public required SceneObject Goods { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", Width, 944);
        var ribbon = window.Ribbon;
        ribbon.Translate("Store.LoseOffer");
        ribbon.Require<Placement>().Position = new(0, 112);
        ribbon.Require<Surface>().Skin = new RibbonSkin(Tone.Violet); // red would not stand out on the awning
        var awning = Parts.Surface("Awning", new AwningSkin(96, IsRoof: true), Placement.At(0.5f, 1, 0, 40, Width + 40, 150));
        window.Children.Add(awning);
        awning.SiblingIndex = 1; // the ribbon hangs in front of it
        SceneObject goods = new("Goods")
        {
            Components = { Placement.At(0.5f, 1, 0, -24, ShelfWidth, 0), new VerticalGroup { Spacing = 20, Alignment = new(0.5f, 1) } },
            Transform = { Scale = new(Inside / ShelfWidth) },
        };
        window.Content.Children.Add(new("Shop")
        {
            Components = { Placement.Fill(new(0, 24, 0, 0)), new Mask { Radius = 34 } },
            Children = { Parts.Surface("Wall", new WallSkin(), Placement.Fill()), goods },
        });
        return Panels.Screen(window, new LoseOfferPopup
        {
            Goods = goods,
            CloseButton = window.AddClose(),
        });
    }

    protected override void OnCreate()
    {
        CloseButton.OnPointerClick += Close;
        offers.OnOfferExecuted += HandleSold;
        purchases.OnRefused += HandleRefused;
        leaving = events.Subscribe<RequestStore>(Dispose); // the player has too few gems and goes to the store
        var free = assortment.ShowGifts().Where(ware => ware.Offer == providers.Chest.Offer);
        var chests = assortment.Show(config.GetOffers(OfferLists.Chests));
        foreach (var shelf in Shelves.Build("Store.FreeShelf", [.. free], isArriving: true)
            .Concat(Shelves.Build("Store.Chests", [.. chests], isArriving: true))) Goods.Children.Add(shelf);
        foreach (var ware in Goods.GetAllInTree<WareView>()) ware.Place = Placements.LoseScreen;
    }

    protected override void OnDestroy()
    {
        offers.OnOfferExecuted -= HandleSold;
        purchases.OnRefused -= HandleRefused;
        leaving?.Dispose();
        base.OnDestroy();
    }

    private void HandleSold(OfferData _) => Close();

    private void HandleRefused()
    {
        if (!IsDestroyed) Close();
    }
}
