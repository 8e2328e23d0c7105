using Farshot.Engine.Cameras;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Drawing context of the interface, on top of Skia. Coordinates are canvas units from the top left of the object being drawn, y
/// down. Skins are rasterised once per size and then copied.
/// </summary>
public sealed class Painter : IDisposable
{
    private const float Bleed = 64; // space around a cached skin for its shadow
    private const int FramesUntilForgotten = 120;
    private const int FramesKept = 360; // often used content is kept longer

    private const int LargeWidth = 700; // pixels
    private const int QuickWidth = 240; // pixels; larger drawings would hold up the frame that shows them first

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKSamplingOptions Quick = new(SKFilterMode.Linear, SKMipmapMode.Nearest); // a third of the work for the processor
    private static readonly SKSamplingOptions Plain = new(SKFilterMode.Linear);

    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
    private readonly SKRoundRect outer = new();
    private readonly SKRoundRect inner = new();

    private readonly Paints paints = new();
    private readonly RenderingCache<(Skin Skin, float Width, float Height)> skins;
    private readonly RenderingCache<Drawing> drawings;
    private readonly BoundedCache<(Skin, float Width, float Height), RecordedDrawing> strokes = new(100);

    private readonly List<BitmapCache> baked = [];
    private SKPath? rays;
    private bool isPreparing;

    public Painter()
    {
        skins = new((key, _) => Bake(key.Skin, key.Width, key.Height));
        drawings = new((drawing, width) => Bake(drawing.Width, drawing.Height, width / drawing.Width, drawing.Draw));
    }

