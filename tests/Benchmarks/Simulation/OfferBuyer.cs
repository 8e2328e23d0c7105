using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Shop.Providers;

namespace Farshot.Benchmarks.Simulation;

/// <summary>
/// Rates every offer of the store by the combat power that it would bring, and buys the best for its price while the player can pay.
/// </summary>
internal sealed class OfferBuyer(SimulatedSession evening)
{
    private const int OpenedChests = 30; // to estimate the contents of one
    private const int DaysOfIncome = 7; // events pay once a week
    private const int MostMoney = 50_000_000;

    private readonly InventoryManager inventory = evening.Inventory;
    private readonly ItemProgression progression = evening.Get<ItemProgression>();

    /// <summary>Buys the offer with the most power for its price; returns false if none is worth it or affordable.</summary>
    public async Task<bool> TryBuy()
    {
        if (Choose(evening.Get<OffersManager>()) is not { } best) return false;
        var money = AmountOf(Constants.Currencies.Money, [.. best.Rewards.OfType<ItemReward>()]);
        if (!await evening.Buy(best)) return false;
        PlayerStatistics.Count(evening.Diary.Purchases, best.Id);
        evening.Diary.Today.Bought += money;
        return true;
    }

    /// <summary>
    /// Records for every offer how many duels earn its price, and how many would earn the same power, by the income of the last days
    /// without purchases. Nothing can be compared while an item has all the levels that its stars allow, since money cannot raise it.
    /// Offers that cost more than the player can have earned since the first duel are left out.
    /// </summary>
    public void Appraise()
    {
        if (inventory.GetItems().Any(item => item.IsEquipped && item.Level >= progression.GetEffectiveMaxLevel(item.Stars))) return;
        var days = evening.Diary.Days.TakeLast(DaysOfIncome).ToList();
        var duels = (float)days.Sum(static day => day.Duels);
        var money = evening.Diary.Today.Pay * days.Sum(static day => (day.Earned - day.Bought) / day.Pay) / duels; // it grows with the level
        var gems = days.Sum(static day => day.EarnedGems) / duels;
        if (days.Count < 2) return; // the daily tasks, the main source of gems, open on the second day
        evening.Diary.AppraisedDays++;
        var power = PowerWith([]);
        foreach (var offer in Offers().Where(static offer => offer.Price is ItemPrice))
        {
            var price = (ItemPrice)offer.Price!;
            var cost = price.Amount / (price.ItemDataId == Constants.Currencies.Money ? money : gems);
            if (cost > evening.Diary.Days.Sum(static day => day.Duels)) continue;
            var worth = MoneyFor(PowerWith(offer) - power) / money + AmountOf(Constants.Currencies.Gems, [.. offer.Rewards.OfType<ItemReward>()]) / gems;
            if (!evening.Diary.Bargains.TryGetValue(offer.Id, out var best) || worth - cost > best.Worth - best.Cost)
                evening.Diary.Bargains[offer.Id] = (evening.Diary.Days.Count, cost, worth);
        }

        float MoneyFor(float gain)
        {
            var (least, most) = (0, 1);
            while (most < MostMoney && PowerWith([new(Constants.Currencies.Money, most)]) - power < gain) (least, most) = (most, most * 2);
            while (most - least > most / 50 + 1)
            {
                var middle = (least + most) / 2;
                if (PowerWith([new(Constants.Currencies.Money, middle)]) - power < gain) least = middle;
                else most = middle;
            }
            return least;
        }
    }

    /// <summary>All present offers of the store.</summary>
    private IEnumerable<OfferData> Offers()
    {
        var config = evening.Get<OffersConfig>();
        string[] lists = [OfferLists.Costumes, OfferLists.Bundles, OfferLists.Chests, OfferLists.Money, OfferLists.Gems];
        return lists.SelectMany(config.GetOffers).Concat(evening.Get<LastChanceOffers>().GetLastChanceOffers())
            .Concat(evening.Get<OfferProviders>().Rotating.GetOfferData() is { } bargain ? [bargain] : []).Distinct();
    }

