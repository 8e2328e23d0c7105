using Farshot.Engine.Cameras;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// The brushes of the interface. Places are in canvas units from the top left of what is being drawn, y down. Skins are drawn
/// once for each size, and then copied.
/// </summary>
public sealed class Painter : IDisposable
{
    private const float Bleed = 64; // room around a kept skin for its shadow
    private const int FramesUntilForgotten = 120;
    private const int FramesKept = 360; // what is used in many places lasts longer

    private const int LargeWidth = 700; // pixels

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKSamplingOptions Plain = new(SKFilterMode.Linear);

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
    private readonly SKRoundRect outer = new();
    private readonly SKRoundRect inner = new();

    private readonly Paints paints = new();
    private readonly Renderings<(Skin Skin, float Width, float Height)> skins;
    private readonly Renderings<Drawing> drawings;
    private readonly Kept<(Skin, float Width, float Height), Strokes> strokes = new(100);

    private readonly List<Baked> baked = [];
    private SKPath? rays;

    public Painter()
    {
        skins = new((key, _) => Bake(key.Skin, key.Width, key.Height));
        drawings = new((drawing, width) => Bake(drawing.Width, drawing.Height, width / drawing.Width, drawing.Draw));
    }

    /// <summary>What is drawn on. Skins and pictures may use it for what the brushes cannot do.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>The opacity of everything drawn now.</summary>
    public float Alpha { get => paints.Alpha; internal set => paints.Alpha = value; }

