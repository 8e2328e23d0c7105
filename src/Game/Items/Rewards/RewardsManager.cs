using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;
using Farshot.Game.Items.Rewards.Tables;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Rewards;

/// <summary>Grants rewards of all types, and draws the contents of chests and offers.</summary>
public sealed class RewardsManager(
    InventoryManager inventory,
    ItemsManager items,
    CasesConfig chests,
    Lazy<CasesManager> cases,
    RewardsHelper helper,
    RandomRewardsGenerator generator,
    FormulaCalculator formulas,
    RewardRoller roller,
    RemoteConfigsManager configs) : IRewardsManager
{
    public bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore = false) => Give(reward, payload, isRestore);

    /// <summary>Draws the contents of a chest.</summary>
    /// <param name="guaranteed">The rarity that at least one of its cards has.</param>
    public IReadOnlyList<ItemReward> GetChestRewards(string chestId, RarityType guaranteed = RarityType.Unknown)
    {
        var config = configs.Get<ChestsRemoteConfigs>();
        var (silver, gold, super) = (config.SilverChestReward is not null, config.GoldChestReward is not null, config.SuperChestReward is not null);
        if (!silver || !gold || !super)
            Log.Error($"{RewardRoller.EmptyChest}ConfigState NULL chestId='{chestId}' configNull=False silver={silver} gold={gold} super={super}");
        var table = config.TableOf(chestId);
        if (table is null) Log.Error($"{RewardRoller.EmptyChest}GetChestRewards chestId='{chestId}' did not match any known chest constant");
        var rewards = roller.Roll(table, chestId, guaranteed);
        if (rewards.Count == 0)
            Log.Error($"{RewardRoller.EmptyChest}CalculateRewardByValue chestId='{chestId}' rewardsNull={table is null} resourceCount={(table is null ? -1 : 0)}");
        return rewards;
    }

    /// <summary>Draws the contents of the chest for wins.</summary>
    public IReadOnlyList<ItemReward> GetLevelingChestReward() =>
        roller.Roll(configs.Get<LevelChestRemoteConfig>().LevelChestReward, Constants.Chests.LevelingPod);

    /// <summary>The present reward of an offer that depends on the economy; null for an unknown offer.</summary>
    public ComplexReward? GetOfferReward(string offerId) => configs.Get<NewEconomyOffersRemoteConfig>().GetSettings(offerId)
        .Where(static offer => offer.Reward is not null)
        .Select(offer => roller.Roll(offer.Reward, offerId))
        .FirstOrDefault(static rewards => rewards.Count > 0) is { } rewards ? new(rewards) : null;

    /// <summary>All active equipment, in ascending rarity.</summary>
    public IReadOnlyList<InventoryType> GetActiveItemIds() =>
        [.. GetActiveItemIds(InventoryType.CommonItem), .. GetActiveItemIds(InventoryType.RareItem), .. GetActiveItemIds(InventoryType.EpicItem)];

    /// <summary>The active equipment of one kind.</summary>
    public IReadOnlyList<InventoryType> GetActiveItemIds(InventoryType category) => [.. configs.Get<ActiveItemRemoteConfig>().PoolOf(category)];

    /// <summary>Grants everything in one step, so that no save contains half of a reward.</summary>
    private bool Give(IReward? reward, TransactionPayload payload, bool isRestore) => reward switch
    {
        null => false,
        { IsRestorable: false } when isRestore => false,
        SimpleReward simple => Give(simple.Unfold(formulas), payload, isRestore),
        ItemReward item when chests.IsCase(item.ItemId) => cases.Value.ReceiveCasesGroup(item.ItemId, item.Amount, payload),
        ItemReward item => GiveItem(item, payload),
        CaseReward chest => cases.Value.ReceiveCasesGroup(chest.CaseId, 1, payload),
        CasesGroupReward group => cases.Value.ReceiveCasesGroup(group.CaseId, formulas.GetAmount(group.Formula, group.Amount), payload),
        ComplexReward bundle => GiveAll(bundle, payload, isRestore),
        NonOwnedReward missing => helper.Choose(missing) is not { } chosen || Give(chosen, payload, isRestore: false), // who owns all of them lacks nothing
        RandomExistItemReward random =>
            Give(generator.GetExistRewardWithoutForbidden(random.RarityRewardChances) ?? random.DefaultReward, payload, isRestore: false),
        _ => throw new NotSupportedException($"Rewards of the type {reward.GetType().Name} cannot be granted."),
    };

    private bool GiveItem(ItemReward reward, TransactionPayload payload)
    {
        if (items.GetItem(reward.ItemId) is null)
        {
            Log.Error($"{reward} cannot be granted: the catalogue has no such item");
            return false;
        }
        inventory.AddItem(reward.ItemId, reward.Amount, payload);
        return true;
    }

    /// <summary>A part that cannot be granted does not stop the others.</summary>
    private bool GiveAll(ComplexReward bundle, TransactionPayload payload, bool isRestore)
    {
        List<IReward> failed = [.. bundle.Rewards.Where(part => !Give(part, payload, isRestore))];
        if (!isRestore)
        {
            foreach (var part in failed)
                Log.Error($"Not all rewards from complex reward could be obtained. Failed on {part}. Possibly some previous rewards were obtained!");
        }
        return failed.Count < bundle.Rewards.Count || failed.Count == 0;
    }
}
