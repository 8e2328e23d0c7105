using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Lists the contents of a reward, including the possible contents of its chests.</summary>
public sealed class RewardLabels(
    ItemsManager items, CasesManager chests, ChestDrops drops, EquipmentCheats equipment, FormulaCalculator formulas)
{
    public void Draw(Screen screen, IReward? reward)
    {
        switch (reward)
        {
            case null:
                screen.Label("<null reward>");
                break;
            case ComplexReward bundle:
                foreach (var part in bundle.Rewards) Draw(screen, part);
                break;
            case ItemReward item:
                screen.Label($"{Describe(item.ItemId)} x{item.Amount}{FindFault(item.ItemId)}");
                break;
            case CaseReward chest:
                DrawChest(screen, chest.CaseId);
                break;
            case CasesGroupReward group:
                screen.Label($"Case: {group.CaseId} x{group.Amount}");
                break;
            default:
                screen.Label(reward.GetType().Name);
                break;
        }
    }

    private void DrawChest(Screen screen, string id)
    {
        screen.Label($"Case: {id}");
        if (chests.GetCaseConfig(id) is PurchasedChestConfig chest)
            foreach (var item in drops.GetTable(chest).SelectMany(static row => row.ItemsIds)) screen.Label($"{Describe(item)}{FindFault(item)}");
        foreach (var (gate, parts) in chests.GetRemoteChestData(id) ?? [])
            foreach (var (type, (_, formula)) in parts.SelectMany(static part => part.TypeWeights))
                screen.Label($"  [{gate}] {type}: {formula} = {(string.IsNullOrEmpty(formula) ? "<empty>" : formulas.GetValue(formula))}");
    }

    private string Describe(string id)
    {
        var item = items.GetItem(id);
        var rarity = item is { HasRarity: true } ? $"[{item.Rarity}]" : "";
        var slot = item is { SlotType: not EquipmentSlotType.Unset } ? $"[{item.SlotType}]" : "";
        return $"{rarity}{slot} {id}".TrimStart();
    }

    private string FindFault(string id) => items.GetItem(id) switch
    {
        null => " — Invalid",
        { HasRarity: true, SlotType: not EquipmentSlotType.Unset } when !equipment.Active.Contains(id) => " — Inactive",
        _ => "",
    };
}
