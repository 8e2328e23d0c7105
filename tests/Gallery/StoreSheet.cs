using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The store with goods as they could be on any day.</summary>
internal static class StoreSheet
{
    private static readonly Costume Valkyrie = Costume("Costume.Valkyrie", "Valkyrie");

    private static readonly StoreTabTemplate.Goods Goods = new(Valkyrie,
        [
            new(PlaceIcons.Gift, "<sprite=2> 500", Price.Video),
            new(CurrencyIcons.Gems, "<sprite=3> 15", Price.Video) { Note = "Store.LeftToday", NoteValues = [3] },
            new(ChestIcons.Silver, "Chest.Silver", Price.Later("5h 12min")),
        ],
        [
            new(ChestIcons.Silver, "Chest.Silver", Price.Gems(80)) { Cards = 10 },
            new(ChestIcons.GoldChest, "Chest.Gold", Price.Gems(220)) { Cards = 30 },
            new(ChestIcons.Super, "Chest.Super", Price.Gems(540)) { Cards = 80 },
        ],
        [
            new(FeatureIcons.ShopMoney, "1,000", Price.Gems(20)),
            new(GoodsIcons.MoneySack, "6,000", Price.Gems(100)),
            new(GoodsIcons.MoneyChest, "25,000", Price.Gems(360)),
        ],
        [
            new(CurrencyIcons.Gems, "20", Price.Money(2_500)) { Note = "Store.FirstTime", NoteValues = [20] },
            new(FeatureIcons.ShopGems, "100", Price.Money(11_000)) { Note = "Store.FirstTime", NoteValues = [50] },
            new(GoodsIcons.GemChest, "300", Price.Money(30_000)),
        ]);

    public static readonly Entry[] All =
    [
        new CanvasEntry("icons-goods", static () => IconSheet.Build(typeof(GoodsIcons))),
        new MenuEntry("store", GameState.Store) { Changes = static services => services.Add(UiTemplate.Of<StoreTabView>(static () => StoreTabTemplate.Build(Goods))), Prepare = Fill },
        new MenuEntry("store-below", GameState.Store) { Changes = static services => services.Add(UiTemplate.Of<StoreTabView>(static () => Scrolled(StoreTabTemplate.Build(Goods)))), Prepare = Fill },
        new CostumeEntry("costume-preview", "sky_islands", static () => Valkyrie),
        new CostumeEntry("costume-frost", "snowy_north", static () => Costume("Costume.Frost", "Velisse")),
        new MenuEntry("offer-popup", GameState.MainMenu) { Changes = static services => Open(services, StarterPack), Prepare = Fill },
    ];

    private static SceneObject Scrolled(SceneObject store)
    {
        store.Add(new Scroller());
        return store;
    }

    public static SceneObject Offers() => LobbyOffers.Build(
        new(PictureOf("ValkyrieCrown"), Price.Gems(900), IsNew: true) { Costume = Valkyrie },
        new(CurrencyIcons.Gems, Price.Video),
        new(PlaceIcons.Gift, Price.Money(4_000)));

    private static void Open(ScopeBuilder services, Func<SceneObject> popup)
    {
        services.Add(new ChestToCome { PreviousLvlCase = 10, CurrentLvlCase = 15 });
        LobbySheet.AddOffers(services);
        services.Add(UiTemplate.Of<LobbyTabView>(() =>
        {
            var lobby = LobbyTabTemplate.Build();
            lobby.Children.Add(new("Popup") { Components = { Placement.Fill(), new CanvasLayer { Order = 50 } }, Children = { popup() } });
            return lobby;
        }));
    }

    private static SceneObject StarterPack() => OfferPopupTemplate.Build("Store.StarterPack", "Store.StarterPackText", Price.Money(4_000),
        new(PictureOf("RamhornBowRare"), "Item.RamhornBowRare", RarityType.Rare), new(ChestIcons.GoldChest, "Chest.Gold"), new(FeatureIcons.ShopGems, "80"));

    private static void Fill(Scope services)
    {
        services.Get<RemoteConfigsManager>().Get<AppRaterRemoteConfig>().IsEnabled = false;
        for (var win = 0; win < 14; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 980, TransactionPayload.Default);
    }

    private static Costume Costume(string name, string set) => new(name,
        [Piece($"{set}Uniform", 280), Piece($"{set}Crown", 280), Piece($"{set}Axe", 279), Piece($"{set}Bow", 279), Piece($"{set}Spear", 279)], Price.Gems(900));

    private static Costume.Piece Piece(string item, int power) => new(item, $"Item.{item}", PictureOf(item), power);

    private static Picture PictureOf(string item) => PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item)));

    /// <summary>Somebody has come for gems.</summary>
    private sealed class Scroller : Component
    {
        protected override void OnEnable() => Go().Forget();

        private async Task Go()
        {
            await Wait.Seconds(0.5);
            Object.Require<StoreScreen>().SetScrollToGems();
        }
    }
}
