using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Levels;

/// <summary>Applies the served position to the opponent's island of a level. It belongs on the island's object; the opponent's spots move with it.</summary>
public sealed class EnemyTerrainPositionController : Component
{
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private Vector3? authored;

    public required string LevelId { get; set; }

    /// <summary>Offset from the authored position.</summary>
    public Vector3 TerrainOffset { get; private set; }

    protected override void OnEnable()
    {
        var own = authored ??= Transform.Position;
        var settings = configs.Get<LevelsEnemyPositionRemoteConfig>();
        Transform.Position = settings.GetPlace(settings.GetLevelEnemyTerrainPosition(LevelId)) ?? own;
        TerrainOffset = Transform.Position - own;
    }
}