    /// <summary>Pixels for one canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The same where something is drawn now, which may be enlarged.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var matrix = Canvas.TotalMatrix;
            return MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        }
    }

    /// <summary>True in a headless host: what is kept as a picture then has it at once, and every run draws the same.</summary>
    public bool WorksInline { get; set; }

    /// <summary>How many pictures have been begun.</summary>
    public long FrameNumber { get; private set; }

    internal bool IsBaking { get; private set; }

    /// <summary>Finds the picture behind a camera's texture, where there is a graphics card.</summary>
    public Func<CameraTexture, SKImage?>? CameraPixels { get; set; }

    internal Dictionary<string, Picture> Sprites { get; init; } = [];

    /// <summary>A box with round corners.</summary>
    public void Box(float x, float y, float width, float height, float radius, Color color)
    {
        fill.Color = paints.ColorOf(color);
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, fill);
    }

    public void Box(float x, float y, float width, float height, float radius, Color top, Color bottom)
    {
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, paints.Ramp(top, bottom, y, y + height));
    }

    /// <summary>The line around a box, half inside and half outside.</summary>
    public void Frame(float x, float y, float width, float height, float radius, float thickness, Color color)
    {
        stroke.StrokeWidth = thickness;
        stroke.Color = paints.ColorOf(color);
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, stroke);
    }

    public void Shadow(float x, float y, float width, float height, float radius, float blur, Color color)
    {
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, paints.Blur(blur / 2, color));
    }

    /// <summary>Light, or shade, that lies along the upper inner edge of a box.</summary>
    public void Rim(float x, float y, float width, float height, float radius, float thickness, Color color)
    {
        outer.SetRect(new(x, y, x + width, y + height), radius, radius);
        inner.SetRect(new(x, y + thickness, x + width, y + height + 0.01f), radius, radius);
        fill.Color = paints.ColorOf(color);
        Canvas.Save();
        Canvas.ClipRoundRect(inner, SKClipOperation.Difference, true);
        Canvas.DrawRoundRect(outer, fill);
        Canvas.Restore();
    }

    /// <summary>A soft round light.</summary>
    public void Glow(float x, float y, float radius, Color color)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(radius);
        Canvas.DrawCircle(0, 0, 1, paints.Light(color));
        Canvas.Restore();
    }

    /// <summary>Beams that run out from a point.</summary>
    public void Rays(float x, float y, float reach, Color color, int count = 12)
    {
        rays ??= MakeRays();
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(reach);
        for (var i = 0; i < count; i++)
        {
            Shape(rays, color);
            Canvas.RotateDegrees(360f / count);
        }
        Canvas.Restore();

        static SKPath MakeRays()
        {
            using SKPathBuilder beam = new();
            beam.MoveTo(0, 0);
            beam.LineTo(-0.12f, -1);
            beam.LineTo(0.12f, -1);
            beam.Close();
            return beam.Detach();
        }
    }

    public void Circle(float x, float y, float radius, Color color)
    {
        fill.Color = paints.ColorOf(color);
        Canvas.DrawCircle(x, y, radius, fill);
    }

    public void Shape(SKPath path, Color color)
    {
        fill.Color = paints.ColorOf(color);
        Canvas.DrawPath(path, fill);
    }

    /// <summary>A shape coloured from top to bottom.</summary>
    public void Shape(SKPath path, Color top, Color bottom)
    {
        var bounds = path.Bounds;
        Canvas.DrawPath(path, paints.Ramp(top, bottom, bounds.Top, bounds.Bottom));
    }

    /// <summary>A shape with other colours in other places.</summary>
    public void Shape(SKPath path, SKShader colors)
    {
        using SKPaint paint = new() { IsAntialias = true, Shader = colors, Color = paints.ColorOf(Color.White) };
        Canvas.DrawPath(path, paint);
    }

    public void Outline(SKPath path, float thickness, Color color)
    {
        stroke.StrokeWidth = thickness;
        stroke.Color = paints.ColorOf(color);
        Canvas.DrawPath(path, stroke);
    }

    /// <summary>Keeps what is drawn until the next Restore of the canvas inside a box.</summary>
    public void ClipTo(float x, float y, float width, float height, float radius)
    {
        outer.SetRect(new(x, y, x + width, y + height), radius, radius);
        Canvas.Save();
        Canvas.ClipRoundRect(outer, SKClipOperation.Intersect, true);
    }

    /// <summary>Keeps what is drawn next inside the filled part of a box.</summary>
    internal void ClipToFilling(FillFrom from, float amount, float width, float height)
    {
        const float Around = 100; // contours and shadows reach beyond the box
        if (from is FillFrom.Around)
        {
            var reach = width + height;
            using SKPathBuilder slice = new();
            slice.MoveTo(width / 2, height / 2);
            slice.ArcTo(SKRect.Create(width / 2 - reach, height / 2 - reach, 2 * reach, 2 * reach), -90, 360 * amount, false);
            slice.Close();
            using var path = slice.Detach();
            Canvas.ClipPath(path, SKClipOperation.Intersect, true);
            return;
        }
        Canvas.ClipRect(from switch
        {
            FillFrom.Left => new(-Around, -Around, width * amount, height + Around),
            FillFrom.Right => new(width * (1 - amount), -Around, width + Around, height + Around),
            FillFrom.Top => new(-Around, -Around, width + Around, height * amount),
            _ => new(-Around, height * (1 - amount), width + Around, height + Around),
        }, SKClipOperation.Intersect, true);
    }

    public void Picture(Picture picture, SKRect box, Color color)
    {
        if (picture.PixelsFor(this, box.Width * Scale) is { } pixels)
            Canvas.DrawImage(pixels, box, NeedsCopies(picture, pixels, box) ? Smooth : Plain, paints.Tint(color));
        else if (picture is Drawing drawing) DrawItself(drawing, box, color);
    }

    /// <summary>
    /// Smaller copies make shrunk pictures smooth. For what changes in every frame they would cost more than all else, and for a
    /// photograph that fills the screen they would hold up its first frame, though it is hardly shrunk.
    /// </summary>
    private bool NeedsCopies(Picture picture, SKImage pixels, SKRect box) =>
        picture is not CameraPicture { IsStill: false } && (pixels.Width < LargeWidth || pixels.Width > 2 * box.Width * Scale);

    /// <summary>Its pixels are still being made.</summary>
    private void DrawItself(Drawing drawing, SKRect box, Color color)
    {
        var alpha = Alpha;
        Canvas.SaveLayer(box, paints.Tint(color));
        Canvas.Translate(box.Left, box.Top);
        Canvas.Scale(box.Width / drawing.Width, box.Height / drawing.Height);
        Alpha = 1;
        drawing.Draw(this);
        Alpha = alpha;
        Canvas.Restore();
    }

    public void Skin(Skin skin, float width, float height, Color color)
    {
        var alpha = Alpha;
        if (skin.IsPassing)
        {
            Alpha *= color.A;
            if (Alpha < 1) skin.Draw(this, width, height);
            else Repeat(skin, width, height);
            Alpha = alpha;
            return;
        }
        var (keptWidth, keptHeight) = (Math.Min(width, 2 * skin.Ends + 4), Math.Min(height, skin.MostHeight));
        if (skins.Find((skin, keptWidth, keptHeight), FrameNumber) is not { } pixels)
        {
            Alpha *= color.A;
            skin.Draw(this, width, height);
            Alpha = alpha;
            return;
        }
        var (centerX, centerY) = (pixels.Width / 2, pixels.Height / 2);
        SKRectI middle = new(centerX - 1, centerY, centerX + 1, centerY + 1);
        if (keptHeight < height)
        {
            var end = (int)((skin.Ends + Bleed) * Scale);
            (middle.Top, middle.Bottom) = (end, pixels.Height - end);
        }
        SKRect box = new(-Bleed, -Bleed, width + Bleed, height - keptHeight + pixels.Height / Scale - Bleed);
        DrawSlices(pixels, middle, box, color);
    }

    /// <summary>What is drawn a second time in the same way is written down stroke by stroke: from then on nobody has to think about it.</summary>
    private void Repeat(Skin skin, float width, float height)
    {
        var key = (skin, width, height);
        if (!strokes.Has(key, out var known))
        {
            strokes.Keep(key, new());
            skin.Draw(this, width, height);
            return;
        }
        Canvas.DrawPicture(known.Picture ??= Record());

        SKPicture Record()
        {
            using SKPictureRecorder recorder = new();
            var canvas = Canvas;
            Canvas = recorder.BeginRecording(new(-width, -height, 2 * width, 2 * height));
            try { skin.Draw(this, width, height); }
            finally { Canvas = canvas; }
            return recorder.EndRecording();
        }
    }

    /// <summary>A picture in the canvas' own pixels.</summary>
    internal void Pixels(SKImage pixels, float x, float y) =>
        Canvas.DrawImage(pixels, SKRect.Create(x, y, pixels.Width / Scale, pixels.Height / Scale), Smooth, paints.Tint(Color.White));

    internal void Text(TextLayout text, TextStyle style, float width, Color color)
    {
        if (style.Outline > 0 && color.A * Alpha < 0.98f)
        {
            // Faded letters would let their own contour shine through: they are drawn whole, and faded as a picture.
            var alpha = Alpha;
            var around = text.Size + style.Outline * 2 + style.Drop; // for what hangs out of the lines
            var sides = Math.Max(0, text.Width - width) + around;
            SKRect room = new(-sides, text.Top - around, width + sides, text.Top + text.Height + around);
            Canvas.SaveLayer(room, paints.Tint(Color.White.WithAlpha(color.A))); // without limits it would be as large as the window
            Alpha = 1;
            Text(text, style, width, color.WithAlpha(1));
            Alpha = alpha;
            Canvas.Restore();
            return;
        }
        if (style.Outline > 0) Contour(text, style);
        foreach (var (letters, own) in text.Pieces)
        {
            if (own is null && style.Gradient is { } gradient)
            {
                Canvas.DrawText(letters, 0, 0, paints.Spread(gradient, color, (width - text.Width) / 2, text.Top, text.Width, text.Height));
                continue;
            }
            fill.Color = paints.ColorOf(own is { } marked ? marked.WithAlpha(marked.A * color.A) : color);
            Canvas.DrawText(letters, 0, 0, fill);
        }
        foreach (var (name, isTinted, box) in text.Sprites)
            if (Sprites.TryGetValue(name, out var sprite)) Picture(sprite, box, isTinted ? color : Color.White.WithAlpha(color.A));
    }

    private void Contour(TextLayout text, TextStyle style)
    {
        var shrunk = text.Size / style.Size;
        stroke.Color = paints.ColorOf(style.OutlineColor);
        stroke.StrokeWidth = style.Outline * 2 * shrunk;
        foreach (var (letters, _) in text.Pieces)
        {
            if (style.Drop > 0) Canvas.DrawText(letters, 0, style.Drop * shrunk, stroke);
            Canvas.DrawText(letters, 0, 0, stroke);
        }
    }

    /// <summary>Begins a picture. What depends on the size of its pixels is forgotten when that changes.</summary>
    internal void Begin(SKCanvas canvas, float scale)
    {
        Canvas = canvas;
        Alpha = 1;
        FrameNumber++;
        Forget(all: scale != Scale);
        if (scale == Scale)
        {
            if (FrameNumber % FramesUntilForgotten == 0) FreeUnseen(FrameNumber - FramesKept);
            return;
        }
        Scale = scale;
        skins.Dispose();
        strokes.Dispose();
    }

    /// <summary>Frees the pixels of what has not been drawn since a certain frame.</summary>
    public void FreeUnseen(long since)
    {
        skins.FreeUnseen(since);
        drawings.FreeUnseen(since);
    }

    /// <summary>Frees the picture of an object when it has not been seen for a while.</summary>
    internal void Remember(Baked picture) => baked.Add(picture);

    private void Forget(bool all)
    {
        for (var i = baked.Count - 1; i >= 0; i--)
        {
            if (!all && baked[i].IsKept && FrameNumber - baked[i].LastUse < FramesUntilForgotten) continue;
            baked[i].Forget();
            baked.RemoveAt(i);
        }
    }

    /// <summary>Draws a picture before it is wanted, while nobody looks.</summary>
    public void Prepare(Picture picture)
    {
        if (FrameNumber > 0) picture.PixelsFor(this, picture.Width * Scale); // a headless game draws no frames, so it would never free the pixels
    }

    /// <summary>The pixels of a drawing, at least so many across once they are ready.</summary>
    internal SKImage? PixelsOf(Drawing drawing, int width) => drawings.Find(drawing, FrameNumber, width, !IsBaking);

    /// <summary>Draws into a picture of its own.</summary>
    internal Rendering Bake(float width, float height, float pixelsPerUnit, Action<Painter> draw)
    {
        var (pixelWidth, pixelHeight) = ((int)MathF.Ceiling(width * pixelsPerUnit), (int)MathF.Ceiling(height * pixelsPerUnit));
        using SKPictureRecorder recorder = new();
        var (canvas, alpha, wasBaking) = (Canvas, Alpha, IsBaking);
        (Canvas, Alpha, IsBaking) = (recorder.BeginRecording(SKRect.Create(pixelWidth, pixelHeight)), 1, true);
        try
        {
            Canvas.Scale(pixelsPerUnit);
            draw(this);
        }
        finally { (Canvas, Alpha, IsBaking) = (canvas, alpha, wasBaking); }
        return new(recorder.EndRecording(), pixelWidth, pixelHeight, WorksInline);
    }

    public void Dispose()
    {
        paints.Dispose();
        skins.Dispose();
        drawings.Dispose();
        strokes.Dispose();
        rays?.Dispose();
        fill.Dispose();
        stroke.Dispose();
    }

    private Rendering Bake(Skin skin, float width, float height) => Bake(width + 2 * Bleed, height + 2 * Bleed, Scale, painter =>
    {
        painter.Canvas.Translate(Bleed, Bleed);
        skin.Draw(painter, width, height);
    });

    /// <summary>Stretches only the middle of a picture.</summary>
    private void DrawSlices(SKImage pixels, SKRectI middle, SKRect box, Color color)
    {
        Canvas.Save();
        Canvas.Translate(box.Left, box.Top);
        Canvas.Scale(1 / Scale);
        Canvas.DrawImageNinePatch(pixels, middle, new(0, 0, box.Width * Scale, box.Height * Scale), SKFilterMode.Linear, paints.Tint(color));
        Canvas.Restore();
    }
}
