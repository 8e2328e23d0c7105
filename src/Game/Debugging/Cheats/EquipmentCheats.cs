using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Gives testers equipment, be it in play or not.</summary>
public sealed class EquipmentCheats(InventoryManager inventory, ItemsManager items, RewardsManager rewards, IllegalItemSafeguard safeguard)
{
    /// <summary>What players can win at present.</summary>
    public HashSet<string> Active => [.. rewards.GetActiveItemIds().Select(items.GetItemId).OfType<string>()];

    /// <summary>What they can win no more.</summary>
    public IReadOnlyList<Item> Retired
    {
        get
        {
            var active = Active;
            return [.. items.GetItems().Where(item => item is { HasRarity: true, SlotType: not EquipmentSlotType.Unset } && !active.Contains(item.Id))];
        }
    }

    /// <summary>Gives exactly these, and returns those that nobody knows.</summary>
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
