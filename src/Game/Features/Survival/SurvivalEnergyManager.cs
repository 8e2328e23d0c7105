using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.Survival;

/// <summary>Energy balance for matches, with regeneration over time.</summary>
public sealed class SurvivalEnergyManager(SurvivalConfigsProvider configs, InventoryManager inventory, SurvivalSaveDataManager save, TimeService time)
{
    public int Energy
    {
        get => (int)inventory.SurvivalEnergyWallet.Balance;
        private set => inventory.SurvivalEnergyWallet.Set(value);
    }

    public int Max => configs.Energy.Max;
    public int EntryCost => configs.Energy.EntryCost;

    /// <summary>Time until the next energy; null when the limit is reached.</summary>
    public TimeSpan? TimeToNext => Energy < Max ? TimeSpan.FromSeconds(Math.Max(0, Next - time.CurrentTimeStamp)) : null;

    private long Next
    {
        get => save.SaveData.NextEnergyRegenTimestamp;
        set
        {
            if (value == Next) return;
            save.SaveData.NextEnergyRegenTimestamp = value;
            save.Save();
        }
    }

    public bool TrySpendEnergy(int amount)
    {
        UpdateEnergy();
        if (Energy < amount) return false;
        if (Next == 0 && Energy - amount < Max) Next = time.CurrentTimeStamp + configs.Energy.RegenDelay;
        Energy -= amount;
        return true;
    }

    public void AddEnergy(int amount)
    {
        Energy += amount;
        UpdateEnergy();
    }

    public void FillUp() => AddEnergy(Math.Max(0, Max - Energy));

    /// <summary>Adds the energy regenerated since the last update, however long ago that was.</summary>
    public void UpdateEnergy()
    {
        if (Energy >= Max)
        {
            Next = 0;
            return;
        }
        var (now, settings) = (time.CurrentTimeStamp, configs.Energy);
        var next = Math.Min(Next, now + settings.RegenDelay); // in case the clock was set back
        var steps = next > now ? 0 : Math.Min(Max, (now - next) / settings.RegenDelay + 1);
        if (steps > 0) Energy = (int)Math.Min(Max, Energy + steps * settings.RegenAmount);
        Next = Energy < Max ? next + steps * settings.RegenDelay : 0;
    }
}
