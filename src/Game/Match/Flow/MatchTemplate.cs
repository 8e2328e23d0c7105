using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Flow;

/// <summary>Builds what joins an arena to make a duel of it: fighters, cameras, and what plays the match.</summary>
public sealed class MatchTemplate(FighterTemplates fighters, CameraRig cameras)
{
    /// <summary>A duel of the ladder.</summary>
    public Task<SceneObject> Build(CancellationToken cancel) =>
        Build("Match", static duel => new MatchGameplayExecutor { Player = duel.Player, Enemy = duel.Enemy, Obstacles = duel.Obstacles }, cancel);

    /// <summary>Another kind of duel.</summary>
    /// <param name="controller">Makes what plays it.</param>
    public async Task<SceneObject> Build(string name, Func<Duel, RunningMatch> controller, CancellationToken cancel)
    {
        Duel duel = new(await fighters.BuildPlayer(), await fighters.BuildEnemy(), new());
        cancel.ThrowIfCancellationRequested();
        duel.Player.Object.Children.Add(SpaceBefore(CameraTrigger.BeforePlayer));
        duel.Enemy.Object.Children.Add(SpaceBefore(CameraTrigger.BeforeEnemy));
        return new(name)
        {
            Components = { duel.Obstacles, controller(duel) },
            Children = { duel.Player.Object, duel.Enemy.Object, cameras.Build(duel.Player, duel.Enemy), ImpactTemplates.BuildSpawner() },
        };
    }

    /// <summary>A thin curtain, so wide and high that no shot passes beside it.</summary>
    private static SceneObject SpaceBefore(string name) => new(name)
    {
        Transform = { Position = new(0, 10, 7) },
        Components = { new Trigger(), new BoxShape { Size = new Vector3(60, 60, 0.5f) }, new CameraTrigger { Name = name } },
    };

    public sealed record Duel(Player Player, Enemy Enemy, OneHitObstaclesController Obstacles);
}
