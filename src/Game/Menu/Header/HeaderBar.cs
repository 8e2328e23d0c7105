using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.Menu.Settings;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Header;

/// <summary>
/// Header bar of all pages, with the player's name, wins and balances. Changes of a balance while the bar was hidden are
/// animated when it is shown again.
/// </summary>
public sealed class HeaderBar(
    UIService uiService, UiManager popups, GameplayManager games, InventoryManager inventory, Preferences preferences, CheatLevelWin cheat,
    EventsManager signals, Canvas canvas)
    : MainMenuElementBase<HeaderBarView>(uiService), IInitialize, IPopupObstacle
{
    private const int NeverShown = -1;

    private SettingsScreen? settings;

    /// <summary>Blocks scheduled popups while the settings or the portraits are open.</summary>
    bool IPopupObstacle.IsInTheWay => settings is { IsDestroyed: false } || popups.GetUiElement<PortraitScreen>() is not null;

    protected override string Address => nameof(HeaderBarView);
    protected override UILayer Layer => UILayer.BackUI;

    /// <summary>Changes from an earlier run are not animated.</summary>
    public void Initialize()
    {
        foreach (var currency in Enum.GetValues<CurrencyType>()) preferences.Set(KeyOf(currency), (int)BalanceOf(currency));
    }

    /// <summary>Particle animation of rewards that fly into the bar, for all screens; null while it has no view.</summary>
    public ParticleController? Particles => View?.Particles;

    /// <summary>Pauses the counters until the result is disposed, while a screen presents rewards; null while there is no bar.</summary>
    public IDisposable? PauseCounters() => View?.Pause();

    /// <summary>Animates money or gems flying to their counter. Meanwhile the counters are drawn above any screen that covers the bar.</summary>
    /// <param name="from">Start position on the canvas.</param>
    /// <returns>Completes when everything has arrived; the counters then still count.</returns>
    public async Task Receive(CurrencyType currency, Vector3 from)
    {
        if (View is not { } view) return;
        var raised = view.Raise();
        try { await view.Particles.RunAnimation(currency, from); }
        finally { Lower().Forget(); }

        async Task Lower()
        {
            using (raised) await Wait.Seconds(HeaderBarView.EnlargeDuration, Clock.Unscaled, view.WhileRunning);
        }
    }

    protected override Task HandleAfterShow()
    {
        var view = View!;
        ShowPlayer();
        games.OnPlayerNameChanged += ShowPlayer;
        foreach (var currency in Enum.GetValues<CurrencyType>())
        {
            view.SetCurrencyValue(currency, preferences.Get(KeyOf(currency), NeverShown));
            ConsiderAnimate(currency);
        }
        view.OnCurrencyClicked += LeadToStore;
        view.OnSettingsClicked += OpenSettings;
        view.OnWinCheatClicked += Win;
        cheat.OnActiveChanged += view.WinCheat.SetActive;
        view.WinCheat.SetActive(CheatLevelWin.IsShown(preferences));
        inventory.OnStateChanged += HandleInventoryChanged;
        return Task.CompletedTask;
    }

    protected override void HandleBeforeHide()
    {
        inventory.OnStateChanged -= HandleInventoryChanged;
        games.OnPlayerNameChanged -= ShowPlayer;
        if (View is not { } view) return;
        view.OnCurrencyClicked -= LeadToStore;
        view.OnSettingsClicked -= OpenSettings;
        view.OnWinCheatClicked -= Win;
        cheat.OnActiveChanged -= view.WinCheat.SetActive;
    }

    private void ShowPlayer() => View?.SetPlayer(games.PlayerName, games.GlobalGamesWon);

    private void LeadToStore(CurrencyType currency)
    {
        if (View is { } view && !canvas.IsOnTop(view.Settings.Object)) return; // the counter is raised above a popup, and the store would open behind that
        signals.Fire(new RequestStore(currency));
    }

    private void HandleInventoryChanged(ItemChange change)
    {
        if (change.Delta == 0) return;
        foreach (var currency in Enum.GetValues<CurrencyType>()) ConsiderAnimate(currency);
    }

    private void ConsiderAnimate(CurrencyType currency)
    {
        var balance = (int)BalanceOf(currency);
        if (preferences.Get(KeyOf(currency), NeverShown) == balance) return;
        preferences.Set(KeyOf(currency), balance);
        View?.AnimateCurrency(currency, balance);
    }

    private void Win() => cheat.AddWins(1);

    private void OpenSettings()
    {
        if (settings is { IsDestroyed: false }) return;
        settings = UiService.CreateScreen<SettingsScreen>(SettingsScreen.AssetName);
        UiService.ShowScreen(settings, UILayer.FrontUI);
    }

    private long BalanceOf(CurrencyType currency) => (currency is CurrencyType.Money ? inventory.MoneyWallet : inventory.GemsWallet).Balance;

    /// <summary>Preferences key of the balance that was displayed last.</summary>
    private static string KeyOf(CurrencyType currency) => $"{currency}_shown";
}
