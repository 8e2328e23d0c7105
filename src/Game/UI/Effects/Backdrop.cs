using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Effects;

/// <summary>Background photograph that covers its rectangle at any aspect ratio; the rest is cropped.</summary>
public sealed class Backdrop : Graphic
{
    [Inject] private readonly Canvas canvas = null!;

    private PhotoPicture? picture;
    private SKSizeI size; // of the rectangle in pixels, for which the picture is loaded
    private Task loading = Task.CompletedTask;

    /// <summary>Path below assets.</summary>
    public required string File { get; set; }

    /// <summary>The part that stays visible when the picture is too high: 0 for its top, 1 for its bottom.</summary>
    public float Focus { get; set; }

    /// <summary>The share of its width, around the middle, that is enough to fill the rectangle: less shows its subject larger.</summary>
    public float Section { get; set; } = 1;

    /// <summary>Completes when all photographs in a tree are loaded.</summary>
    public static Task WaitFor(SceneObject tree) => Task.WhenAll(tree.GetAllInTree<Backdrop>().Select(static backdrop => backdrop.loading));

    protected override bool IsOpaque => picture is not null;

    protected override void OnCreate() => LoadForSize();

    /// <summary>Loads the photograph again after the window has changed its size.</summary>
    protected override void OnUpdate()
    {
        if (loading.IsCompleted) LoadForSize();
    }

    protected override void OnDestroy()
    {
        picture?.Dispose();
        picture = null;
    }

    protected override void Draw(Painter painter, float width, float height)
    {
        if (picture is not null) painter.Picture(picture, SKRect.Create(width, height), Color);
    }

    private void LoadForSize()
    {
        var units = Object.Require<Placement>().Size * canvas.Scale;
        SKSizeI wanted = new((int)MathF.Round(units.X), (int)MathF.Round(units.Y));
        if (wanted == size || wanted.Width < 1 || wanted.Height < 1) return;
        size = wanted;
        (loading = Load()).Forget();
    }

    private async Task Load()
    {
        var (path, pixels) = (AssetFolder.PathOf(File), size);
        PhotoPicture loaded;
        try { loaded = await Wait.Work(() => PhotoPicture.LoadCover(path, pixels, Section, Focus)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The photograph {path} cannot be shown", error); // the page opens without it
            return;
        }
        if (IsDestroyed)
        {
            loaded.Dispose();
            return;
        }
        picture?.Dispose();
        picture = loaded;
        Redraw();
    }
}
