using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Items.Chests;

/// <summary>The chests that belong to the player and are still closed: how many of each.</summary>
public sealed class NotClaimedCases(DatabaseManager database) : TypedSaveManager<Dictionary<string, int>>(database)
{
    protected override string Key => "NotClaimedCases";

    public void Add(string id, int amount)
    {
        SaveData[id] = (int)Math.Min((long)Math.Max(SaveData.GetValueOrDefault(id), 0) + amount, int.MaxValue);
        Save();
    }

    /// <summary>The next chest to open; null when there is none.</summary>
    public CaseConfig? GetNext(CasesConfig chests)
    {
        foreach (var (id, amount) in SaveData.ToArray())
        {
            if (amount > 0 && chests.GetCaseConfig(id) is { } chest) return chest;
            if (amount > 0) Log.Error($"Nobody knows the chest {id}: {amount} of them are lost");
            SaveData.Remove(id);
            Save();
        }
        return null;
    }

    public void TakeOne(string id)
    {
        if (--SaveData[id] <= 0) SaveData.Remove(id);
        Save();
    }
}
