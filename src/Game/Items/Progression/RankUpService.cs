using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Progression;

/// <summary>Sells stars for cards and, while the settings want it, gems. Gems are given back when stars no longer cost any.</summary>
public sealed class RankUpService(
    DatabaseManager database, InventoryManager inventory, ItemProgression progression, StatService stats, RemoteConfigsManager settings, Lazy<IEquipmentAnalytics> analytics)
    : TypedSaveManager<RankUpGemSpendData>(database)
{
    protected override string Key => "RankUpGemSpend";

    /// <summary>Stars cost no gems any more, and the player has paid some.</summary>
    public bool OwesGems => !settings.Get<ItemsRemoteConfig>().IsGemCostEnabled && SaveData.TotalGemsSpent > 0;

    public int GetGemCost(IEquipmentReadonly item) => progression.GemPrice(item.Stars, item.Item.Rarity);

    public bool HasEnoughGems(IEquipmentReadonly item) => inventory.GemsWallet.Balance >= GetGemCost(item);

    public RankUpStatus GetRankUpStatus(IEquipmentReadonly item)
    {
        if (item.IsMaxStars) return RankUpStatus.MaxStars;
        if (!stats.GetHasEnoughCards(item)) return RankUpStatus.NotEnoughCards;
        return HasEnoughGems(item) ? RankUpStatus.Ready : RankUpStatus.NotEnoughGems;
    }

    public bool ShouldShowRankUpNotification(IEquipmentReadonly item) => GetRankUpStatus(item) switch
    {
        RankUpStatus.Ready => true,
        RankUpStatus.NotEnoughGems => settings.Get<InventoryScreenRemoteConfig>().ShowNotificationWhenNotEnoughGems,
        _ => false,
    };

    /// <summary>Buys the next star of an item.</summary>
    public bool TryRankUp(string id)
    {
        if (inventory.GetItem(id) is not { } item || GetRankUpStatus(item) is not RankUpStatus.Ready) return false;
        var (cards, gems) = (stats.GetNeededCardAmount(item), GetGemCost(item));
        var payload = InventoryManager.ArmoryPayload(item, ArmoryContexts.Upgrade);
        if (!inventory.TryRemoveItem(id, cards, payload)) return false;
        if (gems > 0)
        {
            if (!inventory.GemsWallet.TryRemove(gems, payload))
            {
                inventory.AddItem(id, cards, payload); // a listener to the first payment has spent the gems
                return false;
            }
            SaveData.TotalGemsSpent += gems;
            Save();
        }
        inventory.IncrementStars(id);
        analytics.Value.RegisterRankUpAnalyticsEvent(item, cards, item.Amount, isForAd: false, $"{item.Item.Rarity}", gems, inventory.GemsWallet.Balance);
        return true;
    }

    /// <summary>Gives back all gems that stars have cost.</summary>
    public void GiveGemsBack()
    {
        inventory.GemsWallet.Add(SaveData.TotalGemsSpent, new(Placements.Armory) { ArmoryContext = ArmoryContexts.Upgrade });
        SaveData.TotalGemsSpent = 0;
        Save();
    }
}
