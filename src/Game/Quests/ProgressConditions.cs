using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop;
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
    [JsonProperty("_itemTypeAttribute")] public ItemTypeAttribute? ItemType { get; init; }

    protected override void Listen() => On<ItemUpgradedEvent>(upgraded =>
    {
        if (ItemType?.GetType().IsInstanceOfType(upgraded.ItemTypeAttribute) == true) IncreaseCurrentValue(1);
    });
}

/// <summary>Spent amount of an item or a currency.</summary>
public sealed class SpendItemCondition : BiggerOrEqualCondition
{
    [Inject] private readonly InventoryManager inventory = null!;

    [JsonProperty("_itemId")] public string? ItemId { get; init; }

    protected override void Listen() => AddSubscription(inventory.Watch(ItemId, change =>
    {
        if (change.Delta < 0) IncreaseCurrentValue(int.CreateSaturating(-change.Delta));
    }));
}

/// <summary>The player owns at least a given amount of an item or a currency.</summary>
public sealed class ItemAmountCondition : BiggerOrEqualCondition
{
    [Inject] private readonly InventoryManager inventory = null!;

    [JsonProperty("_itemId")] public string? ItemId { get; init; }

    protected override bool IsValueCopied => true;

    public override int GetCurrentValue() => inventory.CountOf(ItemId);

    public override void Initialize()
    {
        CurrentValue = GetCurrentValue();
        base.Initialize();
    }

    protected override void Listen() => AddSubscription(inventory.Watch(ItemId, change => SetCurrentValue(int.CreateSaturating(change.Balance))));
}

/// <summary>The player owns at most a given amount of an item or a currency.</summary>
public sealed class ItemAmountLessCondition : SmallerOrEqualCondition
{
    [Inject] private readonly InventoryManager inventory = null!;

    [JsonProperty("_itemId")] public string? ItemId { get; init; }

    protected override bool IsValueCopied => true;

    public override void Initialize()
    {
        CurrentValue = inventory.CountOf(ItemId);
        base.Initialize();
    }

    protected override void Listen() => AddSubscription(inventory.Watch(ItemId, change => SetCurrentValue(int.CreateSaturating(change.Balance))));
}

/// <summary>Base of conditions that are met by a single event.</summary>
public abstract class EventCondition : Condition
{
    [JsonProperty("_isSatisfied")] private bool isSatisfied;

    public override bool IsSatisfying => isSatisfied;

    /// <summary>Copies keep that the event has happened.</summary>
    protected virtual bool IsEventCopied => false;

    public override Condition CopyInstance()
    {
        var copy = (EventCondition)base.CopyInstance();
        copy.isSatisfied &= IsEventCopied;
        return copy;
    }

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

    protected override bool IsEventCopied => true;

    protected override void Listen() => AddSubscription(events.Subscribe<GiftReceivedEvent>(Satisfy));
}

/// <summary>The rewarded video of a task was watched to its end.</summary>
public sealed class RewardedTaskVideoWatchedCondition : EventCondition
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Listen() => AddSubscription(events.Subscribe<RewardedTaskVideoWatchedEvent>(Satisfy));
}

/// <summary>The player has taken a certain offer.</summary>
public sealed class ConsumableOfferExecutedCondition : EventCondition
{
    [Inject] private readonly OffersManager offers = null!;

    [JsonProperty("_offerId")] public string? OfferId { get; init; }

    protected override void Listen()
    {
        offers.OnOfferExecuted += HandleExecuted;
        AddSubscription(new Release(() => offers.OnOfferExecuted -= HandleExecuted));
    }

    private void HandleExecuted(OfferData offer)
    {
        if (offer.Id == OfferId) Satisfy();
    }
}

/// <summary>A tutorial sequence is complete.</summary>
public sealed class TutorialCompleteCondition : Condition
{
    [Inject] private readonly TutorialManager tutorials = null!;

    [JsonProperty("_sequenceId")] public string SequenceId { get; init; } = "";

    public override bool IsSatisfying => tutorials.IsSequenceComplete(SequenceId);

    protected override void Listen()
    {
        tutorials.OnSequenceComplete += HandleComplete;
        AddSubscription(new Release(() => tutorials.OnSequenceComplete -= HandleComplete));
    }

    private void HandleComplete(string sequence)
    {
        if (sequence == SequenceId) Satisfy();
    }
}

/// <summary>The player owns equipment in a slot, so that a task about it can be done.</summary>
public class ContainEquipmentCondition : Condition
{
    [Inject] private readonly InventoryManager inventory = null!;

    /// <summary>The slot; any when it is unset.</summary>
    [JsonProperty("_equipmentTypeAttribute")] public EquipmentTypeAttribute? EquipmentType { get; init; }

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

/// <summary>The next duel on the ladder is fought with a weapon: the player cannot choose it.</summary>
public sealed class NextWeaponCondition : Condition
{
    [Inject] private readonly ITournamentsManager ladder = null!;

    [JsonProperty("_weaponTypeAttribute")] public WeaponTypeAttribute? WeaponType { get; init; }

    public override bool IsSatisfying => WeaponType?.ToSlotType == ladder.NextWeapon;
}

/// <summary>Base of unlock conditions, which are computed and not remembered.</summary>
public abstract class UnlockCondition : Condition
{
    [Inject] private readonly IGameplayManager games = null!;

    public sealed override bool IsSatisfying => games.GlobalGamesWon >= UnlockWins;
    protected sealed override bool IsComputed => true;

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

/// <summary>Survival is unlocked.</summary>
public sealed class SurvivalTournamentUnlockCondition : UnlockCondition
{
    [Inject] private readonly IReadOnlyList<FeatureUnlock> features = null!;

    protected override int UnlockWins => features.First(static unlock => unlock.Feature is FeatureId.SurvivalTournament).Wins() ?? int.MaxValue;
}

/// <summary>One of the tourneys is unlocked: the Ring Cup or Survival.</summary>
public sealed class TutorialTourneyUnlockCondition : UnlockCondition
{
    [Inject] private readonly IReadOnlyList<FeatureUnlock> features = null!;

    protected override int UnlockWins =>
        features.Where(static unlock => unlock.Feature is FeatureId.RudiroTournament or FeatureId.SurvivalTournament).Min(static unlock => unlock.Wins()) ?? int.MaxValue;
}

internal static class InventoryWatching
{
    extension(InventoryManager inventory)
    {
        /// <summary>The amount of an item or a currency; 0 without an id.</summary>
        public int CountOf(string? id) => id is null ? 0 : int.CreateSaturating(inventory.GetItemAmount(id));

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
