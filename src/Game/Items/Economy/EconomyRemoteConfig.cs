using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Economy;

/// <summary>Served settings of the money for matches.</summary>
public sealed record EconomyRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => """{ "D": true, "E": 0.4, "F": 0, "G": true, "H": 2, "I": true, "J": 2, "S": 0.6666 }""";

    /// <summary>
    /// Income by level range. The first range that contains a level counts, and the first of all for a level outside every range.
    /// Never empty, since all income depends on it.
    /// </summary>
    [JsonProperty("B")]
    public IReadOnlyList<LevelIncomeFrequency> LevelIncomeFrequencies { get; init => field = value.Count > 0 ? value : field; } =
    [
        new() { MinLevel = 0, MaxLevel = 5, StartLevelReward = 234, IncreaseBaseMultiplier = 2.02f },
        new() { MinLevel = 6, MaxLevel = 15, StartLevelReward = 236, IncreaseBaseMultiplier = 1.908f },
        new() { MinLevel = 16, MaxLevel = 25, StartLevelReward = 353, IncreaseBaseMultiplier = 1.574f },
        new() { MinLevel = 26, MaxLevel = 40, StartLevelReward = 362, IncreaseBaseMultiplier = 1.556f },
        new() { MinLevel = 41, MaxLevel = 60, StartLevelReward = 478, IncreaseBaseMultiplier = 1.437f },
        new() { MinLevel = 61, MaxLevel = 100, StartLevelReward = 563, IncreaseBaseMultiplier = 1.372f },
        new() { MinLevel = 101, MaxLevel = 200, StartLevelReward = 768, IncreaseBaseMultiplier = 1.275f },
        new() { MinLevel = 201, MaxLevel = 99_999_999, StartLevelReward = 1108, IncreaseBaseMultiplier = 1.18f },
    ];

    [JsonProperty("D")] public bool GiveSoftCurrencyOnLose { get; init; }

    /// <summary>The money for a defeat, as a share of the money for a win.</summary>
    [JsonProperty("E")] public float LoseSoftCurrencyMultiplier { get; init; }

    /// <summary>Largest random deviation of the money for a win, as a share.</summary>
    [JsonProperty("F")] public float LevelMoneyRewardSpread { get; init; }

    // Additional money that the screens after a match offer for a rewarded video.
    [JsonProperty("G")] public bool ShowMultiplierOnLose { get; init; }
    [JsonProperty("H")] public float LoseMoneyMultiplier { get; init; }
    [JsonProperty("I")] public bool ShowMultiplierOnWin { get; init; }
    [JsonProperty("J")] public float WinMoneyMultiplier { get; init; }

    /// <summary>Multiplier of all money for matches.</summary>
    [JsonProperty("S")] public float PostActionScale { get; init; } = 1;
}
