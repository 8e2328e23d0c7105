using Farshot.Engine;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Items.Chests;

/// <summary>Save data of the player's unopened chests: the number of each type.</summary>
public sealed class NotClaimedCases(DatabaseManager database) : TypedSaveManager<Dictionary<string, int>>(database)
{
    private readonly HashSet<string> unknown = [];

    protected override string Key => "NotClaimedCases";

    public void Add(string id, int amount)
    {
        SaveData[id] = (int)Math.Min((long)Math.Max(SaveData.GetValueOrDefault(id), 0) + amount, int.MaxValue);
        Save();
    }

    /// <summary>
    /// The next chest to open; null when there is none. A chest type that is missing in the table stays saved until it is available
    /// again.
    /// </summary>
    public CaseConfig? GetNext(CasesConfig chests)
    {
        foreach (var (id, amount) in SaveData)
        {
            if (amount > 0 && chests.GetCaseConfig(id) is { } chest) return chest;
            if (amount > 0 && unknown.Add(id)) Log.Error($"No settings have the chest {id}; the player keeps {amount} of them unopened");
        }
        return null;
    }

    public void TakeOne(string id)
    {
        if (--SaveData[id] <= 0) SaveData.Remove(id);
        Save();
    }
}
