using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Lets the player see what he has struck break, if he has struck something since the last look.</summary>
public sealed class CheckOneHitObstaclesNotifyBehaviour(OneHitObstaclesController obstacles) : IGameplayBehaviour
{
    private const double DelayAfterHit = 1; // seconds

    [Inject] private readonly DataManager registry = null!;

    private bool isHit;

    public void Initialize() => obstacles.OnHit += HandleHit;
    public void Release() => obstacles.OnHit -= HandleHit;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (!isHit) return true;
        registry.GetData<ICamerasController>(ICamerasController.Id)!.SetPlayerProjectileCameraIdle();
        await Wait.Seconds(DelayAfterHit, cancel: cancel);
        isHit = false;
        return true;
    }

    private void HandleHit() => isHit = true;
}
