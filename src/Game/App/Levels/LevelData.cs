using Farshot.Game.App.Loading;
using Farshot.Game.Core.Attributes;
using Newtonsoft.Json;

namespace Farshot.Game.App.Levels;

/// <summary>Definition of a level: scenes and opponent. The id is an attribute under the statics tag.</summary>
public sealed class LevelData : Attributable
{
    public LevelData(string id, LoadingData loadingData)
    {
        Id = id;
        LoadingData = loadingData;
        this.AddAttribute<StaticsTag>(new IdAttribute(id));
    }

    public string Id { get; }
    public LoadingData LoadingData { get; }

    /// <summary>Id in the database of opponents; without one the opponent is chosen when the match is prepared.</summary>
    public string? EnemyDataId { get; set; }

    /// <summary>The opponent's hit chance, in per cent.</summary>
    public int HitChance { get; set; } = 20;

    /// <summary>Change of the hit chance with each miss, as a share of it.</summary>
    public float MissHitChanceMultiplier { get; set; } = 0.1f;

    /// <summary>The level's values in their served format.</summary>
    public LevelDataRemoteData ExportToRemoteData() =>
        new() { EnemyDataId = EnemyDataId, HitChance = HitChance, MissHitChanceMultiplier = MissHitChanceMultiplier };

    /// <summary>Applies served values. An unknown opponent is ignored.</summary>
    public void ApplyFromRemoteData(LevelDataRemoteData data, Func<string, bool> isEnemy)
    {
        HitChance = data.HitChance ?? HitChance;
        if (data.MissHitChanceMultiplier is { } multiplier && float.IsFinite(multiplier)) MissHitChanceMultiplier = multiplier;
        if (string.IsNullOrEmpty(data.EnemyDataId)) return;
        if (isEnemy(data.EnemyDataId)) EnemyDataId = data.EnemyDataId;
        else Engine.Log.Warning($"EnemyData with ID '{data.EnemyDataId}' not found in registry");
    }
}

/// <summary>Served changes of a level; missing values stay unchanged.</summary>
public sealed record LevelDataRemoteData
{
    [JsonProperty("a")] public string? EnemyDataId { get; init; }
    [JsonProperty("b")] public int? HitChance { get; init; }
    [JsonProperty("c")] public float? MissHitChanceMultiplier { get; init; }
}
