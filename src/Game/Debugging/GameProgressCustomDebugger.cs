using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Menu.Header;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Debugging;

/// <summary>Changes how far the player has come, and shows or hides the testers' buttons all over the game.</summary>
public sealed class GameProgressCustomDebugger(
    Preferences preferences, CheatLevelWin wins, InventoryManager inventory, LeaguesExperienceManager leagues, LeagueSaveDataManager league, TutorialManager lessons) : CustomDebugger
{
    private string levelError = "";
    private string amountError = "";

    public override string GetTitle() => "Game Progress";
    public override int GetOrderIndex() => DebuggerOrdering.GameProgressCustom;

    public override void SetupScreen(Screen screen)
    {
        screen.OpenFoldout("InGame cheats");
        screen.Toggle("Show in game cheat buttons", CheatLevelWin.IsShown(preferences), isOn =>
        {
            preferences.Set(GameplayCheatsContainer.IsShownKey, isOn);
            wins.SetActive(isOn);
        });
        screen.ButtonWithInput("Complete levels", "Amount", Win, static () => "1");
        screen.Label("", () => levelError, isWarning: true);

        screen.OpenFoldout("Lessons");
        screen.Button("Pass all", lessons.CompleteAll);
        screen.Button("Tell anew from the next start on", lessons.ClearState);

        screen.OpenFoldout("Currency");
        screen.ButtonWithInput("Update gems amount", "New amount", text => SetBalance(inventory.GemsWallet, text), () => Show(inventory.GemsWallet));
        screen.ButtonWithInput("Update money amount", "New amount", text => SetBalance(inventory.MoneyWallet, text), () => Show(inventory.MoneyWallet));
        screen.Label("", () => amountError, isWarning: true);
        screen.ButtonWithInput("Add league points", "Points count", AddLeaguePoints, static () => "0");
        screen.Button("Add league points to next", () => leagues.AddExp(leagues.GetFullLeagueExperience(league.SaveData.LeagueIndex) - leagues.Exp, TransactionPayload.Cheats));
        screen.CloseFoldout();

        void Win(string text)
        {
            var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            levelError = isNumber ? "" : "The new level should be an integer";
            if (isNumber) wins.AddWins(amount);
            screen.RefreshWidgets();
        }

        void AddLeaguePoints(string text)
        {
            var isNumber = long.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            amountError = isNumber ? "" : "The new amount should be a number";
            if (isNumber) leagues.AddExp(amount, TransactionPayload.Cheats);
            screen.RefreshWidgets();
        }

        void SetBalance(Wallet wallet, string text)
        {
            var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            amountError = isNumber ? "" : "The new amount should be an integer";
            if (isNumber) wallet.Set(amount);
            screen.RefreshWidgets();
        }
    }

    private static string Show(Wallet wallet) => wallet.Balance.ToString(CultureInfo.InvariantCulture);
}
