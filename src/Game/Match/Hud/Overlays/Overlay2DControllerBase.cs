using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>
/// Something that comes over the duel for a moment, moves as its template says and is gone. It keeps what it shows for
/// itself: the screen that called it may close before it ends.
/// </summary>
public abstract class Overlay2DControllerBase : Component
{
    private const int FaceSize = 384;

    private SceneObject? film;
    private CameraTexture? picture;

    /// <summary>Seconds from its first frame to its last.</summary>
    public float Lifetime { get; set; } = 2;

    /// <summary>Moves it; called once.</summary>
    protected abstract void Animate();

    protected void PlayAndDestroy()
    {
        Animate();
        DestroyLater().Forget();
    }

    /// <summary>Shows a fighter's face, live: laughing, or dizzy with pain.</summary>
    protected void ShowFace(Image image, FighterFace face, bool isDizzy)
    {
        picture = new(FaceSize, FaceSize);
        film = isDizzy ? face.Film(picture, "stunned", isBowed: true, "pain") : face.Film(picture, "victory", isBowed: false, "laughter");
        World.Persistent.Children.Add(film);
        image.Picture = new CameraPicture(picture);
    }

    protected override void OnDestroy()
    {
        film?.Destroy();
        picture?.Dispose();
    }

    private async Task DestroyLater()
    {
        await Wait.Seconds(Lifetime, cancel: WhileAlive);
        Object.Destroy();
    }
}
