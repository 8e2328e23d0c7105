using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>How strong opponents are from one level on, up to the next row.</summary>
public sealed record LevelProgressionPowerEntry
{
    [JsonProperty("a")] public int LevelId { get; init; }

    /// <summary>The combat power at this level; 0 goes on from the row before.</summary>
    [JsonProperty("b")] public int BasePower { get; init; }

    /// <summary>By which factor the power grows with each level.</summary>
    [JsonProperty("c")] public decimal PowerMultiplier { get; init => field = value > 0 ? value : 1; } = 1;

    /// <summary>In per cent.</summary>
    [JsonProperty("d")] public int HitChance { get; init => field = Math.Clamp(value, 0, 100); }

    /// <summary>By which share of the hit chance it grows with each miss.</summary>
    [JsonProperty("e")] public float MissHitChanceMultiplier { get; init; }

    // Between these shares of the power lies that of the weapon, and that of the uniform. The glasses have the rest.
    [JsonProperty("h")] public float MinPowerRandom { get; init; } = 0.25f;
    [JsonProperty("i")] public float MaxPowerRandom { get; init; } = 0.4f;
}
