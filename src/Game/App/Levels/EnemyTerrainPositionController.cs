using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Levels;

/// <summary>Puts the opponent's land of a level where the settings want it. Stands on that land; his spots go along.</summary>
public sealed class EnemyTerrainPositionController : Component
{
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private Vector3? authored;

    public required string LevelId { get; set; }

    /// <summary>How far it lies from where the level has it.</summary>
    public Vector3 TerrainOffset { get; private set; }

    protected override void OnEnable()
    {
        var own = authored ??= Transform.Position;
        var settings = configs.Get<LevelsEnemyPositionRemoteConfig>();
        Transform.Position = settings.GetPlace(settings.GetLevelEnemyTerrainPosition(LevelId)) ?? own;
        TerrainOffset = Transform.Position - own;
    }
}
