using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.App.Levels;

/// <summary>Served positions for the opponents of single levels, and for their islands.</summary>
public sealed record LevelsEnemyPositionRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.0.0.1";

    /// <summary>Enables the positions; the config's general switch has no effect.</summary>
    [JsonProperty("B")] public bool IsEnable { get; init; }

    [JsonProperty("A")]
    public IReadOnlyList<LevelEnemyPositionInfo> LevelEnemyPositionInfos { get; init => field = value ?? []; } =
        [new() { LevelId = "Level_1" }];

    /// <summary>Position of a level's opponent; zero without an entry.</summary>
    public Vector3 GetLevelEnemyPosition(string levelId) =>
        Find(levelId) is { } info ? new(info.EnemyPositionX, info.EnemyPositionY, info.EnemyPositionZ) : Vector3.Zero;

    /// <summary>Position of the opponent's island in a level; zero without an entry.</summary>
    public Vector3 GetLevelEnemyTerrainPosition(string levelId) =>
        Find(levelId) is { } info ? new(info.EnemyTerrainPositionX, info.EnemyTerrainPositionY, info.EnemyTerrainPositionZ) : Vector3.Zero;

    /// <summary>The position if it is set and enabled; otherwise null.</summary>
    public Vector3? GetPlace(Vector3 place) => IsEnable && place.LengthSquared() >= 1e-10f ? place : null;

    /// <summary>Applies the served position to a level's opponent, if there is one.</summary>
    public void Place(Transform enemy, string levelId) => enemy.Position = GetPlace(GetLevelEnemyPosition(levelId)) ?? enemy.Position;

    private LevelEnemyPositionInfo? Find(string levelId) => LevelEnemyPositionInfos.FirstOrDefault(info => info?.LevelId == levelId);

    public sealed record LevelEnemyPositionInfo
    {
        [JsonProperty("A")] public string LevelId { get; init; } = "";
        [JsonProperty("B")] public float EnemyPositionX { get; init; }
        [JsonProperty("C")] public float EnemyPositionY { get; init; }
        [JsonProperty("D")] public float EnemyPositionZ { get; init; }
        [JsonProperty("E")] public float EnemyTerrainPositionX { get; init; }
        [JsonProperty("F")] public float EnemyTerrainPositionY { get; init; }
        [JsonProperty("G")] public float EnemyTerrainPositionZ { get; init; }
    }
}
