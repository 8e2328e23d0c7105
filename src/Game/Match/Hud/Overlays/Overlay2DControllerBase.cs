using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>
/// Base of the short animated overlays over a duel, which destroy themselves at the end. An overlay owns its resources, since the
/// screen that opened it may close first.
/// </summary>
public abstract class Overlay2DControllerBase : Component
{
    private const int FaceSize = 384;

    private SceneObject? film;
    private CameraTexture? picture;

    /// <summary>In seconds.</summary>
    public float Lifetime { get; set; } = 2;

    /// <summary>Starts the animation; called once.</summary>
    protected abstract void Animate();

    protected void PlayAndDestroy()
    {
        Animate();
        DestroyLater().Forget();
    }

    /// <summary>Shows a fighter's animated face: laughing, or dizzy with pain.</summary>
    /// <param name="breadth">Width of the image in relation to its height.</param>
    protected void ShowFace(Image image, FighterFace face, bool isDizzy, float breadth = 1)
    {
        picture = new((int)(FaceSize * breadth), FaceSize);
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
