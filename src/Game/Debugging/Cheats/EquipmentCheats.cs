using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for granting equipment, whether it is active or not.</summary>
public sealed class EquipmentCheats(InventoryManager inventory, ItemsManager items, RewardsManager rewards, IllegalItemSafeguard safeguard)
{
    /// <summary>Ids of the equipment that players can win at present.</summary>
    public HashSet<string> Active => [.. rewards.GetActiveItemIds().Select(items.GetItemId).OfType<string>()];

    /// <summary>Equipment that can no longer be won.</summary>
    public IReadOnlyList<Item> Retired
    {
        get
        {
            var active = Active;
            return [.. items.GetItems().Where(item => item is { HasRarity: true, SlotType: not EquipmentSlotType.Unset } && !active.Contains(item.Id))];
        }
    }

    /// <summary>Grants exactly these items, and returns the unknown ids.</summary>
    public IReadOnlyList<string> Give(IEnumerable<string> ids, int amount = 1)
    {
        using var anything = safeguard.Suppress();
        List<string> unknown = [];
        foreach (var id in ids.ToList())
        {
            if (items.GetItem(id) is null) unknown.Add(id);
            else inventory.AddItem(id, amount, TransactionPayload.Cheats);
        }
        return unknown;
    }
}
