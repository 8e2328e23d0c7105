using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>The store's scrolling page. Callers can open it at a certain shelf.</summary>
public sealed class StoreScreen : Component, IStoreScreen
{
    [Inject] private readonly OffersConfig config = null!;
    [Inject] private readonly OffersManager offers = null!;
    [Inject] private readonly OfferProviders providers = null!;
    [Inject] private readonly LastChanceOffers lastChances = null!;
    [Inject] private readonly Assortment assortment = null!;
    [Inject] private readonly OfferPurchaseFlow purchases = null!;
    [Inject] private readonly CharacterPreviewService previews = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly Canvas canvas = null!;

    private OfferData? shownCostume;
    private bool isStale;
    private float width; // of the window that the shelves were built for

    public required ScrollView Scroll { get; set; }

    /// <summary>The line of the show window; the bundles stand beside it in a wide window.</summary>
    public required SceneObject Front { get; set; }

    /// <summary>The line of the free shelf, shared with the chests in a wide window.</summary>
    public required SceneObject Start { get; set; }

    public required SceneObject ShowWindow { get; set; }
    public required SceneObject FreeShelf { get; set; }
    public required SceneObject Bundles { get; set; }
    public required SceneObject Deals { get; set; }
    public required SceneObject ChestShelf { get; set; }
    public required SceneObject MoneyShelf { get; set; }
    public required SceneObject GemShelf { get; set; }

    public void HandleShown()
    {
        foreach (var gift in ComeAndGo.OfType<RestingOfferProvider>())
            if (gift.GetOfferData() is { } offer) advertisements.HandleRvSourceShown(OfferPurchaseFlow.PlacementOf(offer, Placements.Store));
    }

    public void SetScrollToChests() => ScrollTo(ChestShelf);
    public void SetScrollToMoney() => ScrollTo(FreeShelf);
    public void SetScrollToGems() => ScrollTo(GemShelf);

    public void ScrollTo(OfferData offer)
    {
        if (Object.GetAllInTree<WareView>().FirstOrDefault(view => view.Ware.Offer.Equals(offer)) is { } ware) ScrollTo(ware.Object);
    }

    protected override void OnEnable()
    {
        offers.OnOfferExecuted += Refresh;
        foreach (var provider in ComeAndGo) provider.OnOfferChanged += Refresh;
        Stock(isArriving: true);
    }

    protected override void OnDisable()
    {
        offers.OnOfferExecuted -= Refresh;
        foreach (var provider in ComeAndGo) provider.OnOfferChanged -= Refresh;
    }

    protected override void OnUpdate()
    {
        if (isStale || width != canvas.Size.X) Stock(isArriving: false);
    }

    private IReadOnlyList<MainMenuOfferProvider> ComeAndGo => [providers.Gift, providers.Gems, providers.Chest, providers.Rotating];

    private void Refresh(OfferData _) => isStale = true;
    private void Refresh(IOfferProvider _) => isStale = true;

    /// <summary>Fills all shelves with the present offers.</summary>
    private void Stock(bool isArriving)
    {
        var bundles = configs.Get<ShopBundlesRemoteConfig>();
        width = canvas.Size.X;
        var isWide = width >= 2 * Canvas.Width;
        Join(ChestShelf, Start, isWide, below: Start);
        Join(Bundles, Front, isWide, below: Deals);
        ShowCostume(config.GetOffers(OfferLists.Costumes).FirstOrDefault(offers.IsOffered));
        Fill(FreeShelf, "Store.FreeShelf", assortment.ShowGifts(), isShared: isWide);
        Fill(ChestShelf, "Store.Chests", assortment.Show(config.GetOffers(OfferLists.Chests)), isShared: isWide,
            hasBoard: !isWide || FreeShelf.Children.Count == 0);
        Fill(MoneyShelf, "Item.Money", assortment.Show(config.GetOffers(OfferLists.Money)));
        Fill(GemShelf, "Item.Gems", assortment.Show(config.GetOffers(OfferLists.Gems)));
        OfferData[] bargains = providers.Rotating.GetOfferData() is { } bargain ? [bargain] : [];
        var missed = assortment.Show(lastChances.GetLastChanceOffers().Except(bargains)).Select(static ware => ware with { Note = "Store.LastChance" });
        Fill(Deals, "Store.Deals", assortment.Show(bargains).Concat(missed));
        Bundles.Clear();
        var columns = width >= Canvas.Width + 2 * BundleBoard.NarrowWidth ? 2 : 1;
        var (boards, board) = (Bundles.Require<GridGroup>(), columns > 1 ? BundleBoard.NarrowWidth : BundleBoard.Width);
        (boards.Columns, boards.CellSize) = (columns, new(board, BundleBoard.Height));
        foreach (var offer in config.GetOffers(OfferLists.Bundles).Where(offer => bundles.IsOfferWhitelisted(offer.Id))
            .Concat(config.GetOffers(OfferLists.NoAds).Where(offer => !bundles.IsNoAdsOfferHidden(offer.Id)).Take(1))
            .Where(offers.IsOffered))
            Bundles.Children.Add(BundleBoard.Build(assortment.Show(offer), board));
        isStale = false;

        void Fill(SceneObject section, string heading, IEnumerable<Ware> wares, bool isShared = false, bool hasBoard = true)
        {
            section.Clear();
            var room = isShared ? width / 2 : width;
            section.Require<Placement>().SizeDelta = new(room, 0);
            foreach (var shelf in Shelves.Build(heading, [.. wares], isArriving, room, hasBoard)) section.Children.Add(shelf);
        }
    }

    /// <summary>Moves a section into a line, or back to its own place below another one.</summary>
    private static void Join(SceneObject section, SceneObject line, bool isJoined, SceneObject below)
    {
        var parent = isJoined ? line : line.Parent!;
        if (section.Parent == parent) return;
        parent.Children.Add(section);
        if (!isJoined) section.SiblingIndex = below.SiblingIndex + 1;
    }

    private void ShowCostume(OfferData? costume)
    {
        ShowWindow.Active = costume is not null; // leaves its room to the bundles
        if (costume == shownCostume) return; // avoids dressing the fighter again in the same costume
        shownCostume = costume;
        ShowWindow.Clear();
        if (costume is null) return;
        var (window, fighter, tryOn, buy) = StoreTabTemplate.ShowWindow(Costume.Of(costume, combat, assortment.Show(costume).Price));
        foreach (var way in new[] { fighter.Require<Button>(), tryOn })
            way.OnPointerClick += () => previews.ShowOffer(costume, Placements.Store).Forget();
        buy.OnPointerClick += () => purchases.Sell(costume, new(Placements.Store), window).Forget();
        ShowWindow.Children.Add(window);
    }

    private void ScrollTo(SceneObject section) =>
        Scroll.BringIntoView(section.Require<Placement>(), seconds: 0, margin: StoreTabTemplate.AwningHeight);
}
