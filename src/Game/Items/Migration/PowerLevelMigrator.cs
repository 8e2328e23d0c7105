using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Migration to new rules of strength: equips the player's strongest items and upgrades them to the strength intended for the
/// player's wins. An item that cannot reach it is replaced by a rarer one.
/// </summary>
public sealed class PowerLevelMigrator : IMigration
{
    private const string GamesProgressKey = "GamesProgress";

    private static readonly EquipmentSlotType[] Slots =
        [EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Glasses, EquipmentSlotType.Uniform];

    private readonly Dictionary<EquipmentSlotType, EquipmentItem> worn = [];

    public bool Migrate(InventoryState state, DatabaseManager databaseManager, IMigrationAnalytics migrationAnalytics)
    {
        foreach (var item in state.InventoryItems)
        {
            item.IsEquipped = false;
            if (!OldItems.All.Items.TryGetValue(item.Id, out var row)) Log.Error($"[PowerLevelMigrator] - No data for {item.Id}");
            else if (!worn.TryGetValue(row.Slot, out var best) || PowerOf(best) < PowerOf(item)) Wear(item);
        }
        var known = state.InventoryItems.Where(static item => OldItems.All.Items.ContainsKey(item.Id))
            .ToLookup(static item => OldItems.All.Items[item.Id].Slot);

        var wins = databaseManager.ReceiveString(GamesProgressKey) is { Length: > 0 } text ? (int?)JObject.Parse(text)["GamesWon"] ?? 0 : 1;
        if (wins < 1) Log.Warning($"[PowerLevelMigrator] Invalid level {wins}, using level 1");
        var target = OldPower.GetTargetPowerForLevel(wins) / 3;
        var isChanged = false;
        foreach (var slot in Slots)
        {
            if (worn.TryGetValue(slot, out var item)) isChanged |= Adjust(item, target, known[slot], migrationAnalytics);
            else Log.Warning($"[PowerLevelMigrator] - No item equipped in {slot} slot");
        }
        return isChanged;
    }

    private static int PowerOf(EquipmentItem item) => OldPower.CalculateItemPower(item, OldItems.All.Items[item.Id]);

    private void Wear(EquipmentItem item)
    {
        var slot = OldItems.All.Items[item.Id].Slot;
        if (worn.TryGetValue(slot, out var before))
        {
            before.IsEquipped = false;
            Log.Info($"[PowerLevelMigrator] - Unequipping {before.Id}");
        }
        worn[slot] = item;
        item.IsEquipped = true;
        Log.Info($"[PowerLevelMigrator] - Equipping {item.Id}");
    }

    private bool Adjust(EquipmentItem item, int target, IEnumerable<EquipmentItem> slot, IMigrationAnalytics analytics)
    {
        var level = item.Level;
        var stars = item.Stars;
        var power = GetPlayerPower();
        var row = OldItems.All.Items[item.Id];
        var isRaised = false;
        while (PowerOf(item) < target && TryUpgradeItem(item)) isRaised = true;
        if (PowerOf(item) < target)
        {
            if (row.Rarity is not RarityType.Epic && slot.Where(other => OldItems.All.Items[other.Id].Rarity == row.Rarity + 1).MaxBy(PowerOf) is { } stronger)
            {
                (item.Level, item.Stars) = (level, stars);
                Wear(stronger);
                Adjust(stronger, target, slot, analytics);
                return true;
            }
            Log.Warning($"[PowerLevelMigrator] - Insufficiently upgraded {Change()}");
        }
        else Log.Info($"[PowerLevelMigrator] - Upgraded {Change()}");
        analytics.RegisterPowerAdjustment(new(item.Id, $"{row.Slot}", $"{row.Rarity}", level, stars, item.Level, item.Stars, power, GetPlayerPower()));
        return isRaised;

        string Change() => $"{item.Id} from lvl {level} and {stars} stars to lvl {item.Level} and {item.Stars} stars";
    }

    /// <summary>Adds a level, or a star after every twenty levels.</summary>
    private static bool TryUpgradeItem(EquipmentItem item)
    {
        if (item.Level >= OldPower.MaxLevel && item.Stars >= OldPower.MaxStars) return false;
        if (item.Level < 20 * (item.Stars + 1)) item.Level++;
        else if (item.Stars >= OldPower.MaxStars) return false;
        else item.Stars++;
        return true;
    }

    private int GetPlayerPower() => OldPower.Together(worn.Select(static slot => (slot.Key, PowerOf(slot.Value))));
}
