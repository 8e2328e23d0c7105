using System.Text;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Shop;

public sealed class OfferTests : IDisposable
{
    private const string UpgradeBundle = "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7"; // 150 gems
    private const string NoAds = "f43b96d6-ae68-4ef1-afca-1ccccf455850"; // 200 gems

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void One_time_bundle_is_paid_once_and_stays_bought()
    {
        using (var game = player.Start())
        {
            Give(game, "Gems", 1000);
            Assert.Equal((true, false), (Take(game, UpgradeBundle), Take(game, UpgradeBundle)));
            Assert.Equal(850, AmountOf(game, "Gems"));
            game.Quit();
        }
        Assert.EndsWith($$""","{{UpgradeBundle}}":true}""", Encoding.UTF8.GetString(player.Save("Offers"))); // after the type's name
        using (var game = player.Start())
        {
            Assert.False(Take(game, UpgradeBundle));
            Assert.Equal(850, AmountOf(game, "Gems"));
            Assert.Empty(game.Errors);
        }
    }

    [Theory]
    [InlineData(99, 0, 99)]
    [InlineData(100, 1, 0)]
    [InlineData(250, 2, 50)]
    public void Chests_can_be_bought_while_the_gems_last(int gems, int bought, int left)
    {
        using var game = player.Start();
        Give(game, "Gems", gems);
        Assert.Equal(bought, Enumerable.Range(0, 3).Count(_ => Take(game, "chest-silver")));
        Assert.Equal(left, AmountOf(game, "Gems"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Price_is_refunded_when_nothing_could_be_granted(bool fails)
    {
        player.Changes = services => services.Add(new EmptyHands(fails));
        using var game = player.Start();
        Give(game, "Gems", 1000);
        Assert.False(Take(game, UpgradeBundle));
        Assert.Equal(1000, AmountOf(game, "Gems"));
        Assert.False(game.Get<OffersManager>().GetOfferExecution(Offer(game, UpgradeBundle)));
    }

    [Fact]
    public void Removal_of_advertisements_is_bought_once_and_only_offered_where_there_are_any()
    {
        using (var game = player.Start())
        {
            Give(game, "Gems", 1000);
            Assert.False(Take(game, NoAds));
            game.Quit();
        }
        player.Serve("AdsRemoteConfig", """{ "IsEnabled": true }""");
        using (var game = player.Start())
        {
            Assert.True(Take(game, NoAds));
            Assert.All(game.Get<OffersConfig>().Offers.Where(static offer => offer.Kind is NoAdsOfferTypeAttribute), offer => Assert.False(Take(game, offer.Id)));
            Assert.Equal(800, AmountOf(game, "Gems"));
            game.Quit();
        }
        foreach (var name in new[] { "Inventory_new", "Inventory_new-before" }) File.Delete(player.Saves.PathOf(name + ".database"));
        using (var game = player.Start())
        {
            game.Step();
            Assert.Equal(1, AmountOf(game, "No Ads"));
        }
    }

    [Fact]
    public void Every_offer_can_be_bought_and_currency_exchange_makes_no_profit()
    {
        Career career = new();
        player.Changes = services => services.Add(career);
        using var game = player.Start();
        var config = game.Get<OffersConfig>();
        Assert.Equal(OffersTable.Load().Offers.Count, config.Offers.Count);
        Assert.All(OffersTable.Load().Lists, list => Assert.Equal(list.Value.Count, config.GetOffers(list.Key).Count));
        foreach (var wins in new[] { 0, 10, 100, 1000 })
        {
            career.GlobalGamesWon = wins;
            var moneyForAGem = config.GetOffers(OfferLists.Money).Max(static offer => offer.MainReward!.Amount / (double)((ItemPrice)offer.Price!).Amount);
            var priceOfAGem = config.GetOffers(OfferLists.Gems).Min(static offer => ((ItemPrice)offer.Price!).Amount / (double)offer.MainReward!.Amount);
            Assert.InRange(priceOfAGem, moneyForAGem * 1.1, double.MaxValue);
            var income = config.GetOfferByID("gift-money")!.MainReward!.Amount / 2; // of a match
            Assert.Equal([5, 36, 160, 600, 1200], config.GetOffers(OfferLists.Money).Select(pack => pack.MainReward!.Amount / income));
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Only_the_free_gift_of_the_store_counts_for_its_daily_task()
    {
        using var game = player.Start();
        var gifts = 0;
        game.Get<EventsManager>().Subscribe<GiftReceivedEvent>(() => gifts++);
        Assert.Equal((true, true, 0), (Take(game, "video-money"), Take(game, "video-chest"), gifts));
        Assert.Equal((true, 1), (Take(game, "gift-money"), gifts));
    }

    [Fact]
    public void Served_prices_count_unless_they_require_real_money()
    {
        player.Serve("NewEconomyOffersRemoteConfig", """
            { "Version": "9.0.0.0", "JsonText": { "C": false, "A": [
                { "A": "silver_chest_shop", "_P": { "A": 2, "B": 70 } },
                { "A": "gold_chest_shop", "_P": { "A": 2, "B": 1, "C": "shop.gold_chest" } }
            ] } }
            """);
        using var game = player.Start();
        Assert.Equal((70, 180), (PriceOf("chest-silver"), PriceOf("chest-gold")));

        int PriceOf(string id) => ((ItemPrice)Offer(game, id).Price!).Amount;
    }

    [Fact]
    public void Offer_with_random_contents_gives_what_it_has_shown()
    {
        player.Serve("NewEconomyOffersRemoteConfig", """
            { "Version": "9.0.0.0", "JsonText": { "A": [{ "A": "money_2clc", "_R": [{ "K": "", "V": [{ "A": [{ "K": 1, "V": 1 }], "B": [
                { "K": 1, "V": { "K": 1, "V": "100" } }, { "K": 1, "V": { "K": 1, "V": "900" } }, { "K": 412, "V": { "K": 1, "V": "1" } }
            ] }] }] }] } }
            """);
        using var game = player.Start();
        HashSet<string> seen = [];
        ItemChange? given = null;
        game.Get<InventoryManager>().OnStateChanged += change => given = change;
        for (var purchase = 0; purchase < 30; purchase++)
        {
            Give(game, "Gems", 1000);
            var shown = Enumerable.Range(0, 5).Select(_ => Offer(game, "money-1").MainReward!).Distinct().Single();
            seen.Add($"{shown}");
            Assert.True(Take(game, "money-1"));
            Assert.Equal((shown.ItemId, shown.Amount), (given!.Value.Id, given.Value.Delta));
        }
        Assert.InRange(seen.Count, 3, 4); // two amounts, and two rare bows
    }

    [Fact]
    public void Random_offer_contents_survive_a_restart()
    {
        var amounts = string.Join(",", Enumerable.Range(1, 50).Select(static amount => $$"""{ "K": 1, "V": { "K": 1, "V": "{{amount}}" } }"""));
        player.Serve("NewEconomyOffersRemoteConfig", $$"""
            { "Version": "9.0.0.0", "JsonText": { "A": [{ "A": "money_2clc", "_R": [{ "K": "", "V": [{ "A": [{ "K": 1, "V": 1 }], "B": [{{amounts}}] }] }] }] } }
            """);
        HashSet<int> seen = [];
        for (var start = 0; start < 3; start++)
        {
            using var game = player.Start();
            for (var draw = 0; draw < start; draw++) game.Host.Random.Range(0, 100); // each start has other random numbers
            game.Loop.Enter(() => seen.Add(Offer(game, "money-1").MainReward!.Amount));
            game.Quit();
        }
        Assert.Single(seen);
    }

    [Theory]
    [InlineData("AgeRangeRemoteConfig", """{ "CountryCode": "BR", "LowerBound": 13, "UpperBound": 17 }""", false)]
    [InlineData("AgeRangeRemoteConfig", """{ "CountryCode": "BR", "LowerBound": 18 }""", true)]
    [InlineData("AgeRangeRemoteConfig", """{ "CountryCode": "FR", "LowerBound": 13, "UpperBound": 17 }""", true)]
    [InlineData("NewEconomyOffersRemoteConfig", """{ "Version": "9.0.0.0", "JsonText": { "C": true } }""", false)]
    public void Chests_are_not_sold_where_they_are_forbidden(string settings, string served, bool isSold)
    {
        player.Serve(settings, served);
        using var game = player.Start();
        game.Step(3);
        Give(game, "Gems", 100);
        Assert.Equal((isSold, true), (Take(game, "chest-silver"), Take(game, "video-chest"))); // but available as a gift
    }

    [Theory]
    [InlineData("""{ "B": -5 }""", 1, LobbyEntryType.MatchReturn | LobbyEntryType.Launch)]
    [InlineData("""{ "B": 2, "D": { "WinMilestone": { "AllowedTypes": 0 } } }""", 2, LobbyEntryType.None)]
    [InlineData(null, 999, LobbyEntryType.MatchReturn | LobbyEntryType.Launch)]
    public void Settings_limit_automatic_offers(string? served, int most, LobbyEntryType after)
    {
        if (served is not null) player.Serve("PopUpOffersRemoteConfig", $$"""{ "Version": "9.0.0.0", "JsonText": {{served}} }""");
        using var game = player.Start();
        var popups = game.Get<RemoteConfigsManager>().Get<PopUpOffersRemoteConfig>();
        Assert.Equal((most, after), (popups.ClampedDisplayCap, popups.GetPermissions(Category.WinMilestone)));
        Assert.Equal(5, popups.InitialOfferIds.Count);
        Assert.All(popups.GlobalWinThresholds.Concat(popups.GlobalAdsShownThresholds).Select(static milestone => milestone.OfferId)
            .Concat(popups.InitialOfferIds), id => Assert.NotNull(Offer(game, id)));
    }

    private static OfferData Offer(HeadlessGame game, string id) => game.Get<OffersConfig>().GetOfferByID(id)!;

    private static long AmountOf(HeadlessGame game, string id) => game.Get<InventoryManager>().GetItemAmount(id);

    private static void Give(HeadlessGame game, string id, int amount) =>
        game.Get<InventoryManager>().AddItem(id, amount, TransactionPayload.Default);

    private static bool Take(HeadlessGame game, string id)
    {
        var isTaken = false;
        game.Loop.Enter(() => Buy().Forget());
        return isTaken;

        async Task Buy() => isTaken = await game.Get<OffersManager>().TryExecuteOffer(Offer(game, id), TransactionPayload.Default);
    }

    private sealed class EmptyHands(bool fails) : IRewardsManager
    {
        public bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore = false) =>
            fails ? throw new InvalidOperationException("nothing there") : false;
    }
}
