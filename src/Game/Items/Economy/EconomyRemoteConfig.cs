using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Economy;

/// <summary>How much money matches are worth.</summary>
public sealed class EconomyRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => """
        {
          "D": true, "E": 0.4, "F": 0, "G": true, "H": 2, "I": true, "J": 2, "S": 0.6666,
          "B": [
            { "A": 0, "B": 5, "C": 234, "D": 2.02 },
            { "A": 6, "B": 15, "C": 236, "D": 1.908 },
            { "A": 16, "B": 25, "C": 353, "D": 1.574 },
            { "A": 26, "B": 40, "C": 362, "D": 1.556 },
            { "A": 41, "B": 60, "C": 478, "D": 1.437 },
            { "A": 61, "B": 100, "C": 563, "D": 1.372 },
            { "A": 101, "B": 200, "C": 768, "D": 1.275 },
            { "A": 201, "B": 99999999, "C": 1108, "D": 1.18 }
          ]
        }
        """;

    /// <summary>The first that holds a level counts; the first of all for a level that none holds.</summary>
    [JsonProperty("B")] public IReadOnlyList<LevelIncomeFrequency> LevelIncomeFrequencies { get; set; } = [];

    [JsonProperty("D")] public bool GiveSoftCurrencyOnLose { get; set; }

    /// <summary>The share of a win that a defeat pays.</summary>
    [JsonProperty("E")] public float LoseSoftCurrencyMultiplier { get; set; }

    /// <summary>By which share wins pay more or less, by chance.</summary>
    [JsonProperty("F")] public float LevelMoneyRewardSpread { get; set; }

    // What the screens after a match offer on top, for a look at an advertisement.
    [JsonProperty("G")] public bool ShowMultiplierOnLose { get; set; }
    [JsonProperty("H")] public float LoseMoneyMultiplier { get; set; }
    [JsonProperty("I")] public bool ShowMultiplierOnWin { get; set; }
    [JsonProperty("J")] public float WinMoneyMultiplier { get; set; }

    /// <summary>Scales all money of matches.</summary>
    [JsonProperty("S")] public float PostActionScale { get; set; } = 1;
}
