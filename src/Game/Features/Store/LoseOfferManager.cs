using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Chests;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Shows an offer when the player returns from a lost match, also after a restart of the game. The next match removes it.</summary>
public sealed class LoseOfferManager(
    GameplayManager games, IFtueLocks ftueLocks, UIService uiService, SchedulerSystem scheduler, Preferences preferences, RemoteConfigsManager configs)
    : IInitialize
{
    private const string Key = "LoseOfferPopup";

    private bool IsEnabled => configs.Get<GameRemoteConfig>().ShowLoseOffer;

    private bool IsArmed
    {
        get => preferences.Get(Key, false);
        set
        {
            if (IsArmed != value) preferences.Set(Key, value);
        }
    }

    public void Initialize()
    {
        games.OnGlobalGamesLoseChanged += _ =>
        {
            if (games.GlobalGamesWon + 1 < configs.Get<ChestsRemoteConfigs>().LoseOfferStartShowingLevel) return;
            IsArmed = true;
            Schedule();
        };
        games.OnGlobalGamesWonChanged += _ => IsArmed = false;
        games.OnGameStarted += () => IsArmed = false;
        if (IsEnabled && IsArmed) Schedule();
    }

    private void Schedule() => scheduler.ScheduleUnique(Key, ScheduleOrder.HighPriority, Show, GameState.Popup);

    private Task Show()
    {
        if (!IsEnabled || !IsArmed) return Task.CompletedTask;
        IsArmed = false;
        if (ftueLocks.IsStoreLocked) return Task.CompletedTask;
        var popup = uiService.CreateScreen<LoseOfferPopup>(nameof(LoseOfferPopup));
        uiService.ShowScreen(popup, UILayer.Overlay);
        return popup.WaitWhileActive;
    }
}
