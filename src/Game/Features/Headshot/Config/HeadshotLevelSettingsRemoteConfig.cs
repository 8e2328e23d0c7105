using Farshot.Game.Config.Remote;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Features.Headshot.Config;

/// <summary>Served table of the tower's target score and prize pool by the player's wins.</summary>
public sealed class HeadshotLevelSettingsRemoteConfig : RemoteConfigsStorage<HeadshotLevelSettingsRemoteConfig.Table>
{
    private const string BuiltIn = """
        {
          "HeadshotLevelCorrelations": [
            { "FromLevel": 0, "PrizePool": "{clc}*65", "EventTarget": 24000 },
            { "FromLevel": 51, "PrizePool": "{clc}*85", "EventTarget": 120000 },
            { "FromLevel": 101, "PrizePool": "{clc}*100", "EventTarget": 360000 },
            { "FromLevel": 151, "PrizePool": "{clc}*115", "EventTarget": 1000000 },
            { "FromLevel": 201, "PrizePool": "{clc}*125", "EventTarget": 2600000 },
            { "FromLevel": 251, "PrizePool": "{clc}*135", "EventTarget": 6700000 },
            { "FromLevel": 301, "PrizePool": "{clc}*142", "EventTarget": 17600000 },
            { "FromLevel": 351, "PrizePool": "{clc}*150", "EventTarget": 45800000 },
            { "FromLevel": 401, "PrizePool": "{clc}*157", "EventTarget": 118800000 },
            { "FromLevel": 451, "PrizePool": "{clc}*165", "EventTarget": 308900000 }
          ]
        }
        """;

    [JsonProperty("SettingsVariation1")] public override JToken? ConfigId0 { get; init; } = BuiltIn;
    [JsonProperty("SettingsVariation2")] public override JToken? ConfigId1 { get; init; } = BuiltIn;
    [JsonProperty("SettingsVariation3")] public override JToken? ConfigId2 { get; init; }

    protected override string FallbackConfig => BuiltIn;

    protected override string DescribeFailure(int index, string detail, Exception? error) =>
        $"Variation [{index}] of config [{GetType().Name}] couldn't be parsed. Using fallback config{(error is null ? "" : $". {error.Message}")}";

    public sealed record Table
    {
        public IReadOnlyList<HeadshotLevelCorrelation> HeadshotLevelCorrelations { get; init; } = [];
    }
}

/// <summary>Row of the table.</summary>
public sealed record HeadshotLevelCorrelation
{
    public const int LeastTarget = 300; // lower targets leave no room for rivals on a rank
    public const int HighestTarget = 1_000_000_000;

    /// <summary>Number of wins from which the row is used.</summary>
    public int FromLevel { get; init; }

    /// <summary>A formula.</summary>
    public string PrizePool { get; init; } = "15000";

    /// <summary>Score at the top of the tower.</summary>
    public int EventTarget { get; init => field = RangeValidation.Within(value, LeastTarget, HighestTarget, field); } = 1800;
}
