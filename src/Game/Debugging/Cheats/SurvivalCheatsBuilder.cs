using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for survival: start and end of a round, and the costs and rewards of its matches.</summary>
public sealed class SurvivalCheatsBuilder(
    InventoryManager inventory, SurvivalEnergyManager energy, SurvivalEventLifecycleController controller, SurvivalSaveDataManager save,
    SurvivalScoreManager scores, TimeService time, DebuggerCanvas panel) : CheatsBuilder
{
    protected override string ContextName => "Survival";

    protected override void DrawCheatsContent(Screen screen)
    {
        screen.Label("State:", () => $"{controller.State}, {controller.TimeLeft:c}");
        if (save.SaveData.HasStarted) screen.Button("End now", () => Move(time.CurrentTimeStamp - 1 - scores.End));
        else if (save.SaveData.PreviousEventStartTimestamp > 0)
            screen.Button("Start now", () => Move(time.CurrentTimeStamp - save.SaveData.PreviousEventStartTimestamp));
        NumberButton(screen, "Change Energy", amount =>
        {
            if (amount > 0) energy.AddEnergy(amount);
            else energy.TrySpendEnergy(-Math.Max(amount, -int.MaxValue));
        });
        NumberButton(screen, "Change Score", amount => inventory.SurvivalTrophyWallet.AddOrTake(amount));
        NumberButton(screen, "Change Keys", amount => inventory.SurvivalKeysWallet.AddOrTake(amount));

        void Move(long seconds)
        {
            save.SaveData.PreviousEventStartTimestamp += seconds;
            controller.CheckState();
            panel.TryClose();
        }
    }
}
