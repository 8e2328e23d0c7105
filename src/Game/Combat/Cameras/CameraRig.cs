using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Factory of a duel's cameras, the same in every arena. Offsets are relative to the fighter, who faces the opponent.</summary>
public sealed class CameraRig(Layers layers)
{
    private const int BelowInterface = -100;

    private static readonly CameraBlend Usual = new(0.5f, Ease.InOutSine);

    // Points of a fighter that must be visible: standing, and lying anywhere around after a fall.
    private static readonly Vector3[] Body =
    [
        new(0, 1.4f, 0), new(-0.45f, 0.9f, 0), new(0.45f, 0.9f, 0), new(0, 0.35f, 0),
        new(0, 0.3f, -1.3f), new(-0.9f, 0.3f, -0.9f), new(0.9f, 0.3f, -0.9f), new(-1, 0.3f, 0), new(1, 0.3f, 0), new(0, 0.3f, 0.7f),
    ];
    private static readonly Vector3[] FlightLine = [new(0, 1.6f, 2), new(0, 1.7f, 4), new(0, 1.8f, 6), new(1, 1.6f, 2), new(1, 1.6f, 3.5f)];

    private uint Solid => layers.Mask(LayerNames.Ground, LayerNames.AliveStaticObstacle, LayerNames.PhysicObstacle);

    public SceneObject Build(Player player, Enemy enemy)
    {
        var (me, other) = (player.Object.GetInTree<SpectatePoint>()!.Object, enemy.Object.GetInTree<SpectatePoint>()!.Object);
        var (myStand, otherStand) = (StandOf(player), StandOf(enemy));
        FlightAnchor anchor = new();
        SceneObject shot = new("Flight anchor") { Components = { anchor }, Children = { anchor.Sight } };
        Surface fade = new() { Skin = new Black(), Color = Color.White.WithAlpha(0), IsHitTarget = false };

        CamerasController cameras = new()
        {
            Player = player,
            Enemy = enemy,
            PlayerCamera = new(Aiming("Player camera", myStand, other, new(0.55f, 2.1f, -4.4f)),
                Aiming("Player camera, wide", myStand, other, new(0.6f, 2.3f, -5.2f))),
            EnemyCamera = new(Beside(View("Enemy camera", otherStand, other, new(-1.5f, 1.7f, 5.2f))),
                Beside(View("Enemy camera, wide", otherStand, other, new(-1.8f, 2, 6.5f)))),
            PlayerProjectileCamera = new(Flight(anchor, "Player projectile camera", new(0.5f, 0.7f, -3.4f)),
                Flight(anchor, "Player projectile camera, wide", new(0.6f, 0.9f, -4.2f))),
            EnemyProjectileCamera = new(Flight(anchor, "Enemy projectile camera", new(0.5f, 0.7f, -3.4f)),
                Flight(anchor, "Enemy projectile camera, wide", new(0.6f, 0.9f, -4.2f))),
            PlayerHitCamera = Beside(View("Player hit camera", myStand, me, new(3.2f, 1.6f, 2.9f))),
            EnemyHitCamera = Beside(View("Enemy hit camera", otherStand, other, new(3.6f, 1.6f, 2.8f))),
            EnemyMovementCamera = Beside(View("Enemy movement camera", other, other, new(-1.8f, 1.9f, 4.8f))),
            LoseGameCamera = Above("Lose game camera", me),
            ZoomCameras = new() { Cameras = EquipmentProvider.WeaponSlotTypes.ToDictionary(static slot => slot, Zoom) },
            Shot = anchor,
            Fade = fade,
        };
        SceneObject rig = new("Cameras")
        {
            Components = { cameras, cameras.ZoomCameras, new DataProvider<CamerasController> { Id = CamerasController.Id, Value = cameras } },
            Children =
            {
                BuildDirector(cameras),
                new("Fade") { Components = { Placement.Fill(), new CanvasLayer { Order = BelowInterface }, fade } },
                shot,
            },
        };
        (cameras.PlayerHitCamera.FieldOfView, cameras.EnemyHitCamera.FieldOfView) = (51, 51); // shows a lying fighter from head to toe
        cameras.PlayerHitCamera.Object.Components.Add(new CrateFader { Fighter = player });
        cameras.PlayerHitCamera.Object.Components.Add(new KeepInPicture { Target = me }); // runs past the camera
        cameras.EnemyHitCamera.Object.Components.Add(new CrateFader { Fighter = enemy });
        foreach (var camera in cameras.PlayerCamera.All) camera.Object.Components.Add(new KeepInPicture { Target = me, Margin = 0.12f }); // arrives from the side
        foreach (var camera in cameras.PlayerProjectileCamera.All) camera.Object.Components.Add(new KeepInPicture { Target = otherStand });
        foreach (var camera in cameras.AllCameras) rig.Children.Add(camera.Object);
        cameras.PlayerCamera.Default!.Object.Active = true;
        return rig;
    }

