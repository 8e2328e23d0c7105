using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Remote;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Shop;

/// <summary>
/// Catalogue of all offers. An offer with an unknown or inactive item is logged and not sold, so that the player never pays for a
/// different item.
/// </summary>
public sealed class OffersConfig
{
    private readonly ItemsManager items;
    private readonly CasesConfig chests;
    private readonly RewardsManager rewards;
    private readonly FormulaCalculator formulas;
    private readonly RemoteConfigsManager configs;
    private readonly IGameplayManager games;
    private readonly OffersTable table;
    private readonly DrawnOffers saved;
    private readonly Dictionary<string, OfferData> offers = [];

    /// <summary>The present rewards from served tables, by offer, with the player's level when they were drawn. The random ones are also saved.</summary>
    private readonly Dictionary<string, (int Level, IReward Reward)> served = [];

    public OffersConfig(OffersTable table, ItemsManager items, CasesConfig chests, RewardsManager rewards, FormulaCalculator formulas,
        RemoteConfigsManager configs, IGameplayManager games, DrawnOffers saved)
    {
        this.table = table;
        this.items = items;
        this.chests = chests;
        this.rewards = rewards;
        this.formulas = formulas;
        this.configs = configs;
        this.games = games;
        this.saved = saved;
        foreach (var id in table.Offers.Keys) Add(id);
    }

    public IReadOnlyCollection<OfferData> Offers => offers.Values;

    public OfferData? GetOfferByID(string? id) => id is null ? null : offers.GetValueOrDefault(id);

    /// <summary>The offers of a list, see <see cref="OfferLists"/>.</summary>
    public IReadOnlyList<OfferData> GetOffers(string list) => [.. table.Lists[list].Where(offers.ContainsKey).Select(id => offers[id])];

    /// <summary>Call this when an offer was taken: its next reward is drawn anew.</summary>
    public void DrawAgain(OfferData offer)
    {
        served.Remove(offer.Id);
        if (saved.SaveData.Remove(offer.Id)) saved.Save();
    }

    private OfferData? Add(string id)
    {
        if (offers.TryGetValue(id, out var known)) return known;
        var row = table.Offers[id];
        if (!row.Gives.Keys.All(CanBeGiven))
        {
            Log.Error($"Offer with unresolvable reward item: {id}");
            return null;
        }
        OfferData offer = new(id, () => PriceOf(row), () => RewardOf(id, row))
        {
            Type = row.IsOnce ? OfferType.NonConsumable : OfferType.Consumable,
            Set = row.Set,
            Economy = row.Economy,
            BadgeText = row.Badge,
            FirstTimeBonus = row.FirstTime is { } bonus ? Add(bonus) : null,
            MaxTriggerActive = row.MaxTriggerActive,
            MaxTriggerCount = row.MaxTriggerCount,
            LastTriggerThreshold = row.LastTriggerThreshold,
        };
        if (row.Kind is { } kind) offer.AddAttribute<StaticsTag>(OfferTypeAttribute.Create(kind));
        if (row.Name.Length > 0) offer.AddAttribute<StaticsTag>(new LocalizedNameAttribute(row.Name));
        if (IconTable.Find(row.Picture ?? row.Gives.Keys.First()) is { } icon) offer.AddAttribute<StaticsTag>(new OfferSpriteAttribute(icon));
        offers.Add(id, offer);
        return offer;
    }

    private bool CanBeGiven(string id) =>
        chests.IsCase(id) || items.GetItem(id) is { } item
            && (item.SlotType is EquipmentSlotType.Unset
            || configs.Get<ActiveItemRemoteConfig>().Pool(item.Rarity, item.SlotType).Any(number => items.GetItemId(number) == id));

    /// <summary>The price in the economy settings or in the table. This game does not accept real money.</summary>
    private ItemPrice? PriceOf(OffersTable.Row row)
    {
        foreach (var settings in EconomyOf(row))
            if (settings.Price is { Amount: > 0, InAppId: null or "" } price && items.GetItemId(price.ItemDataId) is { } item) return new(item, price.Amount);
        return row.Price.Select(price => new ItemPrice(price.Key, RoundPrice(formulas.GetAmount(price.Value, 0)))).FirstOrDefault();
    }

    /// <summary>A random reward is drawn once, so that the player gets what was shown.</summary>
    private IReward? RewardOf(string id, OffersTable.Row row)
    {
        var level = games.CurrentLevel;
        if (served.TryGetValue(id, out var known) && known.Level == level) return known.Reward;
        if (row.Economy.Length > 0 && Draw(id, row, level) is { } drawn)
        {
            IReward reward = drawn.Rewards is [var single] ? single : drawn;
            served[id] = (level, reward);
            return reward;
        }
        IReward[] given = [.. row.Gives.Select(part => Reward(part.Key, formulas.GetAmount(part.Value, 1)))];
        return given switch
        {
            [] => null, // not sold: an empty bundle would cost its price
            [var only] => only,
            _ => new ComplexReward(given),
        };
    }

    /// <summary>The reward from the served table; null without one. A random reward is saved until the offer is taken.</summary>
    private ComplexReward? Draw(string id, OffersTable.Row row, int level)
    {
        var isRandom = EconomyOf(row).FirstOrDefault(static settings => settings.Reward is not null) is { Reward.IsRandom: true };
        if (isRandom && saved.SaveData.TryGetValue(id, out var last) && last.Level == level && last.Rewards.All(part => CanBeGiven(part.ItemId)))
            return new(last.Rewards);
        var reward = rewards.GetOfferReward(row.Economy);
        if (isRandom && reward is not null)
        {
            saved.SaveData[id] = new(level, [.. reward.Rewards.OfType<ItemReward>()]);
            saved.Save();
        }
        return reward;
    }

    private IReward Reward(string id, int amount) =>
        !chests.IsCase(id) ? new ItemReward(id, amount) : amount == 1 ? new CaseReward(id) : new CasesGroupReward(id, amount);

    private IEnumerable<NewEconomyOffersRemoteConfig.OfferReward> EconomyOf(OffersTable.Row row) =>
        row.Economy.Length == 0 ? [] : configs.Get<NewEconomyOffersRemoteConfig>().GetSettings(row.Economy);

    /// <summary>Rounds to two significant digits: 2,512 becomes 2,500.</summary>
    private static int RoundPrice(int price)
    {
        var step = 1;
        while (price / step >= 100) step *= 10;
        return (int)Math.Round(price / (double)step) * step;
    }
}
