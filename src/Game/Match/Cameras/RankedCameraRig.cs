using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera rig of a duel with other duels beside it.</summary>
public sealed class RankedCameraRig(CameraRig usual)
{
    /// <summary>Builds the cameras of a duel, and those for the other duels and the podium.</summary>
    public SceneObject Build(Player player, Enemy enemy, IReadOnlyList<BotPair> others)
    {
        var rig = usual.Build(player, enemy);
        var cameras = rig.Require<CamerasController>();
        RankedCamerasController ranked = new()
        {
            Cameras = cameras,
            BotPairs = others,
            Enemy = enemy,
            Back = (new(Gliding("Back camera 1", 6), new(0.75f, 2.1f, -4.8f), new(-0.3f, 0, 0.8f), 2),
                new(Gliding("Back camera 2", 10), new(-0.95f, 2.5f, -5.4f), new(0.7f, -0.3f, 0.6f), 2)),
            Front = new(Gliding("Front camera", 0), new(-1.3f, 1.5f, -3.8f), new(0.9f, 0, 0.3f), 2),
            WinPodiumCamera = usual.View("Podium camera", null, null, default),
        };
        ranked.WinPodiumCamera.Object.Require<LookAim>().TargetOffset = new(0, 1.7f, 0); // the fighters stand on top of it
        ranked.WinPodiumCamera.Object.Require<CameraCollision>().Height = 2.5f;
        ranked.Front.Camera.Object.Components.Add(new LookAim { TargetOffset = new(0, 0.8f, 0), ScreenY = 0.55f, Damping = 0 });
        cameras.Others = [ranked.Back.First.Camera, ranked.Back.Second.Camera, ranked.Front.Camera, ranked.WinPodiumCamera];
        foreach (var camera in cameras.Others) rig.Children.Add(camera.Object);
        rig.Components.Add(ranked);
        rig.Components.Add(new DataProvider<RankedCamerasController> { Id = RankedCamerasController.Id, Value = ranked });
        return rig;
    }

    private static VirtualCamera Gliding(string name, float pitch)
    {
        VirtualCamera camera = new() { FieldOfView = 46 };
        _ = new SceneObject(name) { Active = false, Transform = { Rotation = Turn.ByAngles(pitch, 0) }, Components = { camera } };
        return camera;
    }
}
