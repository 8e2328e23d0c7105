using Farshot.Game.Features.Survival;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>What survivals cost and bring.</summary>
public sealed class SurvivalCheatsBuilder(InventoryManager inventory, SurvivalEnergyManager energy) : CheatsBuilder
{
    protected override string ContextName => "Survival";

    protected override void DrawCheatsContent(Screen screen)
    {
        screen.ButtonWithIntegerInput("Change Energy", 0, amount =>
        {
            if (amount > 0) energy.AddEnergy(amount);
            else energy.TrySpendEnergy(-Math.Max(amount, -int.MaxValue));
        });
        screen.ButtonWithIntegerInput("Change Score", 0, amount => inventory.SurvivalTrophyWallet.AddOrTake(amount));
        screen.ButtonWithIntegerInput("Change Keys", 0, amount => inventory.SurvivalKeysWallet.AddOrTake(amount));
    }
}