    /// <summary>
    /// The real camera, which blends between the others. It cuts to and from the opponent's shots: the view was on the opponent's face, the
    /// player would be hit during a blend, and after a miss the straight way to the player's back leads through the opponent.
    /// </summary>
    private static SceneObject BuildDirector(CamerasController cameras)
    {
        var shots = cameras.EnemyProjectileCamera.All;
        var toShots = shots.Select(static shot => new CameraBlendRule(null, shot, CameraBlend.Cut));
        var toPlayer = shots.SelectMany(shot =>
            cameras.PlayerCamera.All.Append(cameras.PlayerHitCamera).Select(view => new CameraBlendRule(shot, view, CameraBlend.Cut)));
        return new("Camera")
        {
            Components =
            {
                new Camera(),
                new CameraDirector { Blend = Usual, CutBeyond = 15, Rules = [.. toShots, .. toPlayer] },
                new FighterClearance { Fighters = [cameras.Player, cameras.Enemy] },
            },
        };
    }

    /// <summary>Follow target of the cameras: they do not follow a falling fighter, they only turn.</summary>
    private static SceneObject StandOf(Character fighter)
    {
        SceneObject stand = new("Stand") { Components = { new SpectatePoint { StaysAtHitPosition = true } } };
        fighter.Object.Children.Add(stand);
        return stand;
    }

    /// <summary>Creates a camera at an offset from its follow target; the look target keeps its place in the picture.</summary>
    public VirtualCamera View(string name, SceneObject? follow, SceneObject? lookAt, Vector3 from, float x = 0.5f, float y = 0.55f)
    {
        VirtualCamera camera = new() { Follow = follow, LookAt = lookAt, FieldOfView = 46 };
        _ = new SceneObject(name)
        {
            Active = false,
            Components =
            {
                camera,
                new FollowBody { Offset = from },
                new LookAim { TargetOffset = new(0, 0.85f, 0), ScreenX = x, ScreenY = y },
                new ShakeNoise(),
                new CameraCollision { Mask = Solid, Softness = 0.1f }, // fighters run past pillars
            },
        };
        return camera;
    }

    /// <summary>Over-the-shoulder camera; the opponent is framed where the aim line leads.</summary>
    private VirtualCamera Aiming(string name, SceneObject player, SceneObject enemy, Vector3 at)
    {
        var camera = View(name, player, enemy, at, 0.55f, 0.42f);
        Vector3[] places = [at, at with { X = -at.X }, at * new Vector3(1, 0.9f, 0.7f), at + Vector3.UnitY * 0.8f];
        camera.Object.Components.Add(new ClearViewSelector { Mask = Solid, Offsets = places, Points = [.. Body, .. FlightLine] });
        camera.Object.Components.Add(new AimCameraLift());
        return camera;
    }

    /// <summary>Adds alternative positions for a blocked view: the other side, more to the front, or higher.</summary>
    private VirtualCamera Beside(VirtualCamera camera)
    {
        var usual = camera.Object.Require<FollowBody>().Offset;
        Vector3[] places = [usual, usual with { X = usual.X * 0.6f, Z = usual.Z + 1.2f }, usual with { Z = usual.Z - 2 }, usual + Vector3.UnitY * 1.2f];
        camera.Object.Components.Add(new ClearViewSelector
        {
            Mask = Solid,
            Offsets = [.. places.SelectMany(static at => new[] { at, at with { X = -0.9f * at.X, Z = at.Z + 0.5f } })], // there the bow would hide the face from the side
            Points = Body,
        });
        return camera;
    }

    private VirtualCamera Flight(FlightAnchor shot, string name, Vector3 from)
    {
        var camera = View(name, shot.Object, shot.Sight, from, 0.38f, 0.48f); // leaves room for the target
        var sight = camera.Object.Require<CameraCollision>();
        // the target itself does not block the view, nor a barrier in front of it
        (sight.Height, sight.Mask, sight.Softness) = (0.5f, layers.Mask(LayerNames.Ground), 0);
        camera.Object.Require<LookAim>().TargetOffset = default;
        camera.Object.Components.Add(new ProjectileCameraSideView());
        return camera;
    }

    /// <summary>Camera behind and above a fallen fighter, with the opponent in the distance.</summary>
    private VirtualCamera Above(string name, SceneObject whom)
    {
        VirtualCamera camera = new() { Follow = whom, LookAt = whom, FieldOfView = 46 };
        _ = new SceneObject(name)
        {
            Active = false,
            Components = { camera, new ThirdPersonBody { Shoulder = new(0, 0.5f, 0) }, new ClearDistance { Mask = Solid },
                new LookAim { TargetOffset = new(0, 0.4f, 0), ScreenY = 0.72f }, new ShakeNoise(),
                new CameraCollision { Mask = Solid } },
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
        return new(camera) { ScreenX = 0.22f, ScreenY = 0.8f, Distance = 4.8f, Offsets = [new(0) { AimOffsetY = 1, BodyOffsetY = 1 }] };
    }

    private sealed record Black : Skin
    {
        public override bool IsUncached => true; // covers the whole screen
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 0, Color.Black);
    }
}
