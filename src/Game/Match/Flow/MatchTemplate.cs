using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Feats.Sensors;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Flow;

/// <summary>Builds the scene of a duel that is added to an arena: fighters, cameras and match controller.</summary>
public sealed class MatchTemplate(FighterTemplates fighters, CameraRig cameras, RankedCameraRig rankedCameras)
{
    /// <summary>A duel of the ladder.</summary>
    public Task<SceneObject> Build(CancellationToken cancel) =>
        Build("Match", static duel => new LadderMatch(duel), cancel);

    /// <summary>A duel with its own match controller.</summary>
    /// <param name="controller">Creates the match controller.</param>
    /// <param name="others">The number of bot duels beside it.</param>
    public async Task<SceneObject> Build(string name, Func<Duel, MatchGameplayExecutor> controller, CancellationToken cancel, int others = 0)
    {
        Duel duel = new(await fighters.BuildPlayer(), await fighters.BuildEnemy(), new());
        for (var i = 0; i < others; i++) duel.Others.Add(new(await fighters.BuildBot(), await fighters.BuildBot()));
        cancel.ThrowIfCancellationRequested();
        AddSensors(duel.Player, duel.Enemy);
        duel.Player.Object.Children.Add(SpaceBefore(CameraTrigger.BeforePlayer));
        duel.Enemy.Object.Children.Add(SpaceBefore(CameraTrigger.BeforeEnemy));
        var rig = others == 0 ? cameras.Build(duel.Player, duel.Enemy) : rankedCameras.Build(duel.Player, duel.Enemy, duel.Others);
        SceneObject scene = new(name)
        {
            Components = { duel.Obstacles, controller(duel) },
            Children = { duel.Player.Object, duel.Enemy.Object, rig, ImpactTemplates.BuildSpawner() },
        };
        foreach (var pair in duel.Others)
            scene.Children.Add(new("Duel beside") { Components = { new BackgroundDuel { Pair = pair } }, Children = { pair.BotA.Object, pair.BotB.Object } });
        return scene;
    }

    /// <summary>Adds damage sensors for feats, and the effects of the player's hits.</summary>
    public static void AddSensors(Player player, Enemy enemy)
    {
        var effects = EnemyHitEffects.Build();
        player.Object.Components.Add(new DamageSensorController { IsPlayer = true });
        enemy.Object.Components.Add(new DamageSensorController { EnemyHitEffects = effects.Require<EnemyHitEffects>() });
        enemy.Object.Children.Add(effects);
    }

    /// <summary>A thin trigger volume in front of a fighter, large enough that no shot passes beside it.</summary>
    private static SceneObject SpaceBefore(string name) => new(name)
    {
        Transform = { Position = new(0, 10, 7) },
        Components = { new Trigger(), new BoxShape { Size = new Vector3(60, 60, 0.5f) }, new CameraTrigger { Name = name } },
    };

    public sealed record Duel(Player Player, Enemy Enemy, OneHitObstaclesController Obstacles)
    {
        public List<BotPair> Others { get; } = [];

        /// <summary>A round of a tourney, with other duels beside the player's.</summary>
        public bool IsTourney => Others.Count > 0;

        /// <summary>All duels of the match, the player's first.</summary>
        public IReadOnlyList<BotPair> Pairs => [new(Player, Enemy), .. Others];
    }
}