    /// <summary>The Skia canvas. Skins and pictures may use it for what the painter does not offer.</summary>
    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The present opacity of all drawing calls.</summary>
    public float Alpha { get => paints.Alpha; internal set => paints.Alpha = value; }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Pixels per unit with the present transformation, which may be enlarged.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var matrix = Canvas.TotalMatrix;
            return MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        }
    }

    /// <summary>True in a headless host: caches are rendered synchronously, so that every run draws the same.</summary>
    public bool WorksInline { get; set; }

    /// <summary>
    /// True in a window without a graphics card, where the processor draws everything: scenery is cached too, and shrunk pictures are read
    /// from one mipmap instead of two.
    /// </summary>
    public bool IsSoftware { get; set; }

    /// <summary>Number of frames begun so far.</summary>
    public long FrameNumber { get; private set; }

    internal bool IsBaking { get; private set; }

    /// <summary>Set when something was drawn without its final pixels: it must be drawn again in the next frame.</summary>
    internal bool IsProvisional { get; set; }

    /// <summary>Returns the pixels of a camera's texture; only set where there is a graphics card.</summary>
    public Func<CameraTexture, SKImage?>? CameraPixels { get; set; }

    internal Dictionary<string, Picture> Sprites { get; init; } = [];

    private SKSamplingOptions Shrunk => IsSoftware ? Quick : Smooth;

    /// <summary>Fills a box with round corners.</summary>
    public void Box(float x, float y, float width, float height, float radius, Color color)
    {
        fill.Color = paints.ColorOf(color);
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, fill);
    }

    public void Box(float x, float y, float width, float height, float radius, Color top, Color bottom) =>
        Box(x, y, width, height, radius, top, bottom, y, y + height);

    /// <param name="begin">Where the gradient starts; above it the colour is even.</param>
    /// <param name="end">Where the gradient ends.</param>
    public void Box(float x, float y, float width, float height, float radius, Color top, Color bottom, float begin, float end) =>
        Canvas.DrawRoundRect(x, y, width, height, radius, radius, paints.Ramp(top, bottom, begin, end));

    /// <summary>Draws the outline of a box, half inside and half outside.</summary>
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

    /// <summary>Draws a highlight or shade along the upper inner edge of a box.</summary>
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

    /// <summary>Draws a soft round light.</summary>
    public void Glow(float x, float y, float radius, Color color)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(radius);
        Canvas.DrawCircle(0, 0, 1, paints.Light(color));
        Canvas.Restore();
    }

    /// <summary>Draws beams from a point outwards.</summary>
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

    /// <summary>Fills a path with a vertical gradient.</summary>
    public void Shape(SKPath path, Color top, Color bottom)
    {
        var bounds = path.Bounds;
        Canvas.DrawPath(path, paints.Ramp(top, bottom, bounds.Top, bounds.Bottom));
    }

    /// <summary>Fills a path with a shader.</summary>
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

    /// <summary>
    /// Clips to a box until the next Restore of the canvas. Without round corners it ends at whole pixels, as smooth edges need shader
    /// programs of their own.
    /// </summary>
    public void ClipTo(float x, float y, float width, float height, float radius)
    {
        Canvas.Save();
        if (radius <= 0)
        {
            Canvas.ClipRect(SKRect.Create(x, y, width, height));
            return;
        }
        outer.SetRect(new(x, y, x + width, y + height), radius, radius);
        Canvas.ClipRoundRect(outer, SKClipOperation.Intersect, true);
    }

    /// <summary>Clips to the filled part of a box.</summary>
    internal void ClipToFilling(FillFrom from, float amount, float width, float height)
    {
        const float Around = 100; // space for contours and shadows outside the box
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
            Canvas.DrawImage(pixels, box, NeedsCopies(picture, pixels, box) ? Shrunk : Plain, paints.Tint(color));
        else
        {
            IsProvisional = true;
            if (picture is Drawing drawing) DrawItself(drawing, box, color);
        }
    }

    /// <summary>
    /// Whether to use mipmaps, which make shrunk pictures smooth. They are too expensive for pictures that change in every frame, and
    /// would delay the first frame of a full-screen photograph, which is hardly shrunk.
    /// </summary>
    private bool NeedsCopies(Picture picture, SKImage pixels, SKRect box) =>
        picture is not CameraPicture { IsStill: false } && (pixels.Width < LargeWidth || pixels.Width > 2 * box.Width * Scale);

    /// <summary>Records the vector picture itself while its pixels are being rendered.</summary>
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
        if (skin.IsUncached)
        {
            if (IsSoftware && skin.IsScenery && !IsBaking)
            {
                Scenery(skin, width, height, color);
                return;
            }
            Alpha *= color.A;
            if (Alpha < 1) skin.Draw(this, width, height);
            else Repeat(skin, width, height);
            Alpha = alpha;
            return;
        }
        var (keptWidth, keptHeight) = (Math.Min(width, 2 * skin.Ends + 4), Math.Min(height, skin.MostHeight));
        if (skins.Find((skin, keptWidth, keptHeight), FrameNumber, isDrawnNow: !IsBaking) is not { } pixels)
        {
            IsProvisional = true;
            Alpha *= color.A;
            skin.Draw(this, width, height);
            Alpha = alpha;
            return;
        }
        var bleed = Bleed - (PixelsAcross(keptWidth + 2 * Bleed, Scale) - pixels.Width) / 2 / Scale; // without the transparent border that was cut off
        var (centerX, centerY) = (pixels.Width / 2, pixels.Height / 2);
        SKRectI middle = new(centerX - 1, centerY, centerX + 1, centerY + 1);
        if (keptHeight < height)
        {
            var end = (int)((skin.Ends + bleed) * Scale);
            (middle.Top, middle.Bottom) = (end, pixels.Height - end);
        }
        SKRect box = new(-bleed, -bleed, width + bleed, height - keptHeight + pixels.Height / Scale - bleed);
        DrawSlices(pixels, middle, box, color);
    }

    /// <summary>Draws a cached skin without stretching it. While a page begins to fade in, it may be missing until a worker has rasterised it.</summary>
    private void Scenery(Skin skin, float width, float height, Color color)
    {
        if (skins.Find((skin, width, height), FrameNumber, isDrawnNow: Alpha * color.A > 0.5f) is not { } pixels)
        {
            IsProvisional = true;
            return;
        }
        var margin = MarginOf(skin);
        Canvas.DrawImage(pixels, SKRect.Create(-margin, -margin, pixels.Width / Scale, pixels.Height / Scale), Plain, paints.Tint(color));
    }

    /// <summary>Space around a cached skin for its shadow.</summary>
    private static float MarginOf(Skin skin) => !skin.IsScenery ? Bleed : skin.IsOpaque ? 0 : skin.Overhang;

    /// <summary>Records the drawing commands of a skin that is drawn a second time in the same way, and replays them from then on.</summary>
    private void Repeat(Skin skin, float width, float height)
    {
        var key = (skin, width, height);
        if (!strokes.TryGet(key, out var known))
        {
            strokes.Add(key, new());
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

    /// <summary>Draws an image pixel by pixel, without scaling.</summary>
    internal void Pixels(SKImage pixels, float x, float y) =>
        Canvas.DrawImage(pixels, SKRect.Create(x, y, pixels.Width / Scale, pixels.Height / Scale), Shrunk, paints.Tint(Color.White));

    internal void Text(TextLayout text, TextStyle style, float width, Color color)
    {
        if (style.Outline > 0 && color.A * Alpha < 0.98f)
        {
            // The outline would shine through translucent letters, so the text is drawn opaque into a layer, which is then faded.
            var alpha = Alpha;
            var around = text.Size + style.Outline * 2 + style.Drop; // space for what extends beyond the lines
            var sides = Math.Max(0, text.Width - width) + around;
            SKRect room = new(-sides, text.Top - around, width + sides, text.Top + text.Height + around);
            Canvas.SaveLayer(room, paints.Tint(Color.White.WithAlpha(color.A))); // without bounds, the layer would be as large as the window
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

    /// <summary>Begins a frame. Caches that depend on the scale are cleared when it changes.</summary>
    internal void Begin(float scale)
    {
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

    /// <summary>Frees the pixels of everything that has not been drawn since a certain frame.</summary>
    public void FreeUnseen(long since)
    {
        skins.FreeUnseen(since);
        drawings.FreeUnseen(since);
    }

    /// <summary>Registers a cached object, whose bitmap is freed when it has not been drawn for a while.</summary>
    internal void Remember(BitmapCache picture) => baked.Add(picture);

    private void Forget(bool all)
    {
        for (var i = baked.Count - 1; i >= 0; i--)
        {
            if (!all && baked[i].IsKept && FrameNumber - baked[i].LastUse < FramesUntilForgotten) continue;
            baked[i].Forget();
            baked.RemoveAt(i);
        }
    }

    /// <summary>Rasterises a picture in advance on a worker thread, for example behind a loading screen.</summary>
    public void Prepare(Picture picture)
    {
        if (FrameNumber == 0) return; // a headless game draws no frames, so it would never free the pixels
        isPreparing = true;
        picture.PixelsFor(this, picture.Width * Scale);
        isPreparing = false;
    }

    /// <summary>The cached pixels of a drawing, with at least this width once they are ready.</summary>
    internal SKImage? PixelsOf(Drawing drawing, int width)
    {
        var (wanted, isDrawnNow) = (width, !IsBaking && !isPreparing);
        if (isDrawnNow && !WorksInline && width > QuickWidth && !drawings.Has(drawing)) width = QuickWidth; // the next frame asks for the finer one
        var pixels = drawings.Find(drawing, FrameNumber, isDrawnNow, width);
        if (pixels?.Width < wanted) IsProvisional = true; // finer ones are being rendered
        return pixels;
    }

    /// <summary>Renders drawing commands into an image.</summary>
    /// <param name="margin">Width of the border that is cut off as far as it is transparent.</param>
    internal Rendering Bake(float width, float height, float pixelsPerUnit, Action<Painter> draw, float margin = 0)
    {
        var (pixelWidth, pixelHeight) = (PixelsAcross(width, pixelsPerUnit), PixelsAcross(height, pixelsPerUnit));
        using SKPictureRecorder recorder = new();
        var (canvas, alpha, wasBaking) = (Canvas, Alpha, IsBaking);
        (Canvas, Alpha, IsBaking) = (recorder.BeginRecording(SKRect.Create(pixelWidth, pixelHeight)), 1, true);
        try
        {
            Canvas.Scale(pixelsPerUnit);
            draw(this);
        }
        finally { (Canvas, Alpha, IsBaking) = (canvas, alpha, wasBaking); }
        return new(recorder.EndRecording(), pixelWidth, pixelHeight, WorksInline, (int)(margin * pixelsPerUnit));
    }

    private static int PixelsAcross(float length, float pixelsPerUnit) => (int)MathF.Ceiling(length * pixelsPerUnit);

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

    private Rendering Bake(Skin skin, float width, float height)
    {
        var margin = MarginOf(skin);
        return Bake(width + 2 * margin, height + 2 * margin, Scale, painter =>
        {
            painter.Canvas.Translate(margin, margin);
            skin.Draw(painter, width, height);
        }, skin.IsScenery ? 0 : margin);
    }

    /// <summary>Draws an image in nine slices: only its middle is stretched.</summary>
    private void DrawSlices(SKImage pixels, SKRectI middle, SKRect box, Color color)
    {
        Canvas.Save();
        Canvas.Translate(box.Left, box.Top);
        Canvas.Scale(1 / Scale);
        Canvas.DrawImageNinePatch(pixels, middle, new(0, 0, box.Width * Scale, box.Height * Scale), SKFilterMode.Linear, paints.Tint(color));
        Canvas.Restore();
    }
}
