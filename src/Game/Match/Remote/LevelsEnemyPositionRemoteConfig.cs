using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Remote;

/// <summary>Puts the opponents of single levels somewhere else.</summary>
public sealed class LevelsEnemyPositionRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.0.0.1";

    /// <summary>Whether the positions count; the item's own switch does not matter.</summary>
    [JsonProperty("B")] public bool IsEnable { get; set; }

    [JsonProperty("A")] public IReadOnlyList<LevelEnemyPositionInfo> LevelEnemyPositionInfos { get; set => field = value ?? []; } = [];

    /// <summary>Where a level's opponent stands; zero when nothing is said about it.</summary>
    public Vector3 GetLevelEnemyPosition(string levelId) =>
        LevelEnemyPositionInfos.FirstOrDefault(info => info.LevelId == levelId) is { } info ? new(info.X, info.Y, info.Z) : Vector3.Zero;

    /// <summary>Puts a level's opponent there, if the settings have a place for him.</summary>
    public void Place(Transform enemy, string levelId)
    {
        var place = IsEnable ? GetLevelEnemyPosition(levelId) : Vector3.Zero;
        if (place.LengthSquared() >= 1e-10f) enemy.Position = place;
    }

    public sealed record LevelEnemyPositionInfo
    {
        [JsonProperty("A")] public string LevelId { get; init; } = "";
        [JsonProperty("B")] public float X { get; init; }
        [JsonProperty("C")] public float Y { get; init; }
        [JsonProperty("D")] public float Z { get; init; }
    }
}
