using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>What the parts of the costumes cost, and how points become the shards that pay for them.</summary>
public sealed class ActionTournamentStoreConfig
{
    public IReadOnlyList<StoreCostumeConfig> Costumes { get; set; } = [];
    public PointsExchangeConfig PointsExchange { get; set; } = new();

    /// <summary>Null for a costume that has no prices.</summary>
    public StoreCostumeConfig? GetCostume(CostumeName costumeName)
    {
        if (Costumes.FirstOrDefault(costume => costume.CostumeName == $"{costumeName}") is { } found) return found;
        Log.Error($"There is no config for costume : {costumeName}");
        return null;
    }
}

[JsonObject(ItemRequired = Required.Always)]
public sealed record StoreCostumeConfig(string CostumeName, IReadOnlyList<StoreCostumeItemConfig> CostumeItems);

/// <param name="UnlockPrice">The shards that open it, and bring its first card.</param>
/// <param name="BuyPrice">The shards for each further card.</param>
[JsonObject(ItemRequired = Required.Always)]
public sealed record StoreCostumeItemConfig(string ItemName, int UnlockPrice, int BuyPrice);

/// <param name="PointsAmount">The points that make a shard; below 1, there are no shards for points.</param>
/// <param name="CurrencyAmount">How many shards so many points make.</param>
/// <param name="MaxUnlockAmount">The most that a single tap puts into a part that is not open yet.</param>
public sealed record PointsExchangeConfig(int PointsAmount = 0, int CurrencyAmount = 0, int MaxUnlockAmount = 0);
