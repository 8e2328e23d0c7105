using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Shows the shot that the player has just made. False when he is dead.</summary>
public sealed class CameraFollowPlayerProjectileBehaviour(Character player) : IGameplayBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    public Task<bool> Execute(CancellationToken cancel) =>
        new PlayerProjectileCameraFollower(player).Execute(registry.GetData<ICamerasController>(ICamerasController.Id)!, cancel);
}
