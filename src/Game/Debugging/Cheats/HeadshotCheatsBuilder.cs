using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for the headshot tower: its points, its pool and its end.</summary>
public sealed class HeadshotCheatsBuilder(
    HeadshotV2LifecycleController controller, HeadshotScoreManager scores, HeadshotSaveDataManager save, HeadshotConfigsProvider configs,
    LevelStateManager match, InventoryManager inventory, TimeService time, FormulaCalculator formulas, IGameplayManager games, DebuggerCanvas panel)
        : CheatsBuilder
{
    protected override string ContextName => "Headshot";

    protected override void DrawCheatsContent(Screen screen)
    {
        NumberButton(screen, "Change Headshots", amount => inventory.HeadshotScoreWallet.AddOrTake(amount));
        NumberButton(screen, "Change Headshots In-Game", amount =>
        {
            inventory.HeadshotScoreWallet.AddOrTake(amount);
            match.PlayerLevelState?.LevelHeadshotDamage += amount;
        });
        screen.Label($"Prize pool: {save.SaveData.PrizePool}");
        screen.Label("ALL time is UTC!");
        screen.Label($"Start time: {Show(save.SaveData.PreviousEventStartTimestamp)}");
        screen.Label($"End time: {Show(save.SaveData.PreviousEventStartTimestamp == 0 ? 0 : scores.End)}");
        if (time.CurrentTimeStamp < scores.End) screen.Button("End now (needs level/app reload)", () => ChangeAndClose(End));
        else screen.Button("Speedup MM", () => ChangeAndClose(controller.ExecuteSpeedup));
        var won = games.GlobalGamesWon;
        if (configs.FindCorrelation(won) is { } row)
            screen.Label($"Pool simulation for {won} games won: {row.PrizePool} => {(int)formulas.GetValue(row.PrizePool)}");

        void ChangeAndClose(Action change)
        {
            change();
            panel.TryClose();
        }
    }

    /// <summary>Sets the end to one second ago.</summary>
    private void End()
    {
        save.SaveData.PreviousEventStartTimestamp -= scores.End - time.CurrentTimeStamp + 1;
        save.Save();
        controller.CheckState();
    }

    private static string Show(long timestamp) => timestamp == 0 ? "none yet" : $"{DateTimeOffset.FromUnixTimeSeconds(timestamp).UtcDateTime}";
}
