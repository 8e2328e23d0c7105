using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Effects;

/// <summary>Background photograph that covers its rectangle at any aspect ratio; the rest is cropped.</summary>
public sealed class Backdrop : Graphic
{
    [Inject] private readonly AssetCache assets = null!;

    private Picture? picture;
    private Task loading = Task.CompletedTask;

    /// <summary>Path below assets.</summary>
    public required string File { get; set; }

    /// <summary>The part that stays visible when the picture is too high: 0 for its top, 1 for its bottom.</summary>
    public float Focus { get; set; }

    /// <summary>The share of its width, around the middle, that is enough to fill the rectangle: less shows its subject larger.</summary>
    public float Section { get; set; } = 1;

    /// <summary>Completes when all photographs in a tree are loaded.</summary>
    public static Task WaitFor(SceneObject tree) => Task.WhenAll(tree.GetAllInTree<Backdrop>().Select(static backdrop => backdrop.loading));

    protected override void OnCreate() => (loading = Load()).Forget();

    protected override bool IsOpaque => picture is not null;

    protected override void Draw(Painter painter, float width, float height)
    {
        if (picture is null) return;
        var scale = Math.Max(width / (picture.Width * Section), height / picture.Height);
        var (wide, high) = (picture.Width * scale, picture.Height * scale);
        painter.ClipTo(0, 0, width, height, 0);
        painter.Picture(picture, SKRect.Create((width - wide) / 2, (height - high) * Focus, wide, high), Color);
        painter.Canvas.Restore();
    }

    private async Task Load()
    {
        AssetClaims claims = new(assets);
        claims.OwnedBy(this);
        picture = (await claims.Load<Picture>(File)).Value;
        Redraw();
    }
}
