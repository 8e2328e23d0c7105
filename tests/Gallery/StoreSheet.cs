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

/// <summary>The store with goods as they could be on any day.</summary>
internal static class StoreSheet
{
    public static readonly Entry[] All =
    [
        new CanvasEntry("icons-goods", static () => IconSheet.Build(typeof(GoodsIcons))),
        new MenuEntry("store", GameState.Store) { Prepare = Fill },
        new MenuEntry("store-bundles", GameState.Store)
        {
            Prepare = Fill,
            Then = static game => ((StoreScreen)game.Host.Services.Get<StoreTab>().Screen!).Scroll.Content!.Position += new Vector2(0, 1250),
        },
        new MenuEntry("store-below", GameState.Store) { Prepare = Fill, Then = static game => game.Host.Services.Get<StoreTab>().Screen!.SetScrollToGems() },
        new MenuEntry("store-chest", GameState.Store) { Prepare = Fill, Then = static game => game.Host.Services.Get<IChestInformation>().Show("Gold Chest") },
        new MenuEntry("reward-bought", GameState.Store)
        {
            Prepare = Fill,
            Then = static game => game.Host.Services.Get<RewardPresentation>()
                .Show([new("GalewingBow_Epic", 1), new("ValkyrieUniform", 1), new("Money", 2_500)]).Forget(),
            Seconds = 3.2,
        },
        .. from costume in new (string Name, ItemsSet Set)[] { ("costume-preview", ItemsSet.Valkyrie), ("costume-frost", ItemsSet.Velisse) }
           select new MenuEntry(costume.Name, GameState.Store)
        {
            Prepare = Fill,
            Then = game => game.Host.Services.Get<CharacterPreviewService>()
                .ShowOffer(game.Host.Services.Get<OffersConfig>().Offers.First(offer => offer.Set == costume.Set)).Forget(),
            Seconds = 2.7,
        },
        new MenuEntry("lose-offer", GameState.MainMenu)
        {
            Prepare = Fill,
            Then = static game => game.Host.Services.Get<GameplayManager>().AddLose(null, "", GameType.Regular),
        },
        new MenuEntry("offer-popup", GameState.MainMenu) { Changes = static services => Open(services, StarterPack), Prepare = Fill },
    ];

    private static void Open(ScopeBuilder services, Func<SceneObject> popup)
    {
        services.Add(UiTemplate.Of<LobbyTabView>(() =>
        {
            var lobby = LobbyTabTemplate.Build();
            lobby.Children.Add(new("Popup") { Components = { Placement.Fill(), new CanvasLayer { Order = 50 } }, Children = { popup() } });
            return lobby;
        }));
    }

    private static SceneObject StarterPack() => OfferPopupTemplate.Build("Store.StarterPack", "Offer.Text", Price.Money(4_000),
        new(PictureOf("RamhornBowRare"), "Item.RamhornBowRare", RarityType.Rare), new(ChestIcons.GoldChest, "Chest.Gold"), new(FeatureIcons.ShopGems, "80"));

    private static void Fill(Scope services)
    {
        services.Get<RemoteConfigsManager>().Get<AppRaterRemoteConfig>().IsEnabled = false;
        for (var win = 0; win < 14; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 980, TransactionPayload.Default);
    }

    private static Picture PictureOf(string item) => PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item)));
}
