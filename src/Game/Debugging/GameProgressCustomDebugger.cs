/*
 * Gathers the cheats for progress, lessons, ads and win rate, and lets the injected cheat helpers
 * draw their own sections on the same screen. Most buttons call a service directly. Completing
 * levels goes through the local function Win, which checks the input and reports errors through
 * newLevelError.
 */
using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Ads;
using Farshot.Game.Core.Saving;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Header;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the player's progress; also shows or hides the cheat buttons on the game's screens.</summary>
public sealed class GameProgressCustomDebugger(
    Preferences preferences, DatabaseManager database, Lifecycle lifecycle, CheatLevelWin wins, GameplayManager games, TutorialManager lessons,
    InterstitialPacing advertisements, CurrencyCheats currencies, OfferCheats offers, LogCheats logs, CasesCheatsBuilder chests, HabitCheats habits)
    : CustomDebugger
{
    /// <summary>
    /// Written by Win and read by the warning label on each refresh; empty means no error.
    /// </summary>
    private string newLevelError = "";

    public override string GetTitle() => "Game Progress";
    public override int GetOrderIndex() => DebuggerOrdering.GameProgressCustom;

    public override void SetupScreen(Screen screen)
    {
        screen.OpenFoldout("InGame cheats");
        screen.Button("Delete all Data", DeleteAll);
        screen.Toggle("Show in game cheat buttons", CheatLevelWin.IsShown(preferences), isOn =>
        {
            // Switches the buttons at once; the preference below keeps the choice for later runs,
            // and DebuggerCanvas.Start removes it for players without access.
            wins.SetActive(isOn);
            preferences.Set(GameplayCheatsContainer.IsShownKey, isOn);
        });
        screen.ButtonWithInput("Complete levels", "Amount", Win, static () => "1");
        screen.Button("Clear Tutorial State", lessons.ClearState);
        screen.Button("Pass all lessons", lessons.CompleteAll);
        screen.Button("Reset Ad Cooldowns", advertisements.ResetInterstitialCooldown);
        screen.Label("", () => newLevelError, isWarning: true);

        currencies.Draw(screen);
        offers.Draw(screen);
        logs.Draw(screen);

        screen.OpenFoldout("Forced parameters");
        // Input that is no whole number is ignored. The field takes percent while WinRate is a
        // fraction, so 0.25 is offered as 25.
        screen.ButtonWithInput("Force Win rate", "From 0 to 100", text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var rate)) games.SetWinRate(rate);
        }, () => $"{games.WinRate * 100}");
        screen.CloseFoldout();

        chests.DrawCheats(screen);
        habits.Draw(screen);
        // Comes last, when all sections have been added.
        screen.ScrollToEnd().Forget();

        // "3" adds three wins and clears the message; "abc" or "2.5" adds none and sets it. The
        // refresh makes the label show the result.
        void Win(string text)
        {
            var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            newLevelError = isNumber ? "" : "The new level should be an integer";
            if (isNumber) wins.AddWins(amount);
            screen.RefreshWidgets();
        }
    }

    /// <summary>
    /// Deletes the saves before leaving, so that the deletion does not depend on code that runs
    /// after the leave.
    /// </summary>
    private void DeleteAll()
    {
        database.DeleteAllGameSaves();
        lifecycle.Leave();
    }
}
