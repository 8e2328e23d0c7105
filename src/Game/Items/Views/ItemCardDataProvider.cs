using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Views;

/// <summary>Provides the contents of the items' cards, and loads their pictures.</summary>
public sealed class ItemCardDataProvider(
    ItemsManager items, InventoryManager inventory, StatService stats, RankUpService stars, ItemPictureArt pictures, CasesConfig chests,
    UnseenItems unseen) : IInitialize
{
    private readonly HashSet<string> fresh = []; // items whose latest grant was the player's first one
    private string? unlocked;

    public void Initialize()
    {
        inventory.OnEquipmentUnlocked += (item, _) =>
        {
            unlocked = item.Id;
            if (unseen.SaveData.Add(item.Id)) unseen.Save();
        };
        inventory.OnStateChanged += change =>
        {
            if (change.Delta <= 0) return;
            if (unlocked == change.Id) fresh.Add(change.Id);
            else fresh.Remove(change.Id);
            unlocked = null;
        };
    }

    /// <summary>The picture of an item, a currency or a chest that the player has or gets; a question mark for an unknown id.</summary>
    public Task<Picture> GetIconAsync(string itemId) => pictures.Load(inventory.GetGivenId(itemId));

    /// <summary>A piece of equipment in the player's state. One that the player does not own is on its first level.</summary>
    public async Task<GearLook> GetGear(string itemId)
    {
        var picture = await pictures.Load(itemId); // also works for costumes that are only given in an event
        var owned = inventory.GetItem(itemId); // read after the wait, since it may have changed meanwhile
        return Describe(itemId, picture) with
        {
            Level = owned?.Level ?? 1,
            Stars = owned?.Stars ?? 0,
            Power = stats.GetValueAtStarLevel(items.GetItem(itemId), Constants.Characteristics.CombatPower, owned?.Level ?? 1, owned?.Stars ?? 0),
            Cards = owned?.Amount ?? 0,
            NeededCards = owned is { IsMaxStars: true } ? 0 : stats.GetNeededCardAmount(itemId),
            IsNew = owned is not null && unseen.SaveData.Contains(itemId),
            CanImprove = owned is not null
                && (inventory.CheckUpgradeAvailability(owned) is UpgradeAvailability.Possible || stars.ShouldShowRankUpNotification(owned)),
        };
    }

    /// <summary>A piece of equipment of a fighter in a duel.</summary>
    public async Task<GearLook> GetGear(EquipmentData gear, int power) => Describe(gear.ItemId, await pictures.Load(gear.ItemId)) with
    {
        Level = gear.UpgradeLevel,
        Stars = gear.Stars,
        Power = power,
    };

    /// <summary>The contents of the card for a reward that was or will be granted.</summary>
    public async Task<RewardLook> GetReward(ItemReward reward)
    {
        reward = reward with { ItemId = inventory.GetGivenId(reward.ItemId) };
        var chest = chests.GetCaseConfig(reward.ItemId);
        var picture = await (chest is null ? GetIconAsync(reward.ItemId) : pictures.LoadFile(chest.Picture));
        var item = items.GetItem(reward.ItemId);
        var isGear = item is { SlotType: not EquipmentSlotType.Unset };
        var owned = isGear ? inventory.GetItem(reward.ItemId) : null;
        var rarity = isGear ? item!.Rarity : RarityType.Unknown;
        return new(picture, chest?.Name ?? $"Item.{reward.ItemId}", rarity, reward.Amount, isGear && IsNew(reward.ItemId, reward.Amount), item?.IsCurrency ?? false)
        {
            ItemId = reward.ItemId,
            Held = owned?.Amount ?? 0,
            Needed = isGear && owned is not { IsMaxStars: true } ? stats.GetNeededCardAmount(reward.ItemId) : 0,
        };
    }

    /// <summary>Whether a reward counts as new: the player has no such item, or fewer cards of it, or the latest grant was the first one.</summary>
    public bool IsNew(string itemId, int amount) => !inventory.HasItem(itemId) || fresh.Contains(itemId)
        || amount > inventory.GetItemAmount(itemId) && items.GetItem(itemId) is { IsCurrency: false };

    /// <summary>Marks all items as seen.</summary>
    public void ForgetNews()
    {
        if (unseen.SaveData.Count == 0) return;
        unseen.SaveData.Clear();
        unseen.Save();
    }

    private GearLook Describe(string itemId, Picture picture)
    {
        var item = items.GetItem(itemId);
        return new(picture, $"Item.{itemId}", item?.Rarity ?? RarityType.Uncommon) { ItemId = itemId, IsSClass = item?.Class is ItemClassType.SClass };
    }
}
