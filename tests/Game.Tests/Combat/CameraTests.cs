using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core;
using Xunit;

namespace Farshot.Game.Tests.Combat;

/// <summary>What the player sees of a duel, and when.</summary>
public class CameraTests
{
    [Fact]
    public void After_any_switch_one_camera_is_live_and_nothing_covers_it()
    {
        using Duel duel = new();
        var cameras = Film(duel);
        var rig = cameras.AllCameras.ToList();
        Action[] switches =
        [
            cameras.SetPlayerCameraActive, cameras.SetEnemyCameraActive, cameras.SetPlayerHitCameraActive, cameras.SetEnemyHitCameraActive,
            cameras.SetPlayerProjectileCameraIdle,
            () => cameras.SetEnemyMovementCameraActive(duel.Enemy.Transform, duel.Enemy.Transform),
            () => cameras.SetMatchingCameraActive(duel.Enemy.Transform),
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

    private static CamerasController Film(Duel duel)
    {
        var rig = duel.Game.Host.Services.Get<CameraRig>().Build(duel.Player, duel.Enemy);
        duel.Game.Loop.Enter(() => duel.Scene.Children.Add(rig));
        return rig.Require<CamerasController>();
    }
}
