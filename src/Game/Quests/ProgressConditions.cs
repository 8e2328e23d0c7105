using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>Seconds played since the day's tasks were given.</summary>
public sealed class PlaytimeCondition : SignalCondition
{
    protected override void Listen() => On<TimeSpendEvent>(spent => SetCurrentValue(spent.Seconds));
}

/// <summary>Levels and stars for equipment of a kind.</summary>
public sealed class UpgradeEquipmentCondition : SignalCondition
{
    [JsonProperty("_itemTypeAttribute", TypeNameHandling = TypeNameHandling.Auto)] public ItemTypeAttribute? ItemType { get; set; }

    protected override void Listen() => On<ItemUpgradedEvent>(upgraded =>
    {
        if (ItemType?.GetType().IsInstanceOfType(upgraded.ItemTypeAttribute) == true) IncreaseCurrentValue(1);
    });
}

/// <summary>So many of an item or a currency were spent.</summary>
public sealed class SpendItemCondition : BiggerOrEqualCondition
{
    [Inject] private readonly InventoryManager inventory = null!;

    [JsonProperty("_itemId")] public string? ItemId { get; set; }

    protected override void Listen() => Hear(inventory.Watch(ItemId, change =>
    {
        if (change.Delta < 0) IncreaseCurrentValue(int.CreateSaturating(-change.Delta));
    }));
}

/// <summary>Something happens once, and holds for good.</summary>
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

/// <summary>A free gift was taken.</summary>
public sealed class GiftReceivedCondition : EventCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Listen() => Hear(events.Subscribe<GiftReceivedEvent>(Satisfy));
}

/// <summary>The video of a task was seen to its end.</summary>
public sealed class RewardedTaskVideoWatchedCondition : EventCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Listen() => Hear(events.Subscribe<RewardedTaskVideoWatchedEvent>(Satisfy));
}

/// <summary>The player has equipment of a kind: a task that asks for it can be done.</summary>
public class ContainEquipmentCondition : Condition
{
    [Inject] private readonly InventoryManager inventory = null!;

    /// <summary>The kind that matters; any when there is none.</summary>
    [JsonProperty("_equipmentTypeAttribute", TypeNameHandling = TypeNameHandling.Auto)] public EquipmentTypeAttribute? EquipmentType { get; set; }

    public override bool IsSatisfying => inventory.GetItems().Any(item => IsOfKind(item) && Counts(item));

    protected virtual bool Counts(IEquipmentReadonly item) => true;

    private bool IsOfKind(IEquipmentReadonly item) =>
        EquipmentType is not { ToSlotType: not EquipmentSlotType.Unset } kind || kind.ToSlotType == item.SlotType;
}

/// <summary>Some of it can still be improved.</summary>
public sealed class ContainNotUpgradedEquipmentCondition : ContainEquipmentCondition
{
    protected override bool Counts(IEquipmentReadonly item) => !item.IsOnMaxLevel;
}

/// <summary>Holds by itself, whoever looks: there is nothing to remember.</summary>
public abstract class UnlockCondition : Condition
{
    [Inject] private readonly IGameplayManager games = null!;

    public sealed override bool IsSatisfying => games.GlobalGamesWon >= UnlockWins;

    /// <summary>The wins of the ladder that it takes.</summary>
    protected abstract int UnlockWins { get; }
}

/// <summary>The page of the tourneys is open.</summary>
public sealed class RankedButtonUnlockCondition : UnlockCondition
{
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IRudiroUnlock ring = null!;

    public int RankedTabUnlockLevel => Math.Min(configs.Get<GameRemoteConfig>().RankedTabUnlockLevel, ring.UnlockLevel);

    protected override int UnlockWins => RankedTabUnlockLevel;
}

/// <summary>The tourney of the ring is open.</summary>
public sealed class RudiroTournamentUnlockCondition : UnlockCondition
{
    [Inject] private readonly IRudiroUnlock ring = null!;

    protected override int UnlockWins => ring.UnlockLevel;
}

internal static class InventoryWatching
{
    extension(InventoryManager inventory)
    {
        /// <summary>Tells whenever the player gets or gives some of an item.</summary>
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
