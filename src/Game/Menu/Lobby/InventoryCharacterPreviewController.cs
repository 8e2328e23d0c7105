using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Shows the player's fighter, and lets him be filmed, while the armory is open.</summary>
public sealed class InventoryCharacterPreviewController : CharacterPreviewController
{
    public required SceneObject PreviewCamera { get; set; }

    /// <summary>What the camera films. It goes with the scene.</summary>
    public required CameraTexture Picture { get; set; }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Picture.Dispose();
    }

    protected override void HandleTabChanged() => PreviewCamera.Active = PreviewPlayer.Active = StateManager.CurrentState is GameState.Armory;
}
