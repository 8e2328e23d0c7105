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

/// <summary>Wins matches on the ladder without playing them, for testers: they count and pay as played ones do.</summary>
public sealed class CheatLevelWin(
    TournamentsManager ladder,
    GameStateManager states,
    UIService screens,
    LadderResults results)
{
    /// <summary>Whether screens offer testers what players may not do: to win at once, to strike where they like.</summary>
    public static bool IsShown(Preferences preferences) => preferences.Get(GameplayCheatsContainer.IsShownKey, false);

    /// <summary>The buttons for it are to be shown, or hidden.</summary>
    public event Action<bool>? OnActiveChanged;

    public void SetActive(bool isActive) => OnActiveChanged.Raise(isActive, this);

    /// <summary>Wins that many matches at once.</summary>
    public void AddWins(int amount) => Win(amount).Forget();

    private async Task Win(int amount)
    {
        screens.DestroyScreen(screens.TryGetScreen<SettingsScreen>());
        for (var win = 0; win < amount; win++) WinNext();
        using (states.HoldState(GameState.Debug)) await Wait.NextFrame(); // whoever follows the state looks at the player again
    }

    private void WinNext()
    {
        var match = ladder.ComputeTemporaryLevelInfo();
        ladder.TryFinishMatch(match, isWin: true);
        results.Win(match, healthLeft: 100, shots: 1, Placements.Undefined);
    }
}
