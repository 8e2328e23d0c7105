using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Navigation;

/// <summary>Navigation bar of the main menu. Locks are updated when the bar appears, badges while it is visible.</summary>
public sealed class NavigationBar(
    IDailyTasksManager dailyTasks,
    InventoryManager inventory,
    GameplayManager games,
    IFtueLocks ftueLocks,
    UIService uiService,
    RemoteConfigsManager configs,
    StoreFreeRvBadgeAggregator storeFreeRvBadge,
    RankUpService rankUps,
    IRudiroUnlock rudiro,
    LockedFeatureMessage lockedMessage) : MainMenuElementBase<NavigationBarView>(uiService)
{
    protected override string Address => nameof(NavigationBarView);
    protected override UILayer Layer => UILayer.BackUI;

    private GameRemoteConfig UnlockConfig => configs.Get<GameRemoteConfig>();
    private int RankedTabUnlockLevel => Math.Min(UnlockConfig.RankedTabUnlockLevel, rudiro.UnlockLevel);
    private bool IsTasksLocked => games.GlobalGamesWon < UnlockConfig.TasksUnlockLevel;
    private bool IsRankedLocked => games.GlobalGamesWon < RankedTabUnlockLevel;

    /// <summary>Highlights the button of the present page.</summary>
    public void ShowTabChanged(GameState state) => View?.ShowSelected(state);

    protected override Task HandleAfterShow()
    {
        var view = View!;
        view.LockedTabClicked += HandleLockedTabClicked;
        inventory.OnUpdated += RefreshArmory;
        dailyTasks.OnTasksChanged += RefreshTasks;
        storeFreeRvBadge.StoreFreeRvIndicatedChanged += RefreshStore;
        view.SetTabLocked(IsTasksLocked, GameState.DailyTasks, UnlockConfig.TasksUnlockLevel);
        view.SetTabLocked(IsRankedLocked, GameState.Ranked, RankedTabUnlockLevel);
        view.SetTabLocked(ftueLocks.IsStoreLocked, GameState.Store, ftueLocks.StoreUnlockWins);
        view.SetTabLocked(ftueLocks.IsInventoryLocked, GameState.Armory, ftueLocks.InventoryUnlockWins);
        RefreshTasks();
        RefreshArmory();
        storeFreeRvBadge.Recompute();
        return Task.CompletedTask;
    }

    protected override void HandleBeforeHide()
    {
        inventory.OnUpdated -= RefreshArmory;
        dailyTasks.OnTasksChanged -= RefreshTasks;
        storeFreeRvBadge.StoreFreeRvIndicatedChanged -= RefreshStore;
        View?.LockedTabClicked -= HandleLockedTabClicked;
    }

    private void RefreshTasks() => View?.SetIndicated(!IsTasksLocked && dailyTasks.HasTaskToClaim, GameState.DailyTasks);

    private void RefreshArmory() =>
        View?.SetIndicated(!ftueLocks.IsInventoryLocked && inventory.GetItems().Any(item => item.IsEquipped && CanGrow(item)), GameState.Armory);

    private void RefreshStore(bool hasFreeOffer) => View?.SetIndicated(hasFreeOffer && !ftueLocks.IsStoreLocked, GameState.Store);

    private bool CanGrow(IEquipmentReadonly item) =>
        rankUps.GetRankUpStatus(item) is RankUpStatus.Ready || inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible;

    private void HandleLockedTabClicked((GameState Page, int UnlockWins) tab) =>
        lockedMessage.TryShow(tab.UnlockWins, ftueLocks.FindMessageSeconds(tab.Page));
}
