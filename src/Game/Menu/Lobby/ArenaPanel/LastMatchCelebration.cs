using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>
/// Presents the results of the last match in the lobby, one after another: the title card of a new arena, the money that flies
/// to the header, and the chest for every few wins.
/// </summary>
public sealed class LastMatchCelebration(
    UIService uiService,
    GameStateManager states,
    SchedulerSystem scheduler,
    ILevelingCaseManager cases,
    GameplayManager games,
    TournamentsManager ladder,
    HeaderBar headerBar,
    SoundManager sounds,
    Preferences preferences,
    RemoteConfigsManager configs) : ILobbyTabBehaviour
{
    private const string LastArenaKey = "LobbyArena";
    private const double MostSecondsToFly = 2; // in real time, whatever the game's time scale
    private const double SecondsToCover = 0.3;

    private LobbyTabView? lobby;
    private bool hasNewArena;

    private bool HasChest => games.GlobalGamesWon >= cases.CurrentLvlCase;

    public Task ConfigureAsync(LobbyTabView view)
    {
        lobby = view;
        ShowChestProgress(view.ArenaSelection);
        var (last, current) = (preferences.Get(LastArenaKey, null), ladder.SelectedTournamentId);
        hasNewArena = last is not null && last != current;
        if (hasNewArena) view.ArenaWelcome.Prepare();
        if (last != current) preferences.Set(LastArenaKey, current);
        states.OnMainMenuEntered += Begin; // after the loading screen, when the header is visible
        return Task.CompletedTask;
    }

    public void Stop()
    {
        states.OnMainMenuEntered -= Begin;
        lobby = null;
    }

    private void Begin() => Celebrate(lobby!).Forget();

    private async Task Celebrate(LobbyTabView view)
    {
        var panel = view.ArenaSelection;
        if (hasNewArena) await WelcomeToArena(view);
        await TryShowMoney(panel);
        if (HasChest) await TryOpenLevelingCase(panel);
    }

    private async Task WelcomeToArena(LobbyTabView view)
    {
        hasNewArena = false;
        using var pause = scheduler.Pause();
        using var counters = headerBar.PauseCounters(); // the money counts up when the coins fly
        await view.ArenaWelcome.Show(view.ArenaSelection.ArenaName);
    }

    private async Task TryShowMoney(ArenaSelectionSubView view)
    {
        if (preferences.Get(GameplayManager.ShowWinEffectOnMenuKey, 0) != 1) return;
        using var pause = HasChest ? scheduler.Pause() : scheduler.DelayPopups(); // a paused scheduler ignores the player, too
        using var block = configs.Get<LeagueWidgetNonBlockingRemoteConfig>().IsEnabled ? null : uiService.Block();
        try
        {
            sounds.Play("coin_shower");
            if (headerBar.Particles is { } particles)
                await Wait.AtMost(MostSecondsToFly, particles.RunAnimation(CurrencyType.Money, view.MoneyStart.Transform.WorldPosition));
        }
        finally { preferences.Set(GameplayManager.ShowWinEffectOnMenuKey, 0); }
    }

    private async Task TryOpenLevelingCase(ArenaSelectionSubView view)
    {
        using var pause = scheduler.Pause();
        try
        {
            using (uiService.Block()) await view.FlyChest();
            if (await cases.TryOpenLevelingCase()) await Wait.Seconds(SecondsToCover, Clock.Unscaled); // until the opening animation covers the hovering chest
        }
        finally
        {
            if (view.Live is not null)
            {
                view.RestChest();
                ShowChestProgress(view);
            }
        }
    }

    private void ShowChestProgress(ArenaSelectionSubView view)
    {
        var start = Math.Max(0, cases.PreviousLvlCase);
        view.SetChestProgress(games.GlobalGamesWon - start, cases.CurrentLvlCase - start);
    }
}
