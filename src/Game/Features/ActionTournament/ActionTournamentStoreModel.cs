using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Points of the tournament become shards, and shards the parts of its costume: some open a part and bring its first card, others
/// buy more cards of it. What has gone into a part stays there until its costume comes back.
/// </summary>
public sealed class ActionTournamentStoreModel(
    ActionTournamentStoreSaveManager save,
    ActionTournamentConfigsProvider configs,
    ActionTournamentRewardsGiver rewards,
    ActionTournamentAnalyticsService analytics,
    InventoryManager inventory,
    ItemsCombatHelper equipment)
{
    public static readonly IReadOnlyList<EquipmentSlotType> Slots =
        [EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];

    private StoreCostumeConfig? prices;

    /// <summary>The costume of this tournament; null when nothing is sold in it.</summary>
    public CostumeItemSet? Costume { get; private set; }

    public int CurrentShardsAmount => Data.Shards;

    /// <summary>The tournament is over, and he may spend what he has left.</summary>
    public bool IsFinalOffer => Data.NeedToShowFinalOffer;

    /// <summary>He has all stars on every part.</summary>
    public bool AreAllItemsMaxedOut => Slots.All(slot => Costume is null || inventory.IsItemOnMaxStars(Costume.GetItem(slot)));

    /// <summary>Whether the player's shards, with those that the points are still going to bring, suffice for any part.</summary>
    /// <param name="score">All points of the tournament.</param>
    public bool CanUseShards(int score)
    {
        var shards = Data.Shards + GetGain(score);
        return Costume is not null
            && Slots.Select(GetCardConfig).Any(item => !item.IsOnMaxStars && shards >= (item.Unlocked ? item.BuyPrice : 1)); // a closed part takes any number
    }

    /// <summary>What a fighter wears on the tournament's pages: the costume, or else the player's own clothes.</summary>
    public BattleItemsSet Dress(EquipmentSlotType weapon) => Costume?.Worn(weapon) ?? equipment.GetPlayerBattleItems(weapon);

    private ActionTournamentStoreSave Data => save.SaveData;
    private PointsExchangeConfig Exchange => configs.ActionTournamentStoreConfig.PointsExchange;

    public void BeginFinalOffer()
    {
        Data.NeedToShowFinalOffer = true;
        save.Save();
    }

    /// <summary>Takes his shards and the costume, but not what has gone into its parts.</summary>
    public void Reset() => save.Reset();

    /// <summary>Gives the tournament its costume. The one that it has already stays to its end.</summary>
    /// <param name="costumeId">How often this kind of tournament has had its turn before.</param>
    public void CalculateCostumeConfig(ActionTournamentType tournamentType, int costumeId)
    {
        var costume = ActionTournamentCostumes.GetCostumeConfig(Data.CurrentCostume) ?? ActionTournamentCostumes.GetCostumeConfig(tournamentType, costumeId);
        if (costume is not null && costume.Costume != Data.CurrentCostume)
        {
            if (Data.CurrentCostume is not CostumeName.None)
                Log.Warning($"[ActionTournamentStoreModel] Saved costume {Data.CurrentCostume} not found in config. Resetting to default.");
            Data.CurrentCostume = costume.Costume;
            save.Save();
        }
        if (costume == Costume) return;
        prices = costume is null ? null : configs.ActionTournamentStoreConfig.GetCostume(costume.Costume);
        Costume = prices is not null && Slots.All(slot => prices.CostumeItems.Any(item => item.ItemName == costume!.GetItem(slot))) ? costume : null;
    }

    /// <summary>A part of the costume, as far as the player has come with it.</summary>
    public StoreItemRuntimeState GetCardConfig(EquipmentSlotType slot)
    {
        var item = prices!.CostumeItems.First(item => item.ItemName == Costume!.GetItem(slot));
        var progress = Data.GetItemProgress(item.ItemName);
        var isOnMaxStars = inventory.IsItemOnMaxStars(item.ItemName);
        return new(item.ItemName, item.UnlockPrice, item.BuyPrice, progress?.ShardsAllocated ?? 0, progress?.ItemOpened ?? false, isOnMaxStars);
    }

    /// <summary>What the next tap on a part takes. With too few shards, it takes what there is.</summary>
    public int GetCost(StoreItemRuntimeState item)
    {
        if (item.Unlocked) return item.BuyPrice;
        var most = Math.Max(1, Exchange.MaxUnlockAmount);
        return Math.Min(item.UnlockPrice - item.ShardsAllocated, Data.Shards > 0 ? Math.Min(most, Data.Shards) : most);
    }

    /// <summary>Puts shards into a closed part, or buys a card of an open one. When its card cannot be given, it costs nothing.</summary>
    public ShardsUse UseShards(EquipmentSlotType slot)
    {
        var item = GetCardConfig(slot);
        var cost = GetCost(item);
        if (item.IsOnMaxStars || Data.Shards < cost) return ShardsUse.Refused;
        var opens = !item.Unlocked && item.ShardsAllocated + cost >= item.UnlockPrice;
        if ((item.Unlocked || opens) && !rewards.GiveShopCard(item.ItemName)) return ShardsUse.Refused;
        Data.Shards -= cost;
        if (!item.Unlocked)
        {
            var progress = Data.GetItemProgress(item.ItemName);
            if (progress is null) Data.ItemsProgress.Add(progress = new() { ItemName = item.ItemName });
            (progress.ShardsAllocated, progress.ItemOpened) = (item.ShardsAllocated + cost, opens);
        }
        save.Save();
        if (opens) analytics.SendShopUnlock(item.ItemName);
        analytics.SendShardsSpent(item.ItemName, !item.Unlocked, cost, Data.Shards);
        return item.Unlocked ? ShardsUse.Bought : opens ? ShardsUse.Unlocked : ShardsUse.Allocated;
    }

    /// <summary>Turns the points into shards that have come since the last time.</summary>
    /// <param name="score">All points of the tournament.</param>
    /// <returns>The points up to which that had happened before.</returns>
    public int GiveShards(int score)
    {
        var before = Data.LastCollectedScore;
        if (score <= before || Exchange.PointsAmount < 1) return score;
        var gained = GetGain(score);
        (Data.Shards, Data.LastCollectedScore) = (Data.Shards + gained, score);
        save.Save();
        if (gained > 0) analytics.SendShardsReceived(gained, Data.Shards);
        return before;
    }

    /// <summary>The shards for the points that have come since the last exchange.</summary>
    private int GetGain(int score) => score <= Data.LastCollectedScore || Exchange.PointsAmount < 1
        ? 0 : (score / Exchange.PointsAmount - Data.LastCollectedScore / Exchange.PointsAmount) * Exchange.CurrencyAmount;
}

/// <summary>A part of a costume in the store.</summary>
/// <param name="UnlockPrice">The shards that open it.</param>
/// <param name="BuyPrice">The shards for each card after that.</param>
/// <param name="ShardsAllocated">Those that are in it already.</param>
public sealed record StoreItemRuntimeState(string ItemName, int UnlockPrice, int BuyPrice, int ShardsAllocated, bool Unlocked, bool IsOnMaxStars);

/// <summary>What has become of shards.</summary>
public enum ShardsUse
{
    Refused,

    /// <summary>They have gone into a part that needs more of them.</summary>
    Allocated,

    /// <summary>They have opened a part, and the player has its first card.</summary>
    Unlocked,
    Bought,
}
