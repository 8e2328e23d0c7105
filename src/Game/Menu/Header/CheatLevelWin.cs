using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Header;

/// <summary>Cheat for testers: wins ladder matches without playing them. They count and pay like played ones.</summary>
public sealed class CheatLevelWin(
    TournamentsManager ladder,
    GameStateManager states,
    UIService screens,
    LadderResults results)
{
    /// <summary>Whether cheat buttons are visible on the game's screens.</summary>
    public static bool IsShown(Preferences preferences) => preferences.Get(GameplayCheatsContainer.IsShownKey, false);

    /// <summary>Raised when the cheat buttons are to be shown or hidden.</summary>
    public event Action<bool>? OnActiveChanged;

    public void SetActive(bool isActive) => OnActiveChanged.Raise(isActive, this);

    /// <summary>Wins a number of matches at once.</summary>
    public void AddWins(int amount) => Win(amount).Forget();

    private async Task Win(int amount)
    {
        screens.DestroyScreen(screens.TryGetScreen<SettingsScreen>());
        for (var win = 0; win < amount; win++) WinNext();
        using (states.HoldState(GameState.Debug)) await Wait.NextFrame(); // a change of the state refreshes everything that shows the player's progress
    }

    private void WinNext()
    {
        var match = ladder.ComputeTemporaryLevelInfo();
        ladder.TryFinishMatch(match, isWin: true);
        results.Win(match, healthLeft: 100, shots: 1, Placements.Undefined);
    }
}
