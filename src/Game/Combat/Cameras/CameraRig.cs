using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Cameras;

/// <summary>The cameras of a duel, the same in every arena. Offsets are seen from the fighter, who faces his opponent.</summary>
public sealed class CameraRig(Layers layers)
{
    private const int BelowInterface = -100;
    private const int PortraitSize = 512; // pixels

    private static readonly CameraBlend Usual = new(0.5f, Ease.InOutSine);

    private uint Solid => layers.Mask(LayerNames.Ground, LayerNames.AliveStaticObstacle, LayerNames.PhysicObstacle);

    public SceneObject Build(Player player, Enemy enemy)
    {
        var (me, other) = (player.Object.GetInTree<SpectatePoint>()!.Object, enemy.Object.GetInTree<SpectatePoint>()!.Object);
        Surface fade = new() { Skin = new Black(), Color = Color.White.WithAlpha(0), IsHitTarget = false };

        CamerasController cameras = new()
        {
            Player = player,
            PlayerCamera = new(
                Aiming(View("Player camera", me, other, new(0.55f, 2.1f, -4.4f), new(0, 1, 0), 0.55f, 0.42f)),
                Aiming(View("Player camera, wide", me, other, new(0.6f, 2.3f, -5.2f), new(0, 1, 0), 0.55f, 0.42f))),
            EnemyCamera = new(
                View("Enemy camera", other, other, new(-1.5f, 1.7f, 5.2f), new(0, 1.1f, 0), 0.5f, 0.55f),
                View("Enemy camera, wide", other, other, new(-1.8f, 2, 6.5f), new(0, 1.1f, 0), 0.5f, 0.55f)),
            PlayerProjectileCamera = new(Flight("Player projectile camera", new(0.5f, 0.7f, -3.4f)), Flight("Player projectile camera, wide", new(0.6f, 0.9f, -4.2f))),
            EnemyProjectileCamera = new(Flight("Enemy projectile camera", new(0.5f, 0.7f, -3.4f)), Flight("Enemy projectile camera, wide", new(0.6f, 0.9f, -4.2f))),
            PlayerHitCamera = Beside(View("Player hit camera", me, me, new(3.6f, 1.6f, 2.4f), new(0, 0.7f, 0), 0.5f, 0.55f)),
            EnemyHitCamera = Beside(View("Enemy hit camera", other, other, new(3.4f, 1.6f, 3.6f), new(0, 0.7f, 0), 0.5f, 0.55f)),
            EnemyMovementCamera = View("Enemy movement camera", other, other, new(-2.4f, 2.6f, 8), new(0, 1, 0), 0.5f, 0.55f),
            MatchmakingCamera = View("Matchmaking camera", me, me, new(0.8f, 1.5f, 4), new(0, 1, 0), 0.5f, 0.55f),
            LoseGameCamera = Above("Lose game camera", me),
            ZoomCameras = new() { Cameras = new[] { EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear }.ToDictionary(static slot => slot, Zoom) },
            PlayerPortrait = Portrait("Player portrait camera"),
            EnemyPortrait = Portrait("Enemy portrait camera"),
            Fade = fade,
        };

        SceneObject rig = new("Cameras")
        {
            Components = { cameras, cameras.ZoomCameras, new DataProvider<ICamerasController> { Id = ICamerasController.Id, Value = cameras } },
            Children =
            {
                new("Camera") { Components = { new Camera(), new CameraDirector { Blend = Usual, CutBeyond = 15, Rules = [.. cameras.EnemyProjectileCamera.All.Select(static camera => new CameraBlendRule(null, camera, CameraBlend.Cut))] } } },
                new("Fade") { Components = { Placement.Fill(), new CanvasLayer { Order = BelowInterface }, fade } },
                cameras.PlayerPortrait.Object,
                cameras.EnemyPortrait.Object,
            },
        };
        foreach (var camera in cameras.AllCameras) rig.Children.Add(camera.Object);
        cameras.PlayerCamera.Default!.Object.Active = true;
        return rig;
    }

    /// <summary>Stands at an offset from whom it follows, and keeps a point of whom it looks at in a place of the picture.</summary>
    private VirtualCamera View(string name, SceneObject? follow, SceneObject? lookAt, Vector3 from, Vector3 to, float x, float y)
    {
        VirtualCamera camera = new() { Follow = follow, LookAt = lookAt, FieldOfView = 46 };
        _ = new SceneObject(name)
        {
            Active = false,
            Components =
            {
                camera,
                new FollowBody { Offset = from },
                new LookAim { TargetOffset = to, ScreenX = x, ScreenY = y },
                new ShakeNoise(),
                new KeepInSight { Mask = Solid },
            },
        };
        return camera;
    }

    private static VirtualCamera Aiming(VirtualCamera camera)
    {
        camera.Object.Components.Add(new AimCameraLift());
        return camera;
    }

    /// <summary>May also stand on the other side, or higher, where something is in the way.</summary>
    private VirtualCamera Beside(VirtualCamera camera)
    {
        var usual = camera.Object.Require<FollowBody>().Offset;
        var other = usual with { X = -usual.X };
        var higher = Vector3.UnitY * 1.2f;
        camera.Object.Components.Add(new BestSide { Mask = Solid, Offsets = [usual, other, usual + higher, other + higher] });
        return camera;
    }

    private VirtualCamera Flight(string name, Vector3 from)
    {
        var camera = View(name, null, null, from, default, 0.5f, 0.5f);
        camera.Object.Require<KeepInSight>().Height = 0;
        camera.Object.Components.Add(new ProjectileCameraSideView());
        return camera;
    }

    private static VirtualCamera Above(string name, SceneObject whom)
    {
        VirtualCamera camera = new() { Follow = whom, LookAt = whom, FieldOfView = 46 };
        _ = new SceneObject(name)
        {
            Active = false,
            Components = { camera, new ThirdPersonBody { Shoulder = new(0, 0.5f, 0), Distance = 3.5f }, new LookAim { TargetOffset = new(0, 0.4f, 0), ScreenY = 0.6f }, new ShakeNoise() },
        };
        return camera;
    }

    private static AimingCamerasController.ZoomCamera Zoom(EquipmentSlotType weapon)
    {
        VirtualCamera camera = new() { FieldOfView = 46 };
        _ = new SceneObject($"Player zoom camera, {weapon}")
        {
            Active = false,
            Components = { camera, new FramingBody(), new LookAim { TargetOffset = new(0, 1, 0), ScreenX = 0.55f, ScreenY = 0.42f }, new ShakeNoise() },
        };
        return new(camera) { ScreenX = 0.3f, ScreenY = 0.7f, Distance = 3.4f, Offsets = [new(0) { AimOffsetY = 1, BodyOffsetY = 1 }] };
    }

    private static PortraitCamera Portrait(string name)
    {
        PortraitCamera portrait = new();
        _ = new SceneObject(name)
        {
            Active = false,
            Components = { portrait, new Camera { FieldOfView = 30, Target = new(PortraitSize, PortraitSize), Order = -1 } },
        };
        return portrait;
    }

    private sealed record Black : Skin
    {
        public override bool IsPassing => true; // as large as the screen
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 0, Color.Black);
    }
}
