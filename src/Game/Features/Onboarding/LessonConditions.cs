using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Quests;

namespace Farshot.Game.Features.Onboarding;

// Start conditions of the menu's lessons. They are evaluated whenever the lesson's anchor appears.

public sealed class TasksUnlockedCondition : Condition
{
    [Inject] private readonly IDailyTasksManager tasks = null!;

    public override bool IsSatisfying => tasks.IsUnlocked;
}

public sealed class StoreUnlockedCondition : Condition
{
    [Inject] private readonly IFtueLocks locks = null!;

    public override bool IsSatisfying => !locks.IsStoreLocked;
}

/// <summary>The player has not upgraded anything yet, can pay for a better bow, and has unlocked the armory.</summary>
public sealed class UpgradeAffordableCondition : Condition
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly IFtueLocks locks = null!;

    public override bool IsSatisfying =>
        !locks.IsInventoryLocked && inventory.GetItems().All(static item => item.Level <= 1)
        && inventory.CheckUpgradeAvailability(inventory.GetEquippedItemByType(EquipmentSlotType.Bow)) is UpgradeAvailability.Possible;
}

/// <summary>The player has opened a chest earned by wins.</summary>
public sealed class ChestOpenedCondition : Condition
{
    [Inject] private readonly ILevelingCaseManager chests = null!;
    [Inject] private readonly EventsManager events = null!;

    public override bool IsSatisfying => chests.PreviousLvlCase > 0;

    protected override void Listen() => AddSubscription(events.Subscribe<WinPodOpenedEvent>(CheckSatisfying)); // the lobby is open already
}

/// <summary>The player has no wins yet.</summary>
public sealed class NothingWonCondition : Condition
{
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IGameplayManager games = null!;

    public override bool IsSatisfying => games.GlobalGamesWon == 0 && configs.Get<GameRemoteConfig>().MainMenuLevelHintForceEnabled;
}
