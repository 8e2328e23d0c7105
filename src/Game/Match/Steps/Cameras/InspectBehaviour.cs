using Farshot.Engine;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Goes round those who fight beside the player, until he has seen them or taps.</summary>
public sealed class InspectBehaviour : IGameplayBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await registry.GetData<RankedCamerasController>(RankedCamerasController.Id)!.SetInspectSequenceActive();
        return true;
    }
}
