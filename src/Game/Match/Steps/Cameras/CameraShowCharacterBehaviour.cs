using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Turns the view to one of the fighters, unless it is there already.</summary>
public sealed class CameraShowCharacterBehaviour(CameraShowCharacterBehaviour.CharacterEnum character) : IGameplayBehaviour
{
    private const double TransitionDuration = 0.25; // seconds; the rest of the way comes while the match goes on

    [Inject] private readonly DataManager registry = null!;

    public enum CharacterEnum { Player, Enemy }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        var cameras = registry.GetData<ICamerasController>(ICamerasController.Id)!;
        if (character is CharacterEnum.Player ? cameras.IsPlayerCameraActive : cameras.IsEnemyCameraActive) return true;
        if (character is CharacterEnum.Player) cameras.SetPlayerCameraActive();
        else cameras.SetEnemyCameraActive();
        await Wait.Seconds(TransitionDuration, cancel: cancel);
        return true;
    }
}
