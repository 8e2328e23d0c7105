using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>Seconds played since the daily tasks were assigned.</summary>
public sealed class PlaytimeCondition : SignalCondition
{
    protected override void Listen() => On<TimeSpendEvent>(spent => SetCurrentValue(spent.Seconds));
}

/// <summary>Upgrades and rank-ups of equipment in a slot.</summary>
public sealed class UpgradeEquipmentCondition : SignalCondition
{
    [JsonProperty("_itemTypeAttribute", TypeNameHandling = TypeNameHandling.Auto)] public ItemTypeAttribute? ItemType { get; set; }

    protected override void Listen() => On<ItemUpgradedEvent>(upgraded =>
    {
        if (ItemType?.GetType().IsInstanceOfType(upgraded.ItemTypeAttribute) == true) IncreaseCurrentValue(1);
    });
}

/// <summary>Spent amount of an item or a currency.</summary>
public sealed class SpendItemCondition : BiggerOrEqualCondition
{
    [Inject] private readonly InventoryManager inventory = null!;

    [JsonProperty("_itemId")] public string? ItemId { get; set; }

    protected override void Listen() => Hear(inventory.Watch(ItemId, change =>
    {
        if (change.Delta < 0) IncreaseCurrentValue(int.CreateSaturating(-change.Delta));
    }));
}

/// <summary>Base of conditions that are met by a single event.</summary>
public abstract class EventCondition : Condition
{
    [JsonProperty("_isSatisfied")] private bool isSatisfied;

    public override bool IsSatisfying => isSatisfied;

    protected override void Satisfy()
    {
        isSatisfied = true;
        base.Satisfy();
    }
}

/// <summary>The free gift was claimed.</summary>
public sealed class GiftReceivedCondition : EventCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Listen() => Hear(events.Subscribe<GiftReceivedEvent>(Satisfy));
}

/// <summary>The rewarded video of a task was watched to its end.</summary>
public sealed class RewardedTaskVideoWatchedCondition : EventCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Listen() => Hear(events.Subscribe<RewardedTaskVideoWatchedEvent>(Satisfy));
}

/// <summary>The player owns equipment in a slot, so that a task about it can be done.</summary>
public class ContainEquipmentCondition : Condition
{
    [Inject] private readonly InventoryManager inventory = null!;

    /// <summary>The slot; any when it is unset.</summary>
    [JsonProperty("_equipmentTypeAttribute", TypeNameHandling = TypeNameHandling.Auto)] public EquipmentTypeAttribute? EquipmentType { get; set; }

    public override bool IsSatisfying => inventory.GetItems().Any(item => IsOfKind(item) && Counts(item));

    protected virtual bool Counts(IEquipmentReadonly item) => true;

    private bool IsOfKind(IEquipmentReadonly item) =>
        EquipmentType is not { ToSlotType: not EquipmentSlotType.Unset } kind || kind.ToSlotType == item.SlotType;
}

/// <summary>The player owns equipment that can still be upgraded.</summary>
public sealed class ContainNotUpgradedEquipmentCondition : ContainEquipmentCondition
{
    protected override bool Counts(IEquipmentReadonly item) => !item.IsOnMaxLevel;
}

/// <summary>Base of unlock conditions, which are computed and not remembered.</summary>
public abstract class UnlockCondition : Condition
{
    [Inject] private readonly IGameplayManager games = null!;

    public sealed override bool IsSatisfying => games.GlobalGamesWon >= UnlockWins;

    /// <summary>Required wins on the ladder.</summary>
    protected abstract int UnlockWins { get; }
}

/// <summary>The page of the tourneys is unlocked.</summary>
public sealed class RankedButtonUnlockCondition : UnlockCondition
{
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IRudiroUnlock ring = null!;

    public int RankedTabUnlockLevel => Math.Min(configs.Get<GameRemoteConfig>().RankedTabUnlockLevel, ring.UnlockLevel);

    protected override int UnlockWins => RankedTabUnlockLevel;
}

/// <summary>The Ring Cup is unlocked.</summary>
public sealed class RudiroTournamentUnlockCondition : UnlockCondition
{
    [Inject] private readonly IRudiroUnlock ring = null!;

    protected override int UnlockWins => ring.UnlockLevel;
}

internal static class InventoryWatching
{
    extension(InventoryManager inventory)
    {
        /// <summary>Subscribes to changes of an item's amount.</summary>
        public IDisposable Watch(string? id, Action<ItemChange> tell)
        {
            void HandleChange(ItemChange change)
            {
                if (change.Id == id) tell(change);
            }
            inventory.OnStateChanged += HandleChange;
            return new Release(() => inventory.OnStateChanged -= HandleChange);
        }
    }
}
