using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Served settings of the costume store: prices of the parts, and the exchange rate of points for shards.</summary>
public sealed record ActionTournamentStoreConfig
{
    public IReadOnlyList<StoreCostumeConfig> Costumes { get; init; } = [];
    public PointsExchangeConfig PointsExchange { get; init; } = new();

    /// <summary>Null for a costume without prices.</summary>
    public StoreCostumeConfig? GetCostume(CostumeName costumeName)
    {
        if (Costumes.FirstOrDefault(costume => costume.CostumeName == $"{costumeName}") is { } found) return found;
        Log.Error($"There is no config for costume : {costumeName}");
        return null;
    }
}

[JsonObject(ItemRequired = Required.Always)]
public sealed record StoreCostumeConfig(string CostumeName, IReadOnlyList<StoreCostumeItemConfig> CostumeItems);

/// <param name="UnlockPrice">Number of shards that unlock the part and give its first card.</param>
/// <param name="BuyPrice">Price of each further card, in shards.</param>
[JsonObject(ItemRequired = Required.Always)]
public sealed record StoreCostumeItemConfig(string ItemName, int UnlockPrice, int BuyPrice);

/// <param name="PointsAmount">Points for one exchange; below 1, points are not exchanged.</param>
/// <param name="CurrencyAmount">Shards for one exchange.</param>
/// <param name="MaxUnlockAmount">Most shards that a single tap spends on a locked part.</param>
public sealed record PointsExchangeConfig(int PointsAmount = 0, int CurrencyAmount = 0, int MaxUnlockAmount = 0);
