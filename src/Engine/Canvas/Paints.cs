/*
 * Hands out paints whose costly part, a shader or filter, is built once per key, while opacity is
 * written anew at each request. Each request looks up its key, builds the paint on a miss, then
 * sets its colour through ColorOf, which applies the shared Alpha. Paints are shared and changed
 * in place: use one before requesting the same key again, and set Alpha before requesting, not
 * after.
 */
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Cache of Skia paints with their shaders and filters, so that a frame in which nothing changes allocates nothing.</summary>
internal sealed class Paints : IDisposable
{
    private readonly BoundedCache<(uint, uint, float, float), SKPaint> ramps = new(500);
    private readonly BoundedCache<(TextGradient, uint, float, float, float, float), SKPaint> gradients = new(200);
    private readonly BoundedCache<uint, SKPaint> tints = new(200);
    private readonly BoundedCache<uint, SKPaint> lights = new(100);
    private readonly BoundedCache<int, SKPaint> blurs = new(100);

    /// <summary>The present opacity of all drawing calls.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>
    /// Opacities multiply: a colour of 0.5 under an Alpha of 0.5 gives 0.25.
    /// </summary>
    public SKColor ColorOf(Color color) => color.WithAlpha(color.A * Alpha).ToSkia();

    /// <summary>A paint that multiplies a picture by a colour.</summary>
    public SKPaint Tint(Color color)
    {
        // The key leaves out opacity, so a picture that fades keeps using one entry.
        var key = color.WithAlpha(1).Packed;
        if (!tints.TryGet(key, out var paint))
        {
            paint = tints.Add(key, new() { IsAntialias = true });
            // White would multiply by one, so it needs no filter.
            if (color.WithAlpha(1) != Color.White) paint.ColorFilter = SKColorFilter.CreateBlendMode(color.WithAlpha(1).ToSkia(), SKBlendMode.Modulate);
        }
        return Faded(paint, color.A);
    }

    /// <summary>
    /// A vertical gradient. Both opacities are part of the shader and the key, so only Alpha is
    /// left to apply at the end.
    /// </summary>
    public SKPaint Ramp(Color top, Color bottom, float from, float to)
    {
        var key = (top.Packed, bottom.Packed, from, to);
        if (!ramps.TryGet(key, out var paint))
        {
            var shader = SKShader.CreateLinearGradient(new(0, from), new(0, to), [top.ToSkia(), bottom.ToSkia()], SKShaderTileMode.Clamp);
            paint = ramps.Add(key, new() { IsAntialias = true, Shader = shader });
        }
        return Faded(paint, 1);
    }

    /// <summary>
    /// The gradient has radius 1 around the origin, so the canvas transform must give it place and
    /// size.
    /// </summary>
    public SKPaint Light(Color color)
    {
        var key = color.WithAlpha(1).Packed;
        if (!lights.TryGet(key, out var paint))
        {
            SKColor[] colors = [color.WithAlpha(1).ToSkia(), color.WithAlpha(0.47f).ToSkia(), color.WithAlpha(0).ToSkia()];
            var shader = SKShader.CreateRadialGradient(new(0, 0), 1, colors, [0, 0.45f, 1], SKShaderTileMode.Clamp);
            paint = lights.Add(key, new() { IsAntialias = true, Shader = shader });
        }
        return Faded(paint, color.A);
    }

    public SKPaint Blur(float sigma, Color color)
    {
        // Sigma is cut down to quarter steps, so similar blurs share a paint: 2.6 gives key 10 and
        // a blur of 2.5. The smallest is 0.25.
        var key = Math.Max(1, (int)(sigma * 4));
        if (!blurs.TryGet(key, out var paint))
            paint = blurs.Add(key, new() { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, key / 4f) });
        paint.Color = ColorOf(color);
        return paint;
    }

    /// <summary>A gradient between four corner colours: a picture of 2 x 2 pixels, magnified with linear filtering.</summary>
    public SKPaint Spread(TextGradient gradient, Color color, float x, float y, float width, float height)
    {
        var key = (gradient, color.WithAlpha(1).Packed, x, y, width, height);
        if (!gradients.TryGet(key, out var paint))
        {
            using SKBitmap corners = new(2, 2);
            var tint = color.WithAlpha(1);
            corners.SetPixel(0, 0, (gradient.TopLeft * tint).ToSkia());
            corners.SetPixel(1, 0, (gradient.TopRight * tint).ToSkia());
            corners.SetPixel(0, 1, (gradient.BottomLeft * tint).ToSkia());
            corners.SetPixel(1, 1, (gradient.BottomRight * tint).ToSkia());
            using var pixels = SKImage.FromBitmap(corners);
            // Pixel centres, at 0.5 and 1.5, must land on the rectangle's edges: with x 10 and
            // width 40 they map to 10 and 50.
            SKMatrix spread = new(width, 0, x - width / 2, 0, height, y - height / 2, 0, 0, 1);
            var shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), spread);
            paint = gradients.Add(key, new() { IsAntialias = true, Shader = shader });
        }
        return Faded(paint, color.A);
    }

    public void Dispose()
    {
        ramps.Dispose();
        gradients.Dispose();
        tints.Dispose();
        lights.Dispose();
        blurs.Dispose();
    }

    /// <summary>
    /// White leaves the hue to the shader or filter; only the opacity matters here.
    /// </summary>
    private SKPaint Faded(SKPaint paint, float alpha)
    {
        paint.Color = ColorOf(Color.White.WithAlpha(alpha));
        return paint;
    }
}
