using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match.Cameras;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Combat;

/// <summary>The cameras of a duel: which one is live, and what it shows.</summary>
public class CameraTests
{
    [Fact]
    public void Every_camera_switch_leaves_one_live_camera_with_a_clear_view()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        var rig = cameras.AllCameras.ToList();
        Action[] switches =
        [
            cameras.SetPlayerCameraActive, cameras.SetEnemyCameraActive, cameras.SetPlayerHitCameraActive, cameras.SetEnemyHitCameraActive,
            cameras.SetPlayerProjectileCameraIdle,
            () => cameras.SetEnemyMovementCameraActive(duel.Enemy.Transform, duel.Enemy.Transform),
            () => cameras.SetPlayerZoomCameraActive(duel.Player.Transform, duel.Enemy.Transform, EquipmentSlotType.Bow),
            () => cameras.SetPlayerZoomCameraActive(duel.Player.Transform, duel.Enemy.Transform, EquipmentSlotType.Axe),
            () => cameras.SetPlayerCameraActiveEasingToFacing(duel.Enemy.Transform, 0.75f),
        ];
        duel.Game.Play(async () =>
        {
            foreach (var change in switches)
            {
                await cameras.FadeIn(0.1f);
                change();
                await Wait.NextFrame();
                Assert.Single(rig, static camera => camera.Object.Active);
                Assert.Equal(0, cameras.Fade.Alpha);
            }
        });
    }

    [Theory]
    [InlineData("autumn_forest", -2.5f, -4.5f)]
    [InlineData("autumn_forest", 2.5f, 4.5f)]
    [InlineData("beach_town", 0, -1.5f)]
    [InlineData("beach_town", 1.2f, 5.5f)]
    [InlineData("city_roofs", -2.5f, -4.5f)]
    [InlineData("city_roofs", 2.5f, 4.5f)]
    [InlineData("red_desert", -2.5f, -4.5f)]
    [InlineData("red_desert", 2.5f, 4.5f)]
    [InlineData("sky_islands", -3, -4.5f)]
    [InlineData("sky_islands", 3, 4.5f)]
    [InlineData("snowy_north", -2.5f, -4.5f)]
    [InlineData("snowy_north", 2.5f, 4.5f)]
    public void Every_camera_has_a_clear_view_of_its_fighter_at_every_spot(string place, float up, float away)
    {
        using Duel duel = new(arena: place, setup: new() { EnemyTerrain = new(0, up, away) });
        var cameras = Film(duel);
        var (arena, physics) = (duel.Scene.Require<Arena>(), duel.Game.Host.Physics);
        var solid = duel.Game.Host.Layers.Mask(LayerNames.Ground, LayerNames.AliveStaticObstacle, LayerNames.PhysicObstacle);
        var eye = cameras.Object.GetInTree<CameraDirector>()!.Object.Require<Camera>();
        List<string> wrong = [];
        duel.Game.Play(async () =>
        {
            using var cuts = cameras.RequestBlend(CameraBlend.Cut);
            for (var spot = 0; spot < arena.PlayerSpots.Count; spot++)
            {
                (duel.Player.Transform.WorldPosition, duel.Enemy.Transform.WorldPosition) = (arena.PlayerSpots[spot], arena.EnemySpots[spot]);
                await Look("player", cameras.SetPlayerCameraActive, duel.Player);
                await Look("struck player", cameras.SetPlayerHitCameraActive, duel.Player);
                await Look("fallen player", () => cameras.SetLoseGameCameraActive(0, (4, 8), 8).Forget(), duel.Player);
                await Look("enemy", cameras.SetEnemyCameraActive, duel.Enemy);
                await Look("struck enemy", cameras.SetEnemyHitCameraActive, duel.Enemy);
                await Look("walking enemy", () => cameras.SetEnemyMovementCameraActive(duel.Enemy.Transform, duel.Enemy.Transform), duel.Enemy);

                async Task Look(string name, Action change, Character whom)
                {
                    cameras.SetPlayerProjectileCameraIdle(); // the one before does not know the fighters' present positions yet
                    await Wait.NextFrame();
                    change();
                    await Wait.FrameEnd();
                    var head = eye.ToPicture(whom.Transform.WorldPosition + Vector3.UnitY) / new Vector3(eye.PictureSize, 1);
                    if (physics.IsTouched(eye.Transform.WorldPosition, 0.15f, solid)) wrong.Add($"{spot} {name}: inside something");
                    if (head is not { X: > 0.05f and < 0.95f, Y: > 0.05f and < 0.95f, Z: > 1 }) wrong.Add($"{spot} {name}: not in the picture");
                    if (physics.IsBlocked(whom.Transform.WorldPosition + Vector3.UnitY * 1.1f, eye.Transform.WorldPosition, solid))
                        wrong.Add($"{spot} {name}: hidden");
                }
            }
        });
        Assert.Empty(wrong);
        Assert.Empty(duel.Game.Errors);
    }

    [Theory]
    [InlineData("autumn_forest", 4, 4, 32)] // a tree
    [InlineData("city_roofs", 1, 2, 50)] // a water tank
    public void Camera_does_not_back_into_anything_while_the_player_aims(string scenery, int playerSpot, int enemySpot, float elevation)
    {
        using Duel duel = new(arena: scenery, setup: new() { EnemyTerrain = new(1, 1.5f, 4.5f) });
        duel.Game.Get<RemoteConfigsManager>().Change<BattleCameraRemoteConfig>(static config => config with { IsEnabled = true });
        var cameras = Film(duel);
        var (arena, view) = (duel.Scene.Require<Arena>(), cameras.PlayerCamera.Movement!);
        duel.Game.Play(async () =>
        {
            duel.PlayerController.Enabled = false; // it would lower the aim
            (duel.Player.Transform.WorldPosition, duel.Enemy.Transform.WorldPosition) = (arena.PlayerSpots[playerSpot], arena.EnemySpots[enemySpot]);
            duel.Player.Transform.LookAt(duel.Enemy.Transform.WorldPosition with { Y = duel.Player.Transform.WorldPosition.Y });
            cameras.SetPlayerProjectileCameraIdle();
            await Wait.NextFrame();
            cameras.Show(view);
            cameras.SetAimPose(true, elevation);
            await Wait.Seconds(2);
        });
        var lens = cameras.Object.GetInTree<CameraDirector>()!.Transform.WorldPosition;
        var leaves =
            from trees in duel.Game.Host.Stage.Models.OfType<Scatter>()
            from mesh in trees.Meshes
            where mesh.Bounds.Size.Y > 2
            from tree in trees.Copies
            let place = Matrix4x4.CreateScale(tree.Scale) * Matrix4x4.CreateFromQuaternion(Turn.ByAngles(0, tree.Yaw)) * Matrix4x4.CreateTranslation(tree.At)
            from corner in mesh.Vertices
            select Vector3.Distance(lens, Vector3.Transform(corner.Position, place * trees.Transform.ToWorld));
        Assert.InRange(leaves.DefaultIfEmpty(100).Min(), 0.5f, 100);
        Assert.False(duel.Game.Get<PhysicsSpace>().IsTouched(lens, 0.1f));
    }

    [Fact]
    public void Camera_follows_a_walking_player_smoothly_and_returns()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        var (player, enemy) = (duel.Player.Transform, duel.Enemy.Transform);
        var own = cameras.PlayerHitCamera.Follow!;
        duel.Game.Play(async () =>
        {
            for (var walk = 0; walk < 2; walk++)
            {
                player.WorldPosition = Vector3.Zero;
                await Wait.NextFrame();
                cameras.AnchorPlayerHitCamera(enemy);
                var anchor = cameras.PlayerHitCamera.Follow!.Transform;
                player.WorldPosition = new(32, 0, 32); // beside the opponent, who is now a quarter turn to the left
                await Wait.Seconds(0.2);
                Assert.InRange(Vector3.Distance(anchor.WorldPosition, player.WorldPosition), 5, 40);
                Assert.InRange(Turn.AnglesOf(anchor.WorldRotation).Y, -20, 0); // no faster than a human head turns
                cameras.BlendPlayerHitCameraToPlayer(0.5f);
                await Wait.Seconds(0.7);
                Assert.InRange(Vector3.Distance(anchor.WorldPosition, player.WorldPosition), 0, 0.01f);
                cameras.ReleasePlayerHitCamera();
                Assert.Same(own, cameras.PlayerHitCamera.Follow);
            }
        });
    }

    [Fact]
    public void Second_camera_shake_is_not_ended_by_the_first()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        duel.Game.Play(async () =>
        {
            var noise = cameras.ActiveCamera!.Object.Require<ShakeNoise>();
            cameras.DoCameraShake(1, 0.5f);
            await Wait.Seconds(0.3);
            cameras.DoCameraShake(2, 0.5f);
            await Wait.Seconds(0.35);
            Assert.Equal(2, noise.Amplitude);
            await Wait.Seconds(0.25);
            Assert.Equal(0, noise.Amplitude);
        });
    }

    [Theory]
    [InlineData(0, -2, 3.72f)]
    [InlineData(10, -2.1f, -0.28f)]
    [InlineData(30, -2.3f, -8.28f)]
    public void Camera_shows_more_sky_the_higher_the_player_aims(float elevation, float forward, float down)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var (camera, lift) = (new VirtualCamera(), new AimCameraLift());
        game.Open(new("Scene") { Components = { camera, lift }, Children = { new("Camera") { Components = { new Camera(), new CameraDirector() } } } });
        lift.Configure(new());
        lift.SetAimPose(true, elevation);
        game.Step(240);
        Near(new(0.25f, 0.6f, forward), camera.State.PositionCorrection);
        Near(new(down, -0.72f, 0), Turn.AnglesOf(camera.State.RotationCorrection));
        lift.SetAimPose(false, 0);
        game.Step(240);
        Near(default, camera.State.PositionCorrection);

        static void Near(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.02f, $"{found} instead of {expected}");
    }

    [Fact]
    public void Camera_never_jumps_during_flights_and_falls()
    {
        using Duel duel = new(delta: 1 / 60.0, arena: "sky_islands");
        var cameras = Film(duel);
        var director = cameras.Object.GetInTree<CameraDirector>()!;
        List<string> jumps = [];
        duel.Game.Play(async () =>
        {
            await Wait.Seconds(0.5);
            using CancellationTokenSource over = new();
            Watch(over.Token).Forget();
            duel.EnemyController.SetDifficulty(100, 0);
            cameras.SetEnemyCameraActive();
            duel.EnemyController.Weapon!.OnShotStarted += cameras.SetEnemyProjectileCameraActive;
            duel.EnemyController.Weapon.OnShotEnded += _ => cameras.SetPlayerHitCameraActive();
            await duel.LetEnemyShoot();
            await Wait.Seconds(0.5);
            cameras.SetPlayerCameraActive();
            await Wait.Seconds(5);
            over.Cancel();
        });
        Assert.Empty(jumps);

        async Task Watch(CancellationToken cancel)
        {
            for (var (place, live) = (director.Transform.WorldPosition, director.Live); ; (place, live) = (director.Transform.WorldPosition, director.Live))
            {
                await Wait.FrameEnd(cancel);
                var way = Vector3.Distance(place, director.Transform.WorldPosition);
                if (way > 1 && live == director.Live) jumps.Add($"{way:F1} m at {live!.Object.Name}"); // an arrow moves 0.5 m a frame
            }
        }
    }

    /// <param name="elevation">Of the opponent's shot, in degrees.</param>
    [Theory]
    [InlineData(14.5f, false, true)] // at the player
    [InlineData(45, false, false)]
    [InlineData(45, true, true)]
    public void View_returns_to_the_player_from_a_shot_that_will_miss(float elevation, bool isTourney, bool hasLanded)
    {
        using Duel duel = new();
        var (cameras, time) = (Film(duel), duel.Game.Host.Time);
        duel.Game.Play(async () =>
        {
            duel.EnemyController.Rotator.Transform.Rotation = Turn.ByAngles(-elevation, 0);
            var shot = duel.EnemyController.Weapon!.Shoot(25, duel.Player.Transform.WorldPosition, duel.EnemyController.CurrentShootPoint!);
            var start = time.Scaled;
            var follow = new EnemyProjectileCameraFollower(duel.Enemy) { WaitsForLanding = isTourney }.Execute(cameras, default);
            await Wait.Seconds(0.2);
            Assert.Equal(elevation > 40, cameras.IsPlayerCameraActive);
            await follow;
            Assert.Equal(hasLanded, !shot.IsFly);
            if (!hasLanded) Assert.Equal(1, time.Scaled - start, 2 * duel.Game.Delta);
        });
    }

    [Fact] // during a blend the player would stand at the edge of the picture
    public void Camera_cuts_to_the_player_before_the_hit()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        duel.Game.Play(async () =>
        {
            duel.EnemyController.Rotator.Transform.Rotation = Turn.ByAngles(-14.5f, 0);
            var shot = duel.EnemyController.Weapon!.Shoot(25, duel.Player.Transform.WorldPosition, duel.EnemyController.CurrentShootPoint!);
            cameras.SetEnemyProjectileCameraActive(shot);
            await Wait.Until(() => Vector3.Distance(shot.Transform.WorldPosition, duel.Player.Transform.WorldPosition) < 7);
            cameras.SetPlayerHitCameraActive();
            await Wait.NextFrame();
            await Wait.NextFrame();
            var view = cameras.Object.GetInTree<CameraDirector>()!.Transform.WorldPosition;
            Assert.InRange(Vector3.Distance(view, duel.Player.Transform.WorldPosition), 3, 6);
        });
    }

    [Fact]
    public void Projectile_camera_keeps_a_clear_view_between_obstacles()
    {
        using Duel duel = new(arena: "beach_town");
        var cameras = Film(duel);
        var shot = cameras.Shot.Transform;
        duel.Game.Loop.Enter(() =>
        {
            (shot.WorldPosition, shot.WorldRotation) = (new(-2.2f, 0.15f, 2.7f), Turn.ByAngles(20, 180)); // the opponent's projectile, at the foot of the crate
            cameras.SetPlayerProjectileCameraIdle();
        });
        duel.Game.Step(60);
        Assert.True(Vector3.Distance(shot.WorldPosition, cameras.Object.GetInTree<CameraDirector>()!.Transform.WorldPosition) > 2.5f);
    }

    [Fact]
    public void Tourney_intro_orbits_the_arena_and_can_be_skipped()
    {
        using Duel duel = new();
        var others = Enumerable.Range(0, 6).Select(lane => new BotPair(Bot(lane, 0), Bot(lane, 20))).ToList();
        others[0].BotA.AddAttribute<EffectsTag, DeathEffectAttribute>(); // the other fighter has won
        others[4].BotB.AddAttribute<EffectsTag, DisabledEffectAttribute>();
        others[4].BotB.AddAttribute<EffectsTag, DeathEffectAttribute>(); // defeated in an earlier round
        var rig = duel.Game.Get<RankedCameraRig>().Build(duel.Player, duel.Enemy, others);
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(rig));
        var (ranked, cameras) = (rig.Require<RankedCamerasController>(), rig.Require<CamerasController>());
        ranked.TotalViewsCount = 5;
        List<string> seen = [];
        duel.Game.Play(async () =>
        {
            var round = ranked.SetInspectSequenceActive();
            while (!round.IsCompleted)
            {
                await Wait.NextFrame();
                if (cameras is { Fade.Alpha: < 0.01f, ActiveCamera: { } camera } && camera.Object.Name is var name && seen.LastOrDefault() != name)
                    seen.Add(name);
            }
            // three fights, then a winner and a fallen one
            Assert.Equal(["Player camera", "Back camera 1", "Back camera 2", "Back camera 1", "Front camera"], seen);
            Assert.Equal(1, cameras.Fade.Alpha);

            var (again, frames) = (ranked.SetInspectSequenceActive(), 0);
            await Wait.Seconds(1);
            ranked.SkipInspectSequence();
            for (; !again.IsCompleted; frames++) await Wait.NextFrame();
            Assert.InRange(frames, 0, 30);
            Assert.Null(duel.Game.Get<UiManager>().GetUiElement<WaitingForPlayersScreen>());
            cameras.SetPlayerCameraActive();
            Assert.Equal(0, cameras.Fade.Alpha);
        });
        Assert.Empty(duel.Game.Errors);

        Character Bot(float x, float z)
        {
            Enemy bot = new() { AddsDamageReceivers = false };
            duel.Game.Loop.Enter(() => duel.Scene.Children.Add(new("Bot") { Transform = { Position = new(x * 6 + 6, 0, z) }, Components = { bot } }));
            return bot;
        }
    }

    private static CamerasController Film(Duel duel)
    {
        var rig = duel.Game.Get<CameraRig>().Build(duel.Player, duel.Enemy);
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(rig));
        return rig.Require<CamerasController>();
    }
}
