using System.Globalization;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for all balances and counters of the player.</summary>
public sealed class CurrencyCheats(InventoryManager inventory, LeaguesExperienceManager leagues, LeagueSaveDataManager league,
    ActionTournamentScoringModel tournament)
{
    private string newAmountError = "";

    public void Draw(Screen screen)
    {
        screen.OpenFoldout("Currency");
        screen.ButtonWithInput("Update gems amount", "New amount", text => Set(inventory.GemsWallet, text), () => $"{inventory.GemsWallet.Balance}");
        screen.ButtonWithInput("Update money amount", "New amount", text => Set(inventory.MoneyWallet, text), () => $"{inventory.MoneyWallet.Balance}");
        screen.Label("", () => newAmountError, isWarning: true);
        screen.ButtonWithInput("Add league points", "Points count", AddLeaguePoints, static () => "0");
        screen.Button("Add league points to next",
            () => inventory.LeaguesPointsWallet.AddOrTake(leagues.GetFullLeagueExperience(league.SaveData.LeagueIndex) - leagues.Exp));

        screen.ButtonWithInput("Add AT points", "Points count", AddTournamentPoints, static () => "0");

        void Set(Wallet wallet, string text)
        {
            var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            newAmountError = isNumber ? "" : "The new amount should be an integer";
            if (isNumber) wallet.Set(amount);
            screen.RefreshWidgets();
        }

        void AddTournamentPoints(string text)
        {
            var isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            newAmountError = isNumber ? "" : "The new amount should be an integer";
            if (isNumber) tournament.AddPoints(amount);
            screen.RefreshWidgets();
        }

        void AddLeaguePoints(string text)
        {
            var isNumber = long.TryParse(text, CultureInfo.InvariantCulture, out var amount);
            newAmountError = isNumber ? "" : "The new amount should be a number";
            if (isNumber) inventory.LeaguesPointsWallet.AddOrTake(amount);
            screen.RefreshWidgets();
        }
    }
}
