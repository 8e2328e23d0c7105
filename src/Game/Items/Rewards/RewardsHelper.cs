using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Inventory;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Rewards;

/// <summary>Resolves the contents of a reward for the player's present inventory, so that screens can show them.</summary>
public sealed class RewardsHelper(InventoryManager inventory, ItemsManager items, IllegalItemSafeguard safeguard, FormulaCalculator formulas)
{
    /// <summary>The contents of a reward of any type: items, currencies and chests by their ids. Random parts are left out.</summary>
    public IReadOnlyList<ItemReward> GetContents(IReward? reward) => reward switch
    {
        ItemReward item => [item with { ItemId = inventory.GetGivenId(item.ItemId) }],
        SimpleReward simple => GetContents(simple.Unfold(formulas)),
        CaseReward chest => [new(chest.CaseId, 1)],
        CasesGroupReward chests => [new(chests.CaseId, formulas.GetAmount(chests.Formula, chests.Amount))],
        ComplexReward bundle => [.. bundle.Rewards.SelectMany(GetContents)],
        NonOwnedReward missing => GetContents(Choose(missing)),
        _ => [],
    };

    /// <summary>The first item that the player does not own, or the fallback; null when there is nothing for the player.</summary>
    public IReward? Choose(NonOwnedReward reward)
    {
        var missing = reward.ItemIds.Select(safeguard.ValidateAndReplace).FirstOrDefault(id => !inventory.HasItem(id));
        return missing is null ? reward.FallbackReward : new ItemReward(missing, 1);
    }

    /// <summary>The id of the item that a reward would give; empty when there is nothing for the player.</summary>
    public string GetNonOwnedRewardId(NonOwnedReward reward) => GetContents(reward) is [var first, ..] ? first.ItemId : "";

    /// <summary>The picture of the item or chest that a reward would give; null when there is nothing for the player, or no picture.</summary>
    public async Task<Picture?> GetNonOwnedRewardSpriteAsync(NonOwnedReward reward)
    {
        if (Choose(reward) is not { } chosen) return null;
        var id = GetNonOwnedRewardId(reward);
        if (await GetSpriteAsync(id) is { } picture) return picture;
        var missing = chosen != reward.FallbackReward ? "itemData 2" : chosen is CaseReward ? "caseData" : "itemData";
        Log.Error($"[BUG HUNT] {missing} is null {id}");
        return null;
    }

    /// <summary>The picture of what the player gets for an item, a currency or a chest; null for an unknown id.</summary>
    public async Task<Picture?> GetSpriteAsync(string id) => IconTable.Find(id) ?? (await items.GetItemWithAssetsAsync(inventory.GetGivenId(id)))?.Picture;
}
