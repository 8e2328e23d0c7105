using Farshot.Engine.Canvas;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Inventory;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Rewards;

/// <summary>Tells what a reward would give the player now, so that screens can show it.</summary>
public sealed class RewardsHelper(InventoryManager inventory, ItemsManager items, IllegalItemSafeguard safeguard, FormulaCalculator formulas)
{
    /// <summary>What there is in a reward of any kind: items, currencies and chests by their ids. What is left to chance is not told.</summary>
    public IReadOnlyList<ItemReward> GetContents(IReward? reward) => reward switch
    {
        ItemReward item => [item with { ItemId = inventory.GetGivenId(item.ItemId) }],
        SimpleReward simple => GetContents(simple.Unfold(formulas)),
        CaseReward chest => [new(chest.CaseId, 1)],
        CasesGroupReward chests => [new(chests.CaseId, chests.Amount)],
        ComplexReward bundle => [.. bundle.Rewards.SelectMany(GetContents)],
        NonOwnedReward missing => GetContents(Choose(missing)),
        _ => [],
    };

    /// <summary>The first item that the player has not got, or what there is instead; null when there is nothing for him.</summary>
    public IReward? Choose(NonOwnedReward reward)
    {
        var missing = reward.ItemIds.Select(safeguard.ValidateAndReplace).FirstOrDefault(id => !inventory.HasItem(id));
        return missing is null ? reward.FallbackReward : new ItemReward(missing, 1);
    }

    /// <summary>The id of what a reward would give; empty when there is nothing for the player.</summary>
    public string GetNonOwnedRewardId(NonOwnedReward reward) => GetContents(reward) is [var first, ..] ? first.ItemId : "";

    public Task<Picture?> GetNonOwnedRewardSpriteAsync(NonOwnedReward reward) => GetSpriteAsync(GetNonOwnedRewardId(reward));

    /// <summary>The picture of what the player gets for an item, a currency or a chest; null for an id that nobody knows.</summary>
    public async Task<Picture?> GetSpriteAsync(string id) => IconTable.Find(id) ?? (await items.GetItemWithAssetsAsync(inventory.GetGivenId(id)))?.Picture;
}
