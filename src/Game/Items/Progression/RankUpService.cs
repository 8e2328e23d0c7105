using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;
using Farshot.Game.Publisher;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Progression;

/// <summary>Sells stars for cards and, if the settings require it, gems. Gems are refunded when stars no longer cost any.</summary>
public sealed class RankUpService(
    DatabaseManager database,
    InventoryManager inventory,
    ItemProgression progression,
    StatService stats,
    RemoteConfigsManager settings,
    GameStateManager states,
    Lazy<SchedulerSystem> scheduler,
    Lazy<Dialogs> dialogs,
    Lazy<IEquipmentAnalytics> analytics) : TypedSaveManager<RankUpGemSpendData>(database), IInitialize
{
    private const string RefundPopupScheduleId = "RankUpGemRefund";
    private const string RefundPopupTitle = "RankUp_Refund_PopupTitle";
    private const string RefundPopupMessage = "RankUp_Refund_PopupMessage";

    protected override string Key => "RankUpGemSpend";

    public void Initialize() => states.OnMainMenuEntered += CheckAndApplyRollback;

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

    /// <summary>The message about refunded gems.</summary>
    public static Question CreateRefundMessage(long gems)
    {
        var amount = Counters.Pill(CurrencyIcons.Gems, $"{gems}", 100);
        var place = amount.Require<Placement>();
        place.AnchorMin = place.AnchorMax = new(0.5f, 1);
        place.Position = new(0, -310);
        return new(RefundPopupTitle, RefundPopupMessage, "Dialog.Ok")
        {
            Mood = TrainerMood.Cheers,
            Topic = CurrencyIcons.Gems,
            Content = amount,
            ContentHeight = 160,
        };
    }

    private void CheckAndApplyRollback()
    {
        var owesGems = !settings.Get<ItemsRemoteConfig>().IsGemCostEnabled && SaveData.TotalGemsSpent > 0;
        if (owesGems) scheduler.Value.ScheduleUnique(RefundPopupScheduleId, ScheduleOrder.HighPriority, ShowRefundPopupAsync, GameState.Popup);
        Save();
    }

    /// <summary>Grants the gems before the popup is shown, so that the player gets them exactly once even if the game is closed meanwhile.</summary>
    private Task ShowRefundPopupAsync()
    {
        var gems = SaveData.TotalGemsSpent;
        SaveData.TotalGemsSpent = 0;
        Save();
        inventory.GemsWallet.Add(gems, new(Placements.Armory) { ArmoryContext = ArmoryContexts.Upgrade });
        return dialogs.Value.Ask(CreateRefundMessage(gems));
    }
}
