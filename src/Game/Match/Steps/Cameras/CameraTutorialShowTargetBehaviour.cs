using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Shows the player of the tutorial whom he is to shoot at, and lets the tutorial go on.</summary>
public sealed class CameraTutorialShowTargetBehaviour : IGameplayBehaviour
{
    private static readonly CameraBlend Slow = new(1, Ease.InOutSine);

    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly ITutorialIntroduction introduction = null!;
    [Inject] private readonly IGameplayViewController hud = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        var cameras = registry.GetData<ICamerasController>(ICamerasController.Id)!;
        if (configs.Get<AimingTutorialRemoteConfig>().IsEnabled) await StartAtTarget(cameras, cancel);
        else await GoToTarget(cameras, cancel);
        hud.View?.InstantiateTutorialAngle(); // only now does he see himself, and what he aims with
        introduction.FinishFirstStep();
        return true;
    }

    private static async Task StartAtTarget(ICamerasController cameras, CancellationToken cancel)
    {
        using (cameras.RequestBlend(CameraBlend.Cut))
        {
            cameras.SetEnemyHitCameraActive();
            await Wait.NextFrame(cancel);
        }
        await Wait.Seconds(1, cancel: cancel);
        using (cameras.RequestBlend(Slow))
        {
            cameras.SetPlayerCameraActive();
            await Wait.Seconds(1.5, cancel: cancel);
        }
    }

    private static async Task GoToTarget(ICamerasController cameras, CancellationToken cancel)
    {
        await Wait.Seconds(0.05, cancel: cancel);
        cameras.SetEnemyHitCameraActive();
        await Wait.Seconds(2.3, cancel: cancel);
        cameras.SetPlayerCameraActive();
        await Wait.Seconds(1, cancel: cancel);
    }
}
