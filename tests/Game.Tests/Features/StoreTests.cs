using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Input;
using Farshot.Engine.Storage;
using Farshot.Game.App.Ads;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Store;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class StoreTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("store-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Fact]
    public void Costume_is_shown_with_the_dressed_fighter_from_the_first_picture_on()
    {
        using MenuGame menu = new(wins: 8);
        menu.StepUntil(() => !menu.Get<SchedulerSystem>().ArePopupsDelayed);
        menu.Do(() => menu.Get<CharacterPreviewService>().ShowOffer(menu.Get<OffersConfig>().GetOffers(OfferLists.Costumes)[0]).Forget());
        Surroundings? place = null;
        menu.StepUntil(() => (place = menu.Game.Host.Cameras.Main?.Object.GetInParents<Surroundings>()) is not null); // that of the lobby is elsewhere
        var (eye, clothes) = (menu.Game.Host.Cameras.Main!, place!.Object.GetInTree<CharacterRenderingComponents>()!);
        Assert.True(clothes.IsDressed);
        Assert.True(eye.ToPicture(clothes.Transform.WorldPosition + Vector3.UnitY) / new Vector3(eye.PictureSize, 1) is { X: > 0.3f and < 0.7f, Y: > 0.2f and < 0.8f, Z: > 3 });
    }

    [Fact]
    public void Costume_stays_in_the_picture_when_missing_gems_open_the_store_behind_it()
    {
        using MenuGame menu = new(wins: 16);
        var costume = menu.Get<OffersConfig>().GetOffers(OfferLists.Costumes)[0];
        menu.Do(() => menu.Get<SchedulerSystem>().Schedule("Offer", ScheduleOrder.NormalPriority, () => menu.Get<IOfferPresenter>().Show(costume), costume.ShownIn));
        menu.StepUntil(() => menu.Game.World.GetAll<CostumePreview>().Count == 1);
        menu.Game.Step(30);
        menu.Game.Click(menu.Game.World.GetAll<CostumePreview>().Single().BuyButton!.Object);
        menu.StepUntil(() => menu.Pages is ["StoreTabView"]);
        menu.Game.Step(2);
        Assert.NotNull(menu.Game.Host.Cameras.Main?.Object.GetInParents<Surroundings>());
    }

    [Fact]
    public void Nobody_is_sent_for_gems_to_buy_what_is_not_for_sale()
    {
        using MenuGame menu = new(wins: 16);
        menu.Get<RemoteConfigsManager>().Change<NewEconomyOffersRemoteConfig>(static config => config with { IsHardCurrencyChestProhibited = true });
        menu.Do(() => menu.Get<IOfferPresenter>().Show(menu.Get<OfferProviders>().Upgrade.GetOfferData()!).Forget());
        menu.Game.Step(60);
        menu.Game.Click(menu.Game.World.GetAll<OfferPopupView>().Single().YesButton.Object);
        menu.Game.Step(60);
        Assert.Equal(GameState.MainMenu, menu.States.CurrentState);
    }

    [Fact]
    public void Shelves_of_the_open_store_follow_the_window()
    {
        using var game = Enter(money: 0, gems: 0);
        var canvas = game.Game.Host.Canvas;
        foreach (var (width, height) in new[] { (1080, 1920), (1280, 960), (1600, 1000), (1920, 1080), (1080, 1920) })
        {
            canvas.Resize(width, height);
            game.Game.Step(3);
            List<SKRect> places = [.. game.Game.World.GetAll<WareView>().Select(static ware => RectOf(ware.Object))];
            Assert.All(places, place => Assert.InRange(place.MidX, place.Width / 2 - 1, canvas.Size.X - place.Width / 2 + 1));
            Assert.DoesNotContain(places, place => places.Any(other => other != place && SKRect.Intersect(place, other) is { Width: > 1, Height: > 1 }));
        }

        static SKRect RectOf(SceneObject ware)
        {
            var corners = new Vector3[4];
            ware.Require<Placement>().WorldCorners(corners);
            return new(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y);
        }
    }

    [Fact]
    public void What_lies_behind_the_awning_or_the_open_tab_cannot_be_bought()
    {
        using var game = Enter(money: 0, gems: 1000);
        var (canvas, list) = (game.Game.Host.Canvas, game.Game.World.GetAll<StoreScreen>().Single().Scroll);
        foreach (var (offer, height) in new[] { ("chest-silver", canvas.Size.Y - StoreTabTemplate.AwningHeight + 50), ("money-1", Tabs.Height + 20) })
        {
            var price = WareOf(game, offer).Price;
            game.Do(() => list.Content!.Position += new Vector2(0, height - canvas.FromPixels(game.Game.MiddleOf(price)).Y));
            game.Game.Step(30);
            game.Game.Click(price);
            game.Game.Step(30);
            Assert.Equal(1000, AmountOf(game, "Gems"));
        }
    }

    [Fact]
    public void Free_gift_needs_a_video_and_has_a_cooldown_that_survives_a_restart()
    {
        using (var game = Enter(money: 0, gems: 0))
        {
            Press(game, "gift-money");
            game.StepUntil(() => game.Game.World.GetAll<VideoScreen>().Count == 1);
            Assert.Equal(0, AmountOf(game, "Money"));
            game.Game.Step(200);
            game.Game.Click(game.Game.World.GetAll<VideoScreen>().Single().Close);
            game.StepUntil(() => AmountOf(game, "Money") > 0);
            var money = AmountOf(game, "Money");
            Assert.InRange(money, 100, 1000);
            game.Game.Step(2);
            Assert.StartsWith("1h 59m", WareOf(game, "gift-money").Price.Label.Text);
            Press(game, "gift-money");
            game.Game.Step(10);
            Assert.Empty(game.Game.World.GetAll<VideoScreen>());
            game.Game.Quit();
        }
        using (var game = Enter(money: 0, gems: 0)) Assert.False(WareOf(game, "gift-money").Ware.CanBeTaken);
    }

    [Fact]
    public void Shortage_of_gems_leads_to_gems_and_then_the_chest_can_be_bought()
    {
        using var game = Enter(money: 0, gems: 90);
        Press(game, "chest-silver");
        Assert.True(game.Game.Shows("Not enough gems"));
        game.Game.Step(30);
        var gems = game.Game.MiddleOf(WareOf(game, "gems-1").Object);
        Assert.InRange(gems.Y, 400, 1700); // visible

        Press(game, "gems-1");
        game.StepUntil(() => game.Game.World.GetAll<GetMorePopupController>().Count == 1);
        game.Game.Click(game.Game.World.GetAll<GetMorePopupController>().Single().CloseButton.Object);
        game.Game.Step(20);
        game.Do(() => game.Get<InventoryManager>().AddItem("Money", 10_000, TransactionPayload.Default));
        Press(game, "gems-1");
        Assert.Equal(90 + 20 + 20, AmountOf(game, "Gems")); // the first time
        Press(game, "gems-1");
        Assert.Equal(90 + 20 + 20 + 20, AmountOf(game, "Gems"));
        Press(game, "chest-silver");
        Assert.Equal(50, AmountOf(game, "Gems"));
        Assert.Single(game.Game.World.GetAll<ChestShow>()); // it opens at once
        Assert.Empty(game.Game.Errors);
    }

    [Theory]
    [InlineData("90ae7e27-d4b5-4268-bf67-115d1dc009cb", GameState.Store)] // for gems
    [InlineData("105fcff1-e6f0-4ddc-8656-db649629194c", GameState.MainMenu)] // for money, and the player wants to win some
    public void Automatic_offer_does_not_block_the_way_to_a_missing_currency(string id, GameState place)
    {
        using MenuGame game = new(wins: 5);
        var offer = game.Get<OffersConfig>().GetOfferByID(id)!;
        game.Do(() => game.Get<SchedulerSystem>().Schedule("Offer", ScheduleOrder.HighPriority,
            () => game.Get<IOfferPresenter>().Show(offer), GameState.Popup));
        game.StepUntil(() => game.Game.World.GetAll<OfferPopup>().Count == 1);
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<OfferPopup>().Single().Object.GetAllInTree<Button>().First(static button => button.Object.Name == "Yes").Object);
        game.Game.Step(30);
        if (game.Game.World.GetAll<GetMorePopupController>() is [var ways]) game.Game.Click(ways.Sources.Children[0].GetInTree<Button>()!.Object);
        game.StepUntil(() => game.States.CurrentState == place);
        game.Game.Step(30);
        Assert.Empty(game.Game.World.GetAll<OfferPopup>());
        Assert.Equal(place, game.States.CurrentState);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Offer_closed_while_loading_does_not_count_as_shown()
    {
        using MenuGame game = new(wins: 5);
        var offer = game.Get<OffersConfig>().GetOfferByID("90ae7e27-d4b5-4268-bf67-115d1dc009cb")!;
        bool? wasSeen = null;
        game.Do(() =>
        {
            Show().Forget();
            game.Get<UIService>().TryGetScreen<OfferPopup>()!.Dispose(); // as a change of the page does
        });
        game.StepUntil(() => wasSeen is not null);
        Assert.False(wasSeen);
        Assert.Empty(game.Game.Errors);

        async Task Show() => wasSeen = await game.Get<IOfferPresenter>().Show(offer);
    }

    [Fact]
    public void Gift_below_an_offer_shares_its_cooldown_with_the_store()
    {
        using MenuGame game = new(wins: 5, static services => services.Add(new WatchedVideos()));
        var offer = game.Get<OffersConfig>().GetOfferByID("90ae7e27-d4b5-4268-bf67-115d1dc009cb")!;
        game.Do(() => game.Get<IOfferPresenter>().Show(offer).Forget());
        game.StepUntil(() => game.Game.World.GetAll<OfferPopup>().Count == 1);
        game.Game.Step(90);
        var popup = game.Game.World.GetAll<OfferPopup>().Single().Object;
        var gift = popup.GetAllInTree<PopInEffect>().Single(static thing => thing.Object.Name == "Gift").Object;
        var gems = AmountOf(game, "Gems");
        game.Game.Click(gift.Find("Price")!);
        game.StepUntil(() => gift.IsDestroyed);
        Assert.Equal(gems + 10, AmountOf(game, "Gems"));
        Assert.Null(game.Get<OfferProviders>().Gems.GetOfferData());
        game.Game.Step(120);
        Assert.False(popup.IsDestroyed);
        game.Game.Host.Keyboard.Press(Key.Escape);
        game.StepUntil(() => popup.IsDestroyed);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Two_taps_in_one_frame_buy_a_bundle_once()
    {
        using var game = Enter(money: 10_000, gems: 0);
        const string Starter = "105fcff1-e6f0-4ddc-8656-db649629194c";
        var ware = WareOf(game, Starter);
        Show(game, ware);
        var price = ware.Price;
        game.Game.Click(price);
        game.Game.Click(price);
        game.Game.Step(2);
        Assert.InRange(AmountOf(game, "Money"), 8_500, 8_900); // the chest contained some
        Assert.DoesNotContain(game.Game.World.GetAll<WareView>(), static view => view.Ware.Offer.Id == Starter);
    }

    [Fact]
    public void Double_click_on_a_costume_does_not_buy_the_next_one()
    {
        using var game = Enter(money: 0, gems: 3_000);
        var price = game.Game.MiddleOf(ShownPrice(game));
        for (var click = 0; click < 2; click++)
        {
            Press(game, price);
            game.Game.Step();
            Release(game, price);
            game.Game.Step(2);
        }
        Assert.Equal(2_100, AmountOf(game, "Gems"));
        game.StepUntil(() => game.Game.World.GetAll<RewardScreenView>() is [{ Cards.Children.Count: > 0 }]);
        game.Game.Step(90);
        game.Game.Click(game.Game.World.GetAll<RewardScreenView>().Single().ExitButton.Object);
        game.StepUntil(() => game.Game.World.GetAll<RewardScreenView>().Count == 0);
        game.Game.Step(2);
        game.Game.Click(ShownPrice(game));
        Assert.Equal(1_200, AmountOf(game, "Gems"));

        static SceneObject ShownPrice(MenuGame game) => game.Game.World.GetAll<StoreScreen>().Single().ShowWindow.Children.Single().Find("Price")!;
    }

    [Fact]
    public void Items_with_all_stars_are_offered_neither_alone_nor_as_a_costume()
    {
        using var game = Enter(money: 0, gems: 0);
        var (config, inventory) = (game.Get<OffersConfig>(), game.Get<InventoryManager>());
        var store = game.Game.World.GetAll<StoreScreen>().Single();
        Assert.All([store.Deals, store.ShowWindow], static section => Assert.NotEmpty(section.Children));
        game.Do(() => game.States.SetState(GameState.MainMenu));
        game.StepUntil(() => game.Pages is ["LobbyTabView"]);
        game.Do(() =>
        {
            foreach (var item in config.Offers.SelectMany(static offer => offer.Rewards).OfType<ItemReward>().Select(static reward => reward.ItemId).Distinct())
            {
                if (game.Get<ItemsManager>().GetItem(item) is not { SlotType: not EquipmentSlotType.Unset }) continue;
                if (!inventory.HasItem(item)) inventory.AddItem(item, 1, TransactionPayload.Default);
                while (!inventory.IsItemOnMaxStars(item)) inventory.IncrementStars(item);
            }
            game.States.SetState(GameState.Store);
        });
        game.StepUntil(() => game.Pages is ["StoreTabView"]);
        game.Game.Step(2);
        store = game.Game.World.GetAll<StoreScreen>().Single();
        Assert.Empty(store.Deals.Children);
        Assert.Empty(store.ShowWindow.Children);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Press_that_stops_scrolling_buys_nothing()
    {
        using var game = Enter(money: 0, gems: 5_000);
        var finger = new Vector2(540, 1_300);
        Press(game, finger);
        for (var move = 0; move < 6; move++)
        {
            game.Game.Step();
            Press(game, finger -= new Vector2(0, 60));
        }
        game.Game.Step();
        Release(game, finger);
        game.Game.Step(3);
        foreach (var bought in new[] { false, true })
        {
            var price = game.Game.World.GetAll<WareView>().Where(static view => view.Ware is { CanBeTaken: true, Price.Text: not "Store.Free" })
                .Select(view => game.Game.MiddleOf(view.Price)).First(static place => place.Y is > 400 and < 1_500);
            Press(game, price);
            game.Game.Step(2);
            Release(game, price);
            game.Game.Step(2);
            Assert.Equal(bought, AmountOf(game, "Gems") < 5_000);
        }
    }

    [Fact]
    public void Bundle_shows_its_other_contents_after_the_chest()
    {
        using var game = Enter(money: 10_000, gems: 0);
        Press(game, "105fcff1-e6f0-4ddc-8656-db649629194c");
        game.Game.Step(30);
        Assert.Empty(game.Game.World.GetAll<RewardScreenView>());
        game.Do(game.Game.World.GetAll<ChestShow>().Single().Dispose);
        game.StepUntil(() => game.Game.World.GetAll<RewardScreenView>() is [{ Cards.Children.Count: > 0 }]);
        game.Game.Step(90);
        Assert.All(new[] { "Ramhorn Bow", "20" }, text => Assert.True(game.Game.Shows(text)));
        game.Game.Click(game.Game.World.GetAll<RewardScreenView>().Single().ExitButton.Object);
        game.StepUntil(() => game.Game.World.GetAll<RewardScreenView>().Count == 0);
        game.Game.Click(game.TabOf(GameState.MainMenu));
        game.StepUntil(() => game.Pages is ["LobbyTabView"]);
        Assert.Equal(["LobbyTabView"], game.Pages);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Requests_for_the_store_scroll_to_their_shelf_and_only_once_it_is_open()
    {
        using MenuGame game = new(wins: 0, isTaught: false);
        Request(new(CurrencyType.Gems)); // still locked
        game.Get<RemoteConfigsManager>().OpenPages();
        game.Do(() => game.Get<IMainMenuTabManager>().SwitchToTab(GameState.Store).Forget());
        game.StepUntil(() => game.Pages is ["StoreTabView"]);
        game.Game.Step(60);
        var store = game.Game.World.GetAll<StoreScreen>().Single();
        Assert.Equal(1, store.Scroll.Progress.Y, 0.01);
        foreach (var (request, shelf) in new (RequestStore, SceneObject)[]
            { (new(CurrencyType.Gems), store.GemShelf), (new(CurrencyType.Money), store.FreeShelf), (new(ScrollToChests: true), store.ChestShelf) })
        {
            Request(request);
            Assert.InRange(game.Game.MiddleOf(shelf).Y, 300, 1700);
        }

        void Request(RequestStore request)
        {
            game.Do(() => game.Get<EventsManager>().Fire(request));
            game.Game.Step(1); // at once
        }
    }

    [Fact]
    public void Chest_information_lists_the_possible_contents()
    {
        using var game = Enter(money: 0, gems: 0);
        var ware = WareOf(game, "chest-gold");
        Show(game, ware);
        game.Game.Click(ware.Info!.Object);
        game.Game.Step(20);
        Assert.All(new[] { "78%", "20%", "2%", "15.6% each" }, text => Assert.True(game.Game.Shows(text)));
        var popup = game.Game.World.GetAll<ChestInfoPopup>().Single();
        Assert.Matches(@"^[\d,]+ – [\d,]+$", popup.MoneyText.Text);

        ChestInfoPopup.Odds Row(RarityType rarity, int chance, int items) =>
            new(rarity, chance, [.. game.Get<ItemsManager>().GetItems().Where(static item => item.SlotType != EquipmentSlotType.Unset).Take(items).Select(static item => item.Id)]);
        game.Do(() => popup.Initialize("Chest.Gold", "", 4, "", [Row(RarityType.Uncommon, 60, 10), Row(RarityType.Rare, 30, 12), Row(RarityType.Epic, 10, 3)]));
        game.Game.Step(2);
        Assert.All(new[] { "60%", "30%", "10%", "2.5% each", "3.3333% each" }, text => Assert.True(game.Game.Shows(text)));

        game.Game.Click(popup.CloseButton.Object);
        game.Game.Step(20);
        Assert.Empty(game.Game.World.GetAll<ChestInfoPopup>());
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(14, 3)]
    public void Lobby_offers_unlock_with_wins_and_lead_to_their_shelf(int wins, int stalls)
    {
        using MenuGame game = new(saves, wins);
        var offers = game.Game.World.GetAll<OffersBehaviour>().Single().Object;
        Assert.Equal(stalls, offers.Children.Count);
        if (stalls == 1) return;
        Assert.True(game.Game.Shows("23h 59m"));
        game.Game.Clock.SetUtcNow(game.Game.Clock.GetUtcNow().AddHours(3));
        game.Game.Step(2);
        Assert.True(game.Game.Shows("20h 59m"));
        game.Game.Step(30);
        using var league = game.Get<SchedulerSystem>().DelayPopups(); // its points are still flying
        game.Game.Click(offers.Children[0].Find("Offer")!);
        game.StepUntil(() => game.Game.World.GetAll<OfferPopup>().Count == 1);
        game.Game.Step(30);
        Assert.True(game.Game.Shows("Ramhorn Bow"));
        game.Game.Click(game.Game.World.GetAll<OfferPopup>().Single().Object.GetAllInTree<Button>().First(static button => button.Object.Name == "No").Object);
        game.StepUntil(() => game.Pages is ["StoreTabView"]);
        game.Game.Step(60);
        Assert.InRange(game.Game.MiddleOf(WareOf(game, "rare-bow").Object).Y, 300, 1700);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Removal_of_advertisements_is_only_sold_where_there_are_any()
    {
        using MenuGame game = new(saves, wins: 14);
        var configs = game.Get<RemoteConfigsManager>();
        configs.Change<MainScreenCleanupRemoteConfig>(static config => config with { NoAdsWidgetShow = true });
        foreach (var hasAds in new[] { true, false })
        {
            configs.Change<AdsRemoteConfig>(config => config with { IsEnabled = hasAds });
            ReturnToLobby(game);
            Assert.Equal(hasAds ? 4 : 3, game.Game.World.GetAll<OffersBehaviour>().Single().Object.Children.Count);
        }
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Daily_offer_is_new_for_one_visit_and_upgrade_offer_until_the_game_ends()
    {
        using (MenuGame game = new(saves, wins: 14))
        {
            Assert.Equal(2, CountNew(game));
            ReturnToLobby(game);
            Assert.Equal(1, CountNew(game));
            var preferences = game.Get<Preferences>();
            Assert.Equal(("rare-bow", "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7"),
                (preferences.Get("LastEpicOffer", null), preferences.Get("LastUpgradeOffer", null)));
            game.Game.Quit();
        }
        using (MenuGame game = new(saves)) Assert.Equal(0, CountNew(game));

        static int CountNew(MenuGame game) => game.Game.World.GetAll<OffersBehaviour>().Single().Object.GetAllInTree<Translator>().Count(static text => text.Key == "Store.New");
    }

    private static void ReturnToLobby(MenuGame game)
    {
        foreach (var page in new[] { GameState.Store, GameState.MainMenu })
        {
            game.Game.Click(game.TabOf(page));
            game.StepUntil(() => game.States.CurrentState == page);
            game.Game.Step(30);
        }
    }

    private MenuGame Enter(int money, int gems)
    {
        MenuGame game = new(saves, wins: 1);
        game.Do(() =>
        {
            var inventory = game.Get<InventoryManager>();
            inventory.TryRemoveItem("Money", (int)inventory.MoneyWallet.Balance, TransactionPayload.Default);
            inventory.TryRemoveItem("Gems", (int)inventory.GemsWallet.Balance, TransactionPayload.Default);
            inventory.AddItem("Money", money, TransactionPayload.Default);
            inventory.AddItem("Gems", gems, TransactionPayload.Default);
        });
        game.Game.Click(game.TabOf(GameState.Store));
        game.StepUntil(() => game.Pages is ["StoreTabView"]);
        game.Game.Step(30);
        return game;
    }

    private static void Press(MenuGame game, Vector2 place) => game.Game.Host.Pointers.Press(0, place);
    private static void Release(MenuGame game, Vector2 place) => game.Game.Host.Pointers.Release(0, place);

    private static void Press(MenuGame game, string offer)
    {
        var ware = WareOf(game, offer);
        Show(game, ware);
        game.Game.Click(ware.Price);
        game.Game.Step(2);
    }

    private static void Show(MenuGame game, WareView ware)
    {
        game.Do(() => game.Game.World.GetAll<StoreScreen>().Single().ScrollTo(ware.Ware.Offer));
        game.Game.Step(30);
    }

    private static WareView WareOf(MenuGame game, string offer) => game.Game.World.GetAll<WareView>().Single(view => view.Ware.Offer.Id == offer);

    private static long AmountOf(MenuGame game, string id) => game.Get<InventoryManager>().GetItemAmount(id);
}
