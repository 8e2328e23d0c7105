using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Served settings for the opponents' strength by the player's progress: combat power and accuracy by level, and the generation of
/// their equipment. When enabled, the stars of all equipment count.
/// </summary>
public sealed record LevelProgressionPowerConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.56.0.0";

    public override string BuiltInJsonText => """
        {
          "IsEnabled": true,
          "a": { "c": [
            { "a": 1, "b": 200, "c": 1.062, "d": 20, "e": 0.07, "h": 0.3, "i": 0.35 },
            { "a": 5, "b": 0, "c": 1.062, "d": 22, "e": 0.07, "h": 0.3, "i": 0.36 },
            { "a": 9, "b": 0, "c": 1.062, "d": 23, "e": 0.07, "h": 0.3, "i": 0.37 },
            { "a": 13, "b": 0, "c": 1.061, "d": 27, "e": 0.07, "h": 0.3, "i": 0.38 },
            { "a": 18, "b": 0, "c": 1.061, "d": 32, "e": 0.07, "h": 0.3, "i": 0.39 },
            { "a": 23, "b": 0, "c": 1.049, "d": 37, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 30, "b": 0, "c": 1.045, "d": 42, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 37, "b": 0, "c": 1.044, "d": 46, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 47, "b": 0, "c": 1.035, "d": 49, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 58, "b": 0, "c": 1.031, "d": 49, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 70, "b": 0, "c": 1.027, "d": 48, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 84, "b": 0, "c": 1.023, "d": 47, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 100, "b": 0, "c": 1.018, "d": 46, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 118, "b": 0, "c": 1.016, "d": 45, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 138, "b": 0, "c": 1.013, "d": 44, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 161, "b": 0, "c": 1.01, "d": 43, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 187, "b": 0, "c": 1.007, "d": 39, "e": 0.07, "h": 0.3, "i": 0.4 },
            { "a": 220, "b": 0, "c": 1.004, "d": 35, "e": 0.07, "h": 0.3, "i": 0.4 }
          ] },
          "b": { "c": 50, "d": 0.2 },
          "c": { "c": 60, "d": 0.166 },
          "d": {
            "a": [{ "a": 1, "b": 60, "c": 0, "e": 13300 }, { "a": 2, "b": 30, "c": 105, "e": 15500 }, { "a": 3, "b": 10, "c": 175, "e": 99999999 }],
            "b": [{ "a": 1, "b": 60, "c": 0, "e": 13300 }, { "a": 2, "b": 30, "c": 105, "e": 15500 }, { "a": 3, "b": 10, "c": 175, "e": 99999999 }],
            "c": [{ "a": 1, "b": 60, "c": 0, "e": 13300 }, { "a": 2, "b": 30, "c": 105, "e": 15500 }, { "a": 3, "b": 10, "c": 175, "e": 99999999 }],
            "d": [{ "a": 1, "b": 20 }, { "a": 0, "b": 1 }]
          }
        }
        """;

    [JsonProperty("a")] public MainProgressionConfig? MainProgression { get; init; }

    [JsonProperty("b")] public HitSettings? ServedRudiro { get; init; }
    [JsonProperty("c")] public HitSettings? ServedSurvival { get; init; }

    [JsonProperty("d")] public EquipmentGenerationConfig? EquipmentGeneration { get; init; }

    /// <summary>Power and accuracy by level. An invalid served table is replaced by the built-in one.</summary>
    [JsonIgnore]
    public LevelPowerTable PowerTable =>
        field ??= LevelPowerTable.Make(MainProgression?.Rows) ?? LevelPowerTable.Make(BuiltIn.MainProgression!.Rows)!;

    /// <summary>Settings for the opponents' equipment. The built-in ones apply when none are served; their upgrade steps also when only these are missing.</summary>
    [JsonIgnore]
    public EquipmentGenerationConfig Equipment => EquipmentGeneration switch
    {
        null => BuiltIn.EquipmentGeneration!,
        { UpgradeSteps.Count: 0 } served => served with { UpgradeSteps = BuiltIn.EquipmentGeneration!.UpgradeSteps },
        var served => served,
    };

    // Accuracy of opponents in the tourneys.
    [JsonIgnore] public HitSettings Rudiro => ServedRudiro ?? BuiltIn.ServedRudiro!;
    [JsonIgnore] public HitSettings Survival => ServedSurvival ?? BuiltIn.ServedSurvival!;

    private LevelProgressionPowerConfig BuiltIn => field ??= JsonConvert.DeserializeObject<LevelProgressionPowerConfig>(BuiltInJsonText)!;

    public sealed record MainProgressionConfig
    {
        [JsonProperty("c")] public IReadOnlyList<LevelProgressionPowerEntry?>? Rows { get; init; }
    }

    public sealed record HitSettings
    {
        [JsonProperty("c")] public int HitChance { get; init; }
        [JsonProperty("d")] public float MissHitChanceMultiplier { get; init; }
    }
}
