using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Hud;
using Farshot.Game.Menu;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>Lobby widget that offers the best next upgrade, for money or, if the player has too little, for a video.</summary>
public sealed class QuickUpgradePanel : Component, ILobbyWidget, ILobbyHint
{
    // Taps that continue after the last affordable upgrade must not start a video.
    private const double VideoDelayAfterUpgrade = 1;
    private const double VideoDelayAfterTap = 0.5;

    [Inject] private readonly QuickUpgradeChoice choice = null!;
    [Inject] private readonly QuickUpgradeDataStorage storage = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemCardDataProvider cards = null!;
    [Inject] private readonly StatService stats = null!;
    [Inject] private readonly IGameplayManager games = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly Shortage shortage = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly FrameTime time = null!;

    private IEquipmentReadonly? item;
    private bool isStale;
    private bool isRefreshing;
    private bool isBusy; // clicks are ignored during a video or a change of the item
    private bool isPressed; // during this visit
    private int videosLeft;
    private double videosFrom;

    private QuickUpgradeView View => Object.Require<QuickUpgradeView>();

    int ILobbyHint.Order => 0;

    SceneObject? ILobbyHint.Target =>
        !isPressed && CanPay(item) && storage.SaveData.UpgradeCountForTutorial < configs.Get<QuickUpgradeConfig>().TutorialMaxUpgrades
            ? View.UpgradeButton.Object : null;

    public static SceneObject Build()
    {
        var panel = QuickUpgradeView.Build();
        panel.Add(new QuickUpgradePanel());
        return panel;
    }

    public void InitializeSelf()
    {
        if (item is null) Object.Active = false;
        if (games.GlobalGamesPlayed < configs.Get<QuickUpgradeConfig>().EnableQuickUpgradeAfterLevel) return;
        inventory.OnUpdated += Refresh;
        Refresh();
    }

    public void DisposeSelf() => inventory.OnUpdated -= Refresh;

    protected override void OnCreate()
    {
        View.UpgradeButton.OnPointerClick += () => Upgrade().Forget();
        View.ItemButton.OnPointerClick += () => tabs.SwitchToTab(GameState.Armory).Forget();
    }

    protected override void OnUpdate()
    {
        var left = storage.VideosLeft;
        if (left > videosLeft) Refresh(); // videos are available again, or a new day has begun
        videosLeft = left;
    }

    /// <summary>Refreshes run one at a time: a change during one is handled by the next.</summary>
    private void Refresh()
    {
        isStale = true;
        if (!isRefreshing) RefreshInTurn().Forget();
    }

    private async Task RefreshInTurn()
    {
        isRefreshing = true;
        try
        {
            while (isStale && !IsDestroyed)
            {
                isStale = false;
                await ShowBest();
            }
        }
        finally { isRefreshing = false; }
    }

    private async Task ShowBest()
    {
        var best = choice.Choose(item);
        if (best is null)
        {
            item = null;
            Object.Active = false;
            return;
        }
        if (item is null || item.Id == best.Id)
        {
            var same = await cards.GetGear(best.Id);
            if (!IsDestroyed) Show(best, same);
            return;
        }
        isBusy = true;
        try
        {
            var look = await cards.GetGear(best.Id);
            if (!IsDestroyed) await View.Exchange(() => Show(best, look));
        }
        finally { isBusy = false; }
    }

    private void Show(IEquipmentReadonly best, GearLook look)
    {
        item = best;
        Object.Active = true;
        View.IsPolished = configs.Get<FtueVisualPolishRemoteConfig>().IsEnabled;
        View.Card.Show(look);
        View.ShowPrice(inventory.GetItemUpgradePrice(best.Id), CanPay(best), storage.VideosLeft);
        if (View.IsVideoOffered) advertisements.HandleRvSourceShown(Constants.AdPlacements.FreeUpgrade);
    }

    private async Task Upgrade()
    {
        if (isBusy || item is not { } chosen || isRefreshing && choice.Choose(chosen) != chosen) return; // another item is about to replace it
        if (time.Unscaled < videosFrom && !CanPay(chosen))
        {
            videosFrom = Math.Max(videosFrom, time.Unscaled + VideoDelayAfterTap);
            return;
        }
        haptics.PlayButtonPress();
        isPressed = true;
        storage.CountPress();
        if (TryGrow(chosen, isFree: false))
        {
            videosFrom = time.Unscaled + VideoDelayAfterUpgrade;
            return;
        }
        if (!View.IsVideoOffered)
        {
            shortage.Tell(CurrencyType.Money);
            return;
        }
        if (storage.VideosLeft == 0)
        {
            Refresh(); // shows the price instead
            return;
        }
        advertisements.HandleRvSourceShown(Constants.AdPlacements.FreeUpgrade);
        isBusy = true;
        try
        {
            // The video pays for the item that was shown when it started, even if another one is shown at its end.
            if (!await advertisements.ShowRewarded(Constants.AdPlacements.FreeUpgrade)) return;
        }
        finally { isBusy = false; }
        TryGrow(chosen, isFree: true);
    }

    private bool TryGrow(IEquipmentReadonly chosen, bool isFree)
    {
        if (!inventory.TryUpgrade(chosen.Id, isFree)) return false;
        if (isFree) storage.CountVideo();
        Refresh();
        if (!IsDestroyed) View.PlayUpgrade([.. GainsOf(chosen)]).Forget();
        return true;
    }

    private IEnumerable<string> GainsOf(IEquipmentReadonly grown)
    {
        foreach (var name in grown.Item.CardUpgradableInfo!.Characteristics.Keys)
        {
            if (name is not (Constants.Characteristics.DamageBase or Constants.Characteristics.HealthBase)) continue;
            var gain = stats.GetValueFromEquipment(grown, name) - stats.GetValueAtStarLevel(grown.Item, name, grown.Level - 1, grown.Stars);
            if (gain != 0) yield return texts.Format($"QuickUpgrade.{name}", gain);
        }
    }

    private bool CanPay(IEquipmentReadonly? wanted) => inventory.CheckUpgradeAvailability(wanted) is UpgradeAvailability.Possible;
}
