using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Turns the view to one of the fighters, unless it is there already.</summary>
public sealed class CameraShowCharacterBehaviour(CameraShowCharacterBehaviour.CharacterEnum character) : IGameplayBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    public enum CharacterEnum { Player, Enemy }

    /// <summary>How long the way there is waited for, in seconds.</summary>
    public double TransitionDuration { get; init; } = 0.25;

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
