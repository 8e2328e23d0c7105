using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Flow;

/// <summary>A duel of the ladder: what joins the arena to make it one.</summary>
public sealed class MatchTemplate(FighterTemplates fighters, CameraRig cameras)
{
    public async Task<SceneObject> Build(CancellationToken cancel)
    {
        var player = await fighters.BuildPlayer();
        var enemy = await fighters.BuildEnemy();
        cancel.ThrowIfCancellationRequested();
        player.Object.Children.Add(SpaceBefore(CameraTrigger.BeforePlayer));
        enemy.Object.Children.Add(SpaceBefore(CameraTrigger.BeforeEnemy));
        OneHitObstaclesController obstacles = new();
        return new("Match")
        {
            Components = { obstacles, new MatchGameplayExecutor { Player = player, Enemy = enemy, Obstacles = obstacles } },
            Children = { player.Object, enemy.Object, cameras.Build(player, enemy), ImpactTemplates.BuildSpawner() },
        };
    }

    /// <summary>A thin curtain, so wide and high that no shot passes beside it.</summary>
    private static SceneObject SpaceBefore(string name) => new(name)
    {
        Transform = { Position = new(0, 10, 7) },
        Components = { new Trigger(), new BoxShape { Size = new Vector3(60, 60, 0.5f) }, new CameraTrigger { Name = name } },
    };
}
