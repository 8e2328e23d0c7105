using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the event's leaderboard and prizes.</summary>
public sealed record SurvivalMetaSettingsConfig
{
    public int LbBotsCount { get; init => field = RangeValidation.Within(value, 3, 119, field); } = 29;

    /// <summary>Final scores of the best and the last rival, with a random offset in each round.</summary>
    public int LbMaxBotScore { get; init => field = RangeValidation.Within(value, 1, 1_000_000_000, field); } = 2750;
    public int LbMinBotScore { get; init => field = RangeValidation.Within(value, 1, 1_000_000_000, field); } = 300;
    public float LbBotScorePercentOffset { get; init => field = RangeValidation.Within(value, 0, 0.5f, field); } = 0.05f;

    /// <summary>Range of the rivals' scores at the start.</summary>
    public int LbMinBotStartingScore { get; init => field = RangeValidation.Within(value, 0, 1_000_000, field); } = 25;
    public int LbMaxBotStartingScore { get; init => field = RangeValidation.Within(value, 0, 1_000_000, field); } = 150;

    /// <summary>Keys at the end for the first three places, and for those up to the tenth.</summary>
    public IReadOnlyList<int> LbResultKeysPrizes { get; init; } = [5000, 3500, 2500, 1500];

    /// <summary>Keys and trophies for the places of one match.</summary>
    public IReadOnlyList<int> MatchResultKeyPrizes { get; init; } = [30, 20, 12];
    public IReadOnlyList<int> MatchResultPointsPrizes { get; init; } = [25, 15, 8];
}

public sealed class SurvivalMetaSettingsConfigStorage : RemoteConfigsStorage<SurvivalMetaSettingsConfig>
{
    protected override string FallbackConfig => "{}";
}
