using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Items.Chests;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Providers;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Shows an offer when the player returns from a lost match, also after a restart of the game. The next match removes it.</summary>
public sealed class LoseOfferManager(
    GameplayManager games, IFtueLocks ftueLocks, UIService uiService, SchedulerSystem scheduler, Preferences preferences, RemoteConfigsManager configs,
    TimeService time, OffersConfig config, OffersManager offers, OfferProviders providers, IAdvertisementsManager advertisements) : IInitialize
{
    private const string Key = OfferPopupScheduler.OfferAfterDefeat;
    private const string LastKey = $"{Key}_Last";

    private bool IsEnabled => configs.Get<GameRemoteConfig>().ShowLoseOffer;

    private bool IsArmed
    {
        get => preferences.Get(Key, false);
        set
        {
            if (IsArmed != value) preferences.Set(Key, value);
        }
    }

    private bool IsTooSoon => time.CurrentTimeStamp - preferences.Get(LastKey, 0L) is >= 0 and var passed
        && passed < configs.Get<GameRemoteConfig>().SecondsBetweenLoseOffers;

    public void Initialize()
    {
        games.OnGlobalGamesLoseChanged += _ =>
        {
            if (games.GlobalGamesWon + 1 < configs.Get<ChestsRemoteConfigs>().LoseOfferStartShowingLevel || IsTooSoon) return;
            IsArmed = true;
            Schedule();
        };
        games.OnGlobalGamesWonChanged += _ => IsArmed = false;
        games.OnGameStarted += () => IsArmed = false;
        if (IsEnabled && IsArmed) Schedule();
    }

    /// <summary>Whether something in the offer is free or affordable.</summary>
    private bool IsUseful => providers.Chest.GetOfferData() is not null && advertisements.IsRewardedAvailable
        || config.GetOffers(OfferLists.Chests).Any(chest => !offers.IsRestricted(chest) && offers.GetPriceStatus(chest) is { IsAvailableToPurchase: true });

    private void Schedule() => scheduler.ScheduleUnique(Key, ScheduleOrder.HighPriority, Show, GameState.Popup, isAsking: true);

    private Task Show()
    {
        if (!IsEnabled || !IsArmed || !IsUseful) return Task.CompletedTask;
        IsArmed = false;
        if (ftueLocks.IsStoreLocked) return Task.CompletedTask;
        preferences.Set(LastKey, time.CurrentTimeStamp);
        var popup = uiService.CreateScreen<LoseOfferPopup>(nameof(LoseOfferPopup));
        uiService.ShowScreen(popup, UILayer.Overlay);
        return popup.WaitWhileActive;
    }
}
