using Farshot.Game.App.Loading;
using Farshot.Game.Core.Attributes;
using Newtonsoft.Json;

namespace Farshot.Game.App.Levels;

/// <summary>A level: the scenes to load, and who waits there. Its id is an attribute among its statics.</summary>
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

    /// <summary>The opponent's id among the opponents; without one, whoever prepares the match chooses.</summary>
    public string? EnemyDataId { get; set; }

    /// <summary>How often the opponent hits, in percent.</summary>
    public int HitChance { get; set => field = Math.Clamp(value, 0, 100); } = 20;

    /// <summary>How fast that grows with each miss.</summary>
    public float MissHitChanceMultiplier { get; set; } = 0.1f;

    /// <summary>The level's values as they would be served.</summary>
    public LevelDataRemoteData ExportToRemoteData() =>
        new() { EnemyDataId = EnemyDataId, HitChance = HitChance, MissHitChanceMultiplier = MissHitChanceMultiplier };

    /// <summary>Takes over served values. An opponent that nobody knows leaves the level's own.</summary>
    public void ApplyFromRemoteData(LevelDataRemoteData data, Func<string, bool> isEnemy)
    {
        HitChance = data.HitChance ?? HitChance;
        if (data.MissHitChanceMultiplier is { } multiplier && float.IsFinite(multiplier) && multiplier >= 0) MissHitChanceMultiplier = multiplier;
        if (string.IsNullOrEmpty(data.EnemyDataId)) return;
        if (isEnemy(data.EnemyDataId)) EnemyDataId = data.EnemyDataId;
        else Engine.Log.Warning($"EnemyData with ID '{data.EnemyDataId}' not found in registry");
    }
}

/// <summary>What may be served for a level; what is missing stays.</summary>
public sealed record LevelDataRemoteData
{
    [JsonProperty("a")] public string? EnemyDataId { get; init; }
    [JsonProperty("b")] public int? HitChance { get; init; }
    [JsonProperty("c")] public float? MissHitChanceMultiplier { get; init; }
}
