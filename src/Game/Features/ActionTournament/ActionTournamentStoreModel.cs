using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Model of the costume store. Points are exchanged for shards, and shards buy the parts of a costume: the first ones unlock a part with
/// its first card, later ones buy more cards. Shards spent on a part are kept until its costume returns.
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

    /// <summary>Costume of this tournament; null when nothing is sold.</summary>
    public CostumeItemSet? Costume { get; private set; }

    public int CurrentShardsAmount => Data.Shards;

    /// <summary>Whether the tournament is over and the player may spend the remaining shards.</summary>
    public bool IsFinalOffer => Data.NeedToShowFinalOffer;

    /// <summary>Whether the player has shards, or points that were not exchanged for them yet.</summary>
    /// <param name="score">All points of the tournament.</param>
    public bool HasShards(int score) => Data.Shards > 0 || Data.LastCollectedScore < score;

    /// <summary>Whether all parts have all stars.</summary>
    public bool AreAllItemsMaxedOut => Slots.All(slot => Costume is null || inventory.IsItemOnMaxStars(Costume.GetItem(slot)));

    /// <summary>Battle items of the fighter on the tournament's pages: the costume, or else the player's own equipment.</summary>
    public BattleItemsSet Dress(EquipmentSlotType weapon) => Costume?.Worn(weapon) ?? equipment.GetPlayerBattleItems(weapon);

    private ActionTournamentStoreSave Data => save.SaveData;
    private PointsExchangeConfig Exchange => configs.ActionTournamentStoreConfig.PointsExchange;

    public void BeginFinalOffer()
    {
        Data.NeedToShowFinalOffer = true;
        save.Save();
    }

    /// <summary>Call this when the store closes.</summary>
    public void MarkShown()
    {
        Data.LastShownShards = Data.Shards;
        save.Save();
    }

    /// <summary>Resets the shards and the costume. Shards already spent on parts are kept.</summary>
    public void Reset() => save.Reset();

    /// <summary>Selects the tournament's costume. It stays the same until the end.</summary>
    /// <param name="costumeId">How many tournaments of this type were held before.</param>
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

    /// <summary>State of a part of the costume, with the player's progress.</summary>
    public StoreItemRuntimeState GetCardConfig(EquipmentSlotType slot)
    {
        var item = prices!.CostumeItems.First(item => item.ItemName == Costume!.GetItem(slot));
        var progress = Data.GetItemProgress(item.ItemName);
        var isOnMaxStars = inventory.IsItemOnMaxStars(item.ItemName);
        return new(item.ItemName, item.UnlockPrice, item.BuyPrice, progress?.ShardsAllocated ?? 0, progress?.ItemOpened ?? false, isOnMaxStars);
    }

    /// <summary>Cost of the next purchase. A locked part takes all shards that are left, or none.</summary>
    public int GetCost(StoreItemRuntimeState item)
    {
        if (item.Unlocked) return item.BuyPrice;
        return Math.Min(item.UnlockPrice - item.ShardsAllocated, Math.Min(Math.Max(1, Exchange.MaxUnlockAmount), Data.Shards));
    }

    /// <summary>Spends shards on a locked part, or buys a card of an unlocked one. When the card cannot be granted, it costs nothing.</summary>
    public ShardsUse UseShards(EquipmentSlotType slot)
    {
        var item = GetCardConfig(slot);
        var cost = GetCost(item);
        if (item.IsOnMaxStars || Data.Shards < cost || !item.Unlocked && Data.Shards < 1) return ShardsUse.Refused;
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

    /// <summary>Exchanges the points since the last exchange for shards.</summary>
    /// <param name="score">All points of the tournament.</param>
    /// <returns>The points at the last exchange.</returns>
    public int GiveShards(int score)
    {
        var before = Data.LastCollectedScore;
        if (score <= before || Exchange.PointsAmount < 1) return score;
        var gained = (score / Exchange.PointsAmount - before / Exchange.PointsAmount) * Exchange.CurrencyAmount;
        (Data.Shards, Data.LastCollectedScore) = (Data.Shards + gained, score);
        save.Save();
        if (gained > 0) analytics.SendShardsReceived(gained, Data.Shards);
        return before;
    }
}

/// <summary>State of a costume's part in the store.</summary>
/// <param name="UnlockPrice">Number of shards that unlock the part.</param>
/// <param name="BuyPrice">Price of each card after that, in shards.</param>
/// <param name="ShardsAllocated">Shards already spent on unlocking it.</param>
public sealed record StoreItemRuntimeState(string ItemName, int UnlockPrice, int BuyPrice, int ShardsAllocated, bool Unlocked, bool IsOnMaxStars);

/// <summary>Result of spending shards.</summary>
public enum ShardsUse
{
    Refused,

    /// <summary>Spent on a part that needs more shards.</summary>
    Allocated,

    /// <summary>Unlocked a part and granted its first card.</summary>
    Unlocked,
    Bought,
}
