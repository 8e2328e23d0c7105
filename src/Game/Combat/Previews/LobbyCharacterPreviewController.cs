using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Config.Quality;
using Farshot.Game.Config.Scheduling;

namespace Farshot.Game.Combat.Previews;

/// <summary>
/// Shows the player's fighter while the lobby is open, once he has earned it. As long as no place stands behind him, he is
/// filmed for the page, which has a painted one.
/// </summary>
public sealed class LobbyCharacterPreviewController : CharacterPreviewController
{
    public const string PictureId = "LobbyPreviewPicture";

    [Inject] private readonly LobbyPreviewState preview = null!;
    [Inject] private readonly QualityManager quality = null!;

    public required Camera Camera { get; set; }

    /// <summary>What the camera films for the page. It goes with the scene.</summary>
    public required CameraTexture Picture { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        HandleTabChanged();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        quality.SetLobbyCharacterShown(false);
        Picture.Dispose();
    }

    protected override void HandleTabChanged()
    {
        PreviewPlayer.Active = preview.IsCharacterEnabled && StateManager.CurrentState is GameState.MainMenu;
        quality.SetLobbyCharacterShown(PreviewPlayer.Active);
        var isFilmed = !preview.Is3DBackgroundEnabled;
        Camera.Target = isFilmed ? Picture : null;
        Camera.Background = isFilmed ? Color.Clear : null;
    }
}
