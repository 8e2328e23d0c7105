using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.App.Quality;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Fighter preview of the lobby, after the player has unlocked it. Without a 3D background, the fighter is rendered to a picture
/// in front of the painted one.
/// </summary>
public sealed class LobbyCharacterPreviewController : CharacterPreviewController
{
    public const string PictureId = "LobbyPreviewPicture";

    private const float MaxPreviewTextureSide = 1560; // pixels

    [Inject] private readonly LobbyPreviewState preview = null!;
    [Inject] private readonly QualityManager quality = null!;
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly DataManager data = null!;

    private CameraTexture? picture;
    private Vector2 filmedScreen;

    public required Camera Camera { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        preview.OnBackgroundChanged += HandleTabChanged;
        HandleTabChanged();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        preview.OnBackgroundChanged -= HandleTabChanged;
        quality.SetLobbyCharacterShown(false);
        TakePicture(null);
    }

    protected override void OnUpdate()
    {
        if (picture is not null && filmedScreen != cameras.ScreenSize) Film();
    }

    protected override void HandleTabChanged()
    {
        PreviewPlayer.Active = preview.IsCharacterEnabled && StateManager.CurrentState is GameState.MainMenu;
        quality.SetLobbyCharacterShown(PreviewPlayer.Active);
        if (!preview.IsBackgroundFlat) TakePicture(null);
        else if (picture is null) Film();
    }

    /// <summary>The picture has the window's aspect ratio, so that the fighter is at the same place as with a 3D background.</summary>
    private void Film()
    {
        filmedScreen = cameras.ScreenSize;
        var size = filmedScreen * Math.Min(1, MaxPreviewTextureSide / Math.Max(filmedScreen.X, filmedScreen.Y));
        TakePicture(new((int)MathF.Round(size.X), (int)MathF.Round(size.Y)) { IsExact = true });
    }

    private void TakePicture(CameraTexture? next)
    {
        if (picture is not null)
        {
            data.RemoveData(PictureId, picture);
            picture.Dispose();
        }
        picture = Camera.Target = next;
        Camera.Background = next is null ? null : Color.Clear;
        if (next is not null) data.SetData(PictureId, next);
    }
}
