using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Duel.Overlays;

/// <summary>
/// Something drawn that comes over the duel for a moment, moves as its template says and is gone. It keeps what it shows for
/// itself: the screen that called it may close before it ends.
/// </summary>
public abstract class Overlay2DControllerBase : Component
{
    [Inject] private readonly AssetCache assets = null!;

    /// <summary>Seconds from its first frame to its last.</summary>
    public float Lifetime { get; set; } = 2;

    /// <summary>Moves it; called once.</summary>
    protected abstract void Animate();

    protected void PlayAndDestroy()
    {
        Animate();
        DestroyLater().Forget();
    }

    /// <summary>Shows a drawing that was loaded before; without one the image stays as it is.</summary>
    protected void Show(Image image, string? drawing)
    {
        if (drawing is not null) image.Picture = assets.LoadNow<Picture>(drawing).OwnedBy(this).Value;
    }

    private async Task DestroyLater()
    {
        await Wait.Seconds(Lifetime, cancel: WhileAlive);
        Object.Destroy();
    }
}
