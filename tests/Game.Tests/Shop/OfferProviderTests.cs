using Farshot.Engine;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Shop;

/// <summary>Each test restarts the game for every check, so that only saved data counts.</summary>
public sealed class OfferProviderTests : IDisposable
{
    private static readonly DateTimeOffset Morning = new(2026, 3, 2, 10, 0, 0, TimeSpan.Zero);

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Store_gift_returns_after_two_hours()
    {
        Assert.Equal([true, false], At(0, static shop => (bool[])[shop.Providers.Gift.GetOfferData() is not null, shop.Take(shop.Providers.Gift)]));
        Assert.False(At(1.9, static shop => shop.Providers.Gift.GetOfferData() is not null));
        Assert.True(At(2.1, static shop => shop.Providers.Gift.GetOfferData() is not null));
    }

    [Fact]
    public void Returning_gift_raises_its_event()
    {
        using var game = Start(0);
        Visit shop = new(game);
        var heard = 0;
        shop.Take(shop.Providers.Gift);
        shop.Providers.Gift.OnOfferChanged += _ => heard++;
        game.Clock.SetUtcNow(Morning.AddHours(2));
        game.Step(3);
        Assert.Equal((1, true), (heard, shop.Providers.Gift.GetOfferData() is not null));
    }

    [Fact]
    public void Daily_chest_is_available_once_and_returns_at_midnight()
    {
        Assert.False(At(0, static shop => shop.Take(shop.Providers.Chest)));
        Assert.Null(At(13, static shop => shop.Providers.Chest.GetOfferData()));
        Assert.Equal(1, At(15, static shop => shop.Providers.Chest.ChargesLeft));
    }

    [Fact]
    public void Daily_bargain_changes_every_day_and_missed_ones_get_a_last_chance()
    {
        Assert.Equal("rare-bow", At(0, Bargain));
        Assert.Equal("rare-bow", At(23, Bargain));
        Assert.Equal("rare-axe", At(25, Bargain));
        Assert.Equal("last-cap last-glasses rare-bow", At(25, static shop => string.Join(" ", shop.LastChances.GetLastChanceOffers())));
        Assert.Equal("rare-uniform", At(26, static shop =>
        {
            shop.Game.Get<InventoryManager>().AddItem("Gems", 1000, TransactionPayload.Default);
            shop.Take(shop.Providers.Rotating);
            return Bargain(shop);
        }));
        Assert.Equal("last-cap last-glasses", At(26, static shop =>
        {
            shop.Take(shop.LastChances.GetLastChanceOffers()[^1]);
            return string.Join(" ", shop.LastChances.GetLastChanceOffers());
        }));

        static string Bargain(Visit shop)
        {
            var offer = shop.Providers.Rotating.GetOfferData()!;
            Assert.True(offer.ContainAttribute<DynamicsTag, OfferExpirationTimeAttribute>());
            return offer.Id;
        }
    }

    [Fact]
    public void Bargain_for_a_maxed_item_gives_way_and_becomes_a_last_chance()
    {
        At(0, static shop =>
        {
            var inventory = shop.Game.Get<InventoryManager>();
            var item = shop.Providers.Rotating.GetOfferData()!.MainReward!.ItemId;
            inventory.AddItem(item, 1, TransactionPayload.Default);
            while (!inventory.IsItemOnMaxStars(item)) inventory.IncrementStars(item);
            return item;
        });
        Assert.Equal(("rare-axe", "last-cap last-glasses rare-bow"), At(1, static shop =>
            (shop.Providers.Rotating.GetOfferData()!.Id, string.Join(" ", shop.LastChances.GetLastChanceOffers()))));
    }

    [Fact]
    public void Offer_cooldowns_are_capped_after_a_clock_change()
    {
        const double Years = 10 * 365 * 24;
        var bargain = At(Years, static shop =>
        {
            shop.Take(shop.Providers.Gift);
            shop.Take(shop.Providers.Chest);
            return shop.Providers.Rotating.GetOfferData();
        });
        Assert.Equal((true, 0, bargain), At(0, Look));
        var (isResting, chests, next) = At(25, Look);
        Assert.Equal((false, 1), (isResting, chests));
        Assert.NotEqual(bargain, next);

        static (bool, int, OfferData?) Look(Visit shop) =>
            (shop.Providers.Gift.IsResting, shop.Providers.Chest.ChargesLeft, shop.Providers.Rotating.GetOfferData());
    }

    private T At<T>(double hours, Func<Visit, T> look)
    {
        using var game = Start(hours);
        T seen = default!;
        game.Loop.Enter(() => seen = look(new(game)));
        game.Quit();
        Assert.Empty(game.Errors);
        return seen;
    }

    private HeadlessGame Start(double hours)
    {
        var game = player.Start();
        game.Clock.SetUtcNow(Morning.AddHours(hours));
        game.Step();
        return game;
    }

    private sealed record Visit(HeadlessGame Game)
    {
        public OfferProviders Providers => Game.Get<OfferProviders>();
        public LastChanceOffers LastChances => Game.Get<LastChanceOffers>();

        /// <summary>Returns whether the offer is still available afterwards.</summary>
        public bool Take(IOfferProvider provider)
        {
            Take(provider.GetOfferData()!);
            return provider.GetOfferData() is not null;
        }

        public void Take(OfferData offer)
        {
            Game.Loop.Enter(() => Buy().Forget());

            async Task Buy() => Assert.True(await Game.Get<OffersManager>().TryExecuteOffer(offer, TransactionPayload.Default));
        }
    }
}
