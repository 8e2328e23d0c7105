using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The survival event, for a player with forty wins.</summary>
internal static class SurvivalSheet
{
    public static readonly Entry[] All =
    [
        Moment("survival-lobby", 30, SurvivalFlow.Match, 0, 2),
        Moment("survival-shop", 30, SurvivalFlow.Shop, 0, 2),
        Moment("survival-table", 60, SurvivalFlow.Leaderboard, 90, 4),
        Moment("survival-finished", 121, SurvivalFlow.Leaderboard, 0, 2),
        Moment("survival-energy", 30, SurvivalFlow.Match, 0, 2,
            static services => services.Get<UiManager>().ShowUiElement<EnergyOffersScreen>(UILayer.MiddlePopup)),
        Moment("survival-lesson", 30, SurvivalFlow.Match, 0, 2, static services => services.Get<SurvivalFlow>().ShowLesson().Forget()),
        new MenuEntry("cups-survival", GameState.Ranked) { Prepare = Prepare },
    ];

    private static MenuEntry Moment(string name, double hours, int tab, int won, double seconds, Action<Scope>? then = null) => new(name, GameState.MainMenu)
    {
        Prepare = Prepare,
        Then = game =>
        {
            var services = game.Host.Services;
            var (controller, data, inventory) =
                (services.Get<SurvivalEventLifecycleController>(), services.Get<SurvivalSaveDataManager>().SaveData, services.Get<InventoryManager>());
            data.PreviousEventStartTimestamp = services.Get<TimeService>().CurrentTimeStamp - (long)(hours * 3600);
            controller.SetStarted();
            inventory.SurvivalTrophyWallet.Add(900, TransactionPayload.Cheats);
            data.NeedsShowLeaderboard = false;
            data.LastPointsWon = 0;
            if (won > 0) inventory.SurvivalTrophyWallet.Add(won, TransactionPayload.Cheats);
            inventory.SurvivalKeysWallet.Set(640);
            services.Get<SurvivalEnergyManager>().TrySpendEnergy(4);
            services.Get<SurvivalFlow>().OpenTab(tab).Forget();
            then?.Invoke(services);
        },
        Seconds = seconds,
    };

    private static void Prepare(Scope services) => LeagueSheet.Meet(services, wins: 40);
}
