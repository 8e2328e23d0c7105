using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the event's leaderboard and prizes. An empty list of prizes is ignored.</summary>
public sealed record SurvivalMetaSettingsConfig
{
    private const int HighestScore = 1_000_000_000;

    public int LbBotsCount { get; init => field = RangeValidation.Within(value, 3, 119, field); } = 29;

    /// <summary>Final scores of the best and the last rival, with a random offset in each round.</summary>
    public int LbMaxBotScore { get; init => field = RangeValidation.Within(value, 0, HighestScore, field); } = 2750;
    public int LbMinBotScore { get; init => field = RangeValidation.Within(value, 0, HighestScore, field); } = 300;
    public float LbBotScorePercentOffset { get; init => field = RangeValidation.Within(value, 0, 1, field); } = 0.05f;

    /// <summary>Range of the rivals' scores at the start.</summary>
    public int LbMinBotStartingScore { get; init => field = RangeValidation.Within(value, 0, HighestScore, field); } = 25;
    public int LbMaxBotStartingScore { get; init => field = RangeValidation.Within(value, 0, HighestScore, field); } = 150;

    /// <summary>Keys at the end for the first three places, and for those up to the tenth.</summary>
    public IReadOnlyList<int> LbResultKeysPrizes { get; init => field = value is [_, ..] ? value : field; } = [5000, 3500, 2500, 1500];

    /// <summary>Keys and trophies for the places of one match.</summary>
    public IReadOnlyList<int> MatchResultKeyPrizes { get; init => field = value is [_, ..] ? value : field; } = [30, 20, 12];
    public IReadOnlyList<int> MatchResultPointsPrizes { get; init => field = value is [_, ..] ? value : field; } = [25, 15, 8];
}

public sealed class SurvivalMetaSettingsConfigStorage : RemoteConfigsStorage<SurvivalMetaSettingsConfig>
{
    protected override string FallbackConfig => "{}";
}
