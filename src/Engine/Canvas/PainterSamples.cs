using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Shader warm-up of the interface: draws a small sample of what screens consist of, under each kind of clip. Skia builds a shader
/// program for every such combination when it first occurs, which would interrupt the game.
/// </summary>
public sealed class PainterSamples(Fonts fonts) : IDisposable
{
    private const float Size = 24;

    private static readonly Color Faint = Color.White.WithAlpha(0.5f);

    private static readonly TextStyle Plain = new(20);
    private static readonly TextStyle Gilded = Plain with { Gradient = new(Color.White, Color.Black) };
    private static readonly TextStyle Outlined = Plain with { Outline = 2 };

    private readonly PhotoPicture icon = Blank(30), photo = Blank(128); // the larger one is shrunk with mipmaps

    private readonly TextLayout plain = Lay("Aa", Plain, fonts), gilded = Lay("Aa", Gilded, fonts), outlined = Lay("Aa", Outlined, fonts);

    public void Draw(Painter painter)
    {
        Clip(painter, static _ => { }, () =>
        {
            Pictures(painter, icon, Color.Black);
            Pictures(painter, photo, Color.White);
            Pictures(painter, photo, Faint);
            painter.Picture(photo, SKRect.Create(Size, Size), Color.Black);
            painter.Picture(icon, SKRect.Create(Size, Size), Faint);
            painter.Shadow(4, 4, 16, 12, 4, 2, Color.White);
            painter.Alpha = 0.5f;
            painter.Box(0, 0, Size, Size, 0, Color.White, Color.Black);
            painter.Box(0, 0.5f, Size, Size, 0, Faint, Color.Black);
            painter.Alpha = 1;
            painter.Text(outlined, Outlined, Size, Faint); // faded as a layer
            painter.Glow(Size / 2, Size / 2, Size / 2, Color.White);
            painter.Glow(Size / 2, Size / 2, Size / 2, Faint);
            painter.Canvas.Scale(1.1f);
            Gilding(painter, Color.White);
            Gilding(painter, Faint);
            painter.Box(0, 0, Size, Size, 0, Faint, Color.Black);
        });
        Clip(painter, static canvas => ClipCorners(canvas, 5), () =>
        {
            Pictures(painter, icon, Color.White);
            Pictures(painter, photo, Color.White);
            Pictures(painter, photo, Faint);
            painter.Skin(new Plate(), Size, Size, Color.White);
            painter.Glow(Size / 2, Size / 2, Size / 2, Color.White);
            painter.Glow(Size / 2, Size / 2, Size / 2, Faint);
            painter.Canvas.Scale(2); // a text that the clip does not touch is drawn without it
            painter.Text(plain, Plain, Size, Color.White);
        });
        Clip(painter, ClipBetweenPixels, () =>
        {
            Pictures(painter, photo, Color.White);
            painter.Canvas.Scale(2);
            painter.Text(plain, Plain, Size, Color.White);
        });
        Clip(painter, static canvas => ClipCorners(canvas, Size / 2), () =>
        {
            Pictures(painter, icon, Color.White);
            painter.Skin(new Plate(), Size, Size, Color.White);
        });
        foreach (var scale in new[] { 1.1f, 1.5f }) // rounding errors make a difference between the corners
        {
            Clip(painter, canvas => ClipStretched(canvas, scale), () =>
            {
                Pictures(painter, photo, Color.White);
                painter.Skin(new Plate(), Size, Size, Color.White);
                painter.Picture(photo, SKRect.Create(0.3f, 0.3f, Size, Size), Color.White);
            });
        }
        Clip(painter, ClipSlanted, () =>
        {
            painter.Rays(Size / 2, Size / 2, Size, Color.White);
            painter.Glow(Size / 2, Size / 2, Size / 2, Color.White);
            painter.Glow(Size / 2, Size / 2, Size / 2, Faint);
            painter.Box(0, 0, Size, Size, 0, Color.White, Color.Black.WithAlpha(0));
            painter.Box(0, 0.5f, Size, Size, 0, Color.White, Color.Black.WithAlpha(0));
        });
    }

    public void Dispose()
    {
        icon.Dispose();
        photo.Dispose();
        plain.Dispose();
        gilded.Dispose();
        outlined.Dispose();
    }

    private static void Clip(Painter painter, Action<SKCanvas> clip, Action draw)
    {
        painter.Canvas.Save();
        clip(painter.Canvas);
        draw();
        painter.Canvas.Restore();
    }

    /// <summary>Draws a picture on whole pixels, where its edges need no smoothing, and turned.</summary>
    private static void Pictures(Painter painter, PhotoPicture picture, Color color)
    {
        painter.Picture(picture, SKRect.Create(Size, Size), color);
        painter.Box(0, 0, Size, Size, 0, color); // otherwise both pictures would be drawn in one batch
        painter.Canvas.Save();
        painter.Canvas.RotateDegrees(3);
        painter.Picture(picture, SKRect.Create(Size, Size), color);
        painter.Canvas.Restore();
    }

    /// <summary>Draws text with a gradient, straight and turned.</summary>
    private void Gilding(Painter painter, Color color)
    {
        painter.Text(gilded, Gilded, Size, color);
        painter.Canvas.Save();
        painter.Canvas.RotateDegrees(3);
        painter.Text(gilded, Gilded, Size, color);
        painter.Canvas.Restore();
    }

    private static void ClipCorners(SKCanvas canvas, float radius)
    {
        using SKRoundRect corners = new(SKRect.Create(Size, Size), radius);
        canvas.ClipRoundRect(corners, SKClipOperation.Intersect, true);
    }

    /// <summary>The edges are smooth, as in a page that moves in.</summary>
    private static void ClipBetweenPixels(SKCanvas canvas)
    {
        canvas.Translate(0.3f, 0.3f);
        ClipCorners(canvas, 0);
    }

    /// <summary>Corners are elliptical in what is just popping up.</summary>
    private static void ClipStretched(SKCanvas canvas, float scale)
    {
        canvas.Scale(1, scale);
        ClipCorners(canvas, 5);
    }

    private static void ClipSlanted(SKCanvas canvas)
    {
        using var shape = SKPath.ParseSvgPathData("M0 2L24 0V22L0 24Z");
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
    }

    private static PhotoPicture Blank(int size)
    {
        using SKBitmap pixels = new(size, size);
        pixels.Erase(SKColors.White);
        return new(SKImage.FromBitmap(pixels));
    }

    private static TextLayout Lay(string text, TextStyle style, Fonts fonts) => new(new(text, style, fonts), style, Size, Size);

    private sealed record Plate : Skin
    {
        public override float Ends => 8;
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 6, Color.White);
    }
}
