using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Armory;

/// <summary>Calculates the gains and costs of an item's next level or star.</summary>
public sealed class GearForecast(ItemsManager items, InventoryManager inventory, StatService stats, RankUpService stars)
{
    private static readonly (Picture Icon, string Name)[] Characteristics =
        [(StatIcons.Damage, Constants.Characteristics.DamageBase), (StatIcons.Health, Constants.Characteristics.HealthBase)];

    public GearGrowth OfNextLevel(IEquipmentReadonly item) => new()
    {
        Stats = Compare(item.Item, (item.Level, item.Stars), item.IsOnMaxLevel ? null : (item.Level + 1, item.Stars)),
        Costs = item.IsOnMaxLevel ? []
            : [new(CurrencyIcons.Money, inventory.GetItemUpgradePrice(item.Id), inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible)],
    };

    public GearGrowth OfNextStar(IEquipmentReadonly item)
    {
        if (item.IsMaxStars) return new() { Stats = Compare(item.Item, (item.Level, item.Stars), null), Costs = [] };
        List<GearCost> costs = [new(CurrencyIcons.Card, stats.GetNeededCardAmount(item), stats.GetHasEnoughCards(item))];
        if (stars.GetGemCost(item) is > 0 and var gems) costs.Add(new(CurrencyIcons.Gems, gems, stars.HasEnoughGems(item)));
        return new() { Stats = Compare(item.Item, (item.Level, item.Stars), (item.Level, item.Stars + 1)), Costs = costs };
    }

    private IReadOnlyList<GearStat> Compare(Item item, (int Level, int Stars) now, (int Level, int Stars)? next) =>
        [.. Characteristics.Select(characteristic =>
        {
            var (icon, name) = characteristic;
            var value = stats.GetValueAtStarLevel(item, name, now.Level, now.Stars);
            var gain = next is { } later ? stats.GetValueAtStarLevel(item, name, later.Level, later.Stars) - value : 0;
            return new GearStat(icon, name, value, gain, MostOf(item, name),
                items.GetItems().Where(other => other.SlotType == item.SlotType).Max(other => MostOf(other, name)));
        })];

    /// <summary>The value at the highest level and star.</summary>
    private int MostOf(Item item, string characteristic) => stats.GetValueAtStarLevel(item, characteristic, item.MaxLevel, item.MaxStars);
}
