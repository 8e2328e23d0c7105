using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Row of <see cref="LevelPowerTable"/>: strength of the opponents from one level up to the next row.</summary>
public sealed record LevelProgressionPowerEntry
{
    [JsonProperty("a")] public int LevelId { get; init; }

    /// <summary>Combat power at this level; 0 continues the previous row.</summary>
    [JsonProperty("b")] public int BasePower { get; init; }

    /// <summary>Growth factor of the power for each level.</summary>
    [JsonProperty("c")] public decimal PowerMultiplier { get; init => field = value > 0 ? value : 1; } = 1;

    /// <summary>In per cent.</summary>
    [JsonProperty("d")] public int HitChance { get; init => field = Math.Clamp(value, 0, 100); }

    /// <summary>Change of the hit chance with each miss, as a share of it.</summary>
    [JsonProperty("e")] public float MissHitChanceMultiplier { get; init; }

    // Range of the weapon's share of the power, and of the uniform's. The glasses get the rest.
    [JsonProperty("h")] public float MinPowerRandom { get; init; } = 0.25f;
    [JsonProperty("i")] public float MaxPowerRandom { get; init; } = 0.4f;
}