    /// <summary>The offer with the most power for its price. Gems are rated by the best offer that they can buy.</summary>
    private OfferData? Choose(OffersManager offers)
    {
        var power = PowerWith([]);
        var open = (from offer in Offers()
                    where offer.Price is ItemPrice && !offers.GetOfferExecution(offer)
                    let price = (ItemPrice)offer.Price!
                    select (Offer: offer, IsForMoney: price.ItemDataId == Constants.Currencies.Money, price.Amount)).ToList();
        var rated = open.Where(static entry => !entry.IsForMoney)
            .Select(entry => (entry.Offer, Gain: (PowerWith(entry.Offer) - power) / entry.Amount)).ToList();
        var worthOfGem = rated.Max(static entry => entry.Gain);
        rated.AddRange(from entry in open
                       where entry.IsForMoney && CanPay(entry.Offer) // their price reduces the power too, so any gain is worth it
                       select (entry.Offer, PowerWith(entry.Offer, -entry.Amount) - power + GemsIn(entry.Offer) * worthOfGem));
        return rated.Where(entry => entry.Gain > 0 && CanPay(entry.Offer)).OrderByDescending(static entry => entry.Gain).FirstOrDefault().Offer;

        bool CanPay(OfferData offer) => offers.GetPriceStatus(offer) is { IsAvailableToPurchase: true };
        int GemsIn(OfferData offer) => AmountOf(Constants.Currencies.Gems, [.. offer.Rewards.OfType<ItemReward>()])
            + (offer.FirstTimeBonus is { } bonus && !offers.GetOfferExecution(bonus) ? GemsIn(bonus) : 0);
    }

    private float PowerWith(OfferData offer, int money = 0)
    {
        var chests = offer.Rewards.SelectMany(static reward => reward switch
        {
            CaseReward one => [one.CaseId],
            CasesGroupReward several => Enumerable.Repeat(several.CaseId, several.Amount),
            _ => [],
        }).ToList();
        List<ItemReward> certain = [.. offer.Rewards.OfType<ItemReward>(), new(Constants.Currencies.Money, money)];
        if (chests.Count == 0) return PowerWith(certain);
        return Enumerable.Range(0, OpenedChests)
            .Average(_ => PowerWith([.. certain, .. chests.SelectMany(chest => evening.Get<RewardsManager>().GetChestRewards(chest))]));
    }

    /// <summary>The combat power of the player's best possible equipment with some additional rewards, with all money spent on upgrades.</summary>
    private float PowerWith(IReadOnlyList<ItemReward> rewards)
    {
        var money = inventory.MoneyWallet.Balance + AmountOf(Constants.Currencies.Money, rewards);
        var worn = Gear.Slots.Select(slot => BestIn(slot, rewards)).OfType<Worn>().ToList();
        while (worn.Where(item => item.Level < progression.GetEffectiveMaxLevel(item.Stars)).MinBy(static item => item.Level) is { } next)
        {
            money -= progression.LevelPrice(next.Level, next.Item.Rarity);
            if (money < 0) break;
            next.Level++;
        }
        return worn.Sum(item => PowerOf(item.Item, item.Level, item.Stars));
    }

    private Worn? BestIn(EquipmentSlotType slot, IReadOnlyList<ItemReward> rewards)
    {
        if (inventory.GetEquippedItemByType(slot) is not { } present) return null;
        var won = rewards.Select(reward => evening.Get<ItemsManager>().GetItem(reward.ItemId)).OfType<Item>();
        return inventory.GetItems().Select(static item => item.Item).Concat(won).Distinct().Where(item => item.SlotType == slot)
            .Select(item => new Worn(item, StarsWith(item, rewards)) { Level = present.Level }).MaxBy(item => PowerOf(item.Item, item.Level, item.Stars));
    }

    private int StarsWith(Item item, IReadOnlyList<ItemReward> rewards)
    {
        var owned = inventory.GetItem(item.Id);
        var (stars, cards) = (owned?.Stars ?? 0, (owned?.Amount ?? 0) + AmountOf(item.Id, rewards));
        if (owned is null && cards == 1) return 0; // the first card is the item itself
        while (stars < item.MaxStars && cards >= progression.CardPrice(stars, item.Rarity)) cards -= progression.CardPrice(stars++, item.Rarity);
        return stars;
    }

    private static int AmountOf(string id, IReadOnlyList<ItemReward> rewards) => rewards.Where(reward => reward.ItemId == id).Sum(static reward => reward.Amount);

    private int PowerOf(Item item, int level, int stars) =>
        evening.Get<StatService>().GetValueAtStarLevel(item, Constants.Characteristics.CombatPower, level, stars);

    private sealed record Worn(Item Item, int Stars)
    {
        public int Level { get; set; }
    }
}
