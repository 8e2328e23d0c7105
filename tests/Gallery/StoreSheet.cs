using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The store with a typical choice of offers.</summary>
internal static class StoreSheet
{
    public static readonly Entry[] All =
    [
        new CanvasEntry("icons-goods", static () => IconSheet.Build(typeof(GoodsIcons))),
        new MenuEntry("store", GameState.Store) { Prepare = Fill },
        new MenuEntry("store-bundles", GameState.Store)
        {
            Prepare = Fill,
            Then = static game => ((StoreScreen)game.Get<StoreTab>().Screen!).Scroll.Content!.Position += new Vector2(0, 1250),
        },
        .. Enumerable.Range(1, 3).Select(static count => new MenuEntry($"store-deals-{count}", GameState.Store)
        {
            Prepare = services => MissOffers(services, count - 1),
            Then = static game => ((StoreScreen)game.Get<StoreTab>().Screen!).Scroll.BringIntoView(
                ((StoreScreen)game.Get<StoreTab>().Screen!).Deals.Require<Placement>(), 0),
        }),
        new MenuEntry("store-below", GameState.Store) { Prepare = Fill, Then = static game => game.Get<StoreTab>().Screen!.SetScrollToGems() },
        new MenuEntry("store-chest", GameState.Store) { Prepare = Fill, Then = static game => game.Get<IChestInformation>().Show("Gold Chest") },
        new MenuEntry("reward-bought", GameState.Store)
        {
            Prepare = Fill,
            Then = static game => game.Get<RewardPresentation>()
                .Show([new("GalewingBow_Epic", 1), new("ValkyrieUniform", 1), new("Money", 2_500)]).Forget(),
            Seconds = 3.2,
        },
        .. new[] { ("preview", "872fa3aa-bea6-47ad-a391-78cd6c848257"), ("winter", "costume-winter"), ("frost", "costume-frost") }
            .Select(static costume => new MenuEntry($"costume-{costume.Item1}", GameState.Store)
            {
                Prepare = Fill,
                Then = game => ShowOffer(game, costume.Item2, isTapped: false),
                Seconds = 4,
            }),
        new MenuEntry("lose-offer", GameState.MainMenu) { Prepare = Fill, Then = static game => game.Get<GameplayManager>().AddLose(null, "", GameType.Regular) },
        .. new[]
        {
            ("starter", "105fcff1-e6f0-4ddc-8656-db649629194c"), ("epic", "90ae7e27-d4b5-4268-bf67-115d1dc009cb"),
            ("chests", "450dee78-7c46-4005-9d63-58d3cd32afa5"), ("upgrade", "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7"),
            ("no-ads", "b3afa9b4-3502-4697-b1a9-59d8c1bacd6c"), ("bargain", "rare-bow"),
        }.Select(static offer => new MenuEntry($"offer-{offer.Item1}", GameState.MainMenu)
        {
            Prepare = Fill,
            Then = game => ShowOffer(game, offer.Item2, isTapped: offer.Item1 is "bargain"),
            Seconds = 1.5,
        }),
    ];

    private static void ShowOffer(HeadlessGame game, string id, bool isTapped)
    {
        var (offer, presenter) = (game.Get<OffersConfig>().GetOfferByID(id)!, game.Get<OfferPresenter>());
        (isTapped ? presenter.ShowTapped(offer) : presenter.Show(offer)).Forget();
    }

    /// <summary>Fills the shelf of bargains: the present one, and some that were missed.</summary>
    private static void MissOffers(Scope services, int count)
    {
        Fill(services);
        var (missed, offers) = (services.Get<LastChanceOffers>(), services.Get<OffersConfig>());
        foreach (var offer in missed.GetLastChanceOffers()) missed.RemoveLastChanceOffer(offer);
        foreach (var id in new[] { "epic-spear", "last-glasses" }.Take(count)) missed.AddLastChanceOffer(offers.GetOfferByID(id)!);
    }

    private static void Fill(Scope services)
    {
        services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        for (var win = 0; win < 14; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 980, TransactionPayload.Default);
    }
}
