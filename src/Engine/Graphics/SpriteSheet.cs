using SkiaSharp;

namespace Farshot.Engine.Graphics;

/// <summary>Texture atlas of all sprites, drawn at start: white where they are light, grey where they are shaded.</summary>
public static class SpriteSheet
{
    public const int CellSize = 128;
    public const int Columns = 8;
    public const int Rows = 4;

    private const float Margin = 6; // pixels: keeps neighbours apart in the mipmaps

    /// <summary>The part of the atlas with a sprite.</summary>
    public static SKRectI CellOf(Sprite sprite) => SKRectI.Create((int)sprite % Columns * CellSize, (int)sprite / Columns * CellSize, CellSize, CellSize);

    /// <summary>Draws the atlas, which the caller disposes of.</summary>
    public static SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Columns * CellSize, Rows * CellSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        foreach (var sprite in Enum.GetValues<Sprite>())
        {
            var cell = CellOf(sprite);
            canvas.Save();
            canvas.ClipRect(cell);
            canvas.Translate(cell.MidX, cell.MidY);
            canvas.Scale(CellSize / 2f - Margin); // sprites are drawn from -1 to 1, y down
            Draw(sprite, canvas);
            canvas.Restore();
        }
        return surface.Snapshot();
    }

    private static void Draw(Sprite sprite, SKCanvas canvas)
    {
        switch (sprite)
        {
            case Sprite.Glow: Disc(canvas, 0, 0, 1, static r => (1 - r) * (1 - r)); break;
            case Sprite.Puff: DrawPuff(canvas); break;
            case Sprite.Spark: canvas.Scale(1, 0.16f); Disc(canvas, 0, 0, 1, static r => 1 - r * r); break;
            case Sprite.Glint: DrawGlint(canvas); break;
            case Sprite.Star: Shape(canvas, StarPath(5, 0.5f), 1); break;
            case Sprite.Ring: Disc(canvas, 0, 0, 1, static r => MathF.Pow(Bump(r, 0.86f, 0.14f), 1.5f)); break;
            case Sprite.Leaf:
                DrawBlade(canvas, "M-1,0 C-.55,-.62 .35,-.62 1,0 C.35,.62 -.55,.62 -1,0 Z",
                    "M-1,0 L1,0 M-.5,0 L-.15,-.32 M-.5,0 L-.15,.32 M0,0 L.35,-.28 M0,0 L.35,.28");
                break;
            case Sprite.Petal:
                DrawBlade(canvas, "M-.95,0 C-.6,-.75 .5,-.85 .92,-.3 C.98,-.15 .8,-.05 .7,0 C.8,.05 .98,.15 .92,.3 C.5,.85 -.6,.75 -.95,0 Z", "M-.9,0 L.1,0");
                break;
            case Sprite.Snowflake: DrawSnowflake(canvas); break;
            case Sprite.Drop: DrawRounded(canvas, "M0,-1 C.12,-.45 .62,-.05 .62,.38 C.62,.78 .3,1 0,1 C-.3,1 -.62,.78 -.62,.38 C-.62,-.05 -.12,-.45 0,-1 Z"); break;
            case Sprite.Shard: Shape(canvas, "M-1,.12 L.1,-.5 L1,-.05 Z", 1); Shape(canvas, "M-1,.12 L1,-.05 L.2,.42 Z", 0.62f); break;
            case Sprite.Feather:
                DrawBlade(canvas, "M-1,.06 C-.7,-.42 .2,-.55 1,-.1 C.5,.2 -.3,.42 -.62,.2 L-.5,.12 L-.74,.16 L-.66,.06 Z", "M-1,.06 C-.4,-.02 .3,-.12 1,-.1");
                break;
            case Sprite.Confetti: Shape(canvas, "M-.8,-.5 L.8,-.5 L.8,0 L-.8,0 Z", 1); Shape(canvas, "M-.8,0 L.8,0 L.8,.5 L-.8,.5 Z", 0.72f); break;
            case Sprite.Bubble:
                Disc(canvas, 0, 0, 1, static r => Bump(r, 0.88f, 0.1f) * 0.9f + (r < 0.95f ? 0.12f : 0));
                Disc(canvas, -0.35f, -0.38f, 0.24f, static r => 1 - r * r);
                break;
            case Sprite.Heart:
                DrawRounded(canvas, "M0,.92 C-1.2,.05 -1.05,-.85 -.48,-.85 C-.2,-.85 0,-.62 0,-.42 C0,-.62 .2,-.85 .48,-.85 C1.05,-.85 1.2,.05 0,.92 Z");
                break;
            case Sprite.Bolt: Shape(canvas, "M.25,-1 L-.55,.12 L-.05,.12 L-.3,1 L.58,-.25 L.05,-.25 Z", 1); break;
            case Sprite.Flame: DrawFlame(canvas); break;
            case Sprite.Cross: DrawOutlined(canvas, "M-.62,-.62 L.62,.62 M.62,-.62 L-.62,.62"); break;
            case Sprite.Hoop: DrawOutlined(canvas, "M0,-.74 A.74,.74 0 1 1 0,.74 A.74,.74 0 1 1 0,-.74 Z"); break;
            case Sprite.Target: DrawTarget(canvas); break;
            case Sprite.Blot: DrawBlot(canvas); break;
            case Sprite.Shade: Disc(canvas, 0, 0, 1, static r => { var k = 1 - r * r; return k * k * (3 - 2 * k); }); break;
        }
    }

    private static float Bump(float value, float middle, float width) => MathF.Max(0, 1 - MathF.Abs(value - middle) / width);

    /// <summary>Draws a disc whose opacity depends on the distance from its centre.</summary>
    private static void Disc(SKCanvas canvas, float x, float y, float radius, Func<float, float> opacity, float light = 1)
    {
        const int steps = 32;
        var colors = new SKColor[steps + 1];
        for (var i = 0; i <= steps; i++) colors[i] = Gray(light, opacity(i / (float)steps));
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius, colors, SKShaderTileMode.Decal);
        using SKPaint paint = new() { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(x, y, radius, paint);
    }

    private static void Shape(SKCanvas canvas, string path, float light)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using SKPaint paint = new() { Color = Gray(light), IsAntialias = true };
        canvas.DrawPath(shape, paint);
    }

    private static void Stroke(SKCanvas canvas, string path, float width, float light, float alpha = 1)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using SKPaint paint = new()
        {
            Color = Gray(light, alpha),
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(shape, paint);
    }

    private static SKColor Gray(float light, float alpha = 1)
    {
        var tone = (byte)(Math.Clamp(light, 0, 1) * 255);
        return new(tone, tone, tone, (byte)(Math.Clamp(alpha, 0, 1) * 255));
    }

    private static void DrawOutlined(SKCanvas canvas, string path)
    {
        Stroke(canvas, path, 0.5f, 0.05f);
        Stroke(canvas, path, 0.26f, 1);
    }

    private static void DrawPuff(SKCanvas canvas)
    {
        ReadOnlySpan<(float X, float Y, float Radius, float Light)> balls =
        [
            (0.30f, 0.30f, 0.58f, 0.62f), (-0.34f, 0.28f, 0.56f, 0.66f), (0, 0.05f, 0.72f, 0.80f),
            (0.36f, -0.16f, 0.50f, 0.90f), (-0.36f, -0.12f, 0.52f, 0.94f), (0.02f, -0.36f, 0.54f, 1),
        ];
        foreach (var ball in balls) Disc(canvas, ball.X, ball.Y, ball.Radius, static r => (1 - r * r) * (1 - r * r) * 0.85f, ball.Light);
    }

    private static void DrawGlint(SKCanvas canvas)
    {
        Disc(canvas, 0, 0, 0.45f, static r => (1 - r) * (1 - r));
        for (var ray = 0; ray < 2; ray++)
        {
            canvas.Save();
            canvas.Scale(1, 0.07f);
            Disc(canvas, 0, 0, 1, static r => MathF.Pow(1 - r, 1.2f));
            canvas.Restore();
            canvas.RotateDegrees(90);
        }
    }

    private static string StarPath(int points, float inner)
    {
        var corners = Enumerable.Range(0, points * 2).Select(i =>
        {
            var (angle, radius) = (i * MathF.PI / points - MathF.PI / 2, i % 2 == 0 ? 1 : inner);
            return FormattableString.Invariant($"{MathF.Cos(angle) * radius:0.###},{MathF.Sin(angle) * radius:0.###}");
        });
        return $"M{string.Join(" L", corners)} Z";
    }

    /// <summary>Draws a flat shape with a rib, one half of it shaded.</summary>
    private static void DrawBlade(SKCanvas canvas, string outline, string rib)
    {
        Shape(canvas, outline, 1);
        canvas.Save();
        canvas.ClipRect(new(-1, 0, 1, 1));
        Shape(canvas, outline, 0.80f);
        canvas.Restore();
        Stroke(canvas, rib, 0.06f, 0.62f);
    }

    private static void DrawRounded(SKCanvas canvas, string outline)
    {
        Shape(canvas, outline, 0.86f);
        Disc(canvas, -0.22f, -0.1f, 0.4f, static r => (1 - r) * 0.9f);
    }

    private static void DrawSnowflake(SKCanvas canvas)
    {
        Disc(canvas, 0, 0, 0.8f, static r => (1 - r) * 0.45f);
        for (var arm = 0; arm < 6; arm++)
        {
            Stroke(canvas, "M0,0 L0,-.92 M0,-.45 L-.24,-.66 M0,-.45 L.24,-.66 M0,-.7 L-.14,-.84 M0,-.7 L.14,-.84", 0.1f, 1);
            canvas.RotateDegrees(60);
        }
    }

    private static void DrawFlame(SKCanvas canvas)
    {
        Shape(canvas, "M.05,-1 C.2,-.5 .72,-.2 .66,.35 C.62,.8 .3,1 0,1 C-.34,1 -.66,.76 -.66,.32 C-.66,0 -.42,-.2 -.34,-.5 C-.2,-.3 -.1,-.3 -.06,-.42 C0,-.6 .04,-.8 .05,-1 Z", 0.7f);
        Shape(canvas, "M0,-.35 C.1,-.05 .4,.1 .38,.48 C.36,.8 .16,.92 0,.92 C-.2,.92 -.38,.76 -.38,.46 C-.38,.2 -.06,0 0,-.35 Z", 1);
    }

    private static void DrawTarget(SKCanvas canvas)
    {
        Disc(canvas, 0, 0, 0.84f, static r => 0.20f * r * r);
        for (var mark = 0; mark < 12; mark++)
        {
            Stroke(canvas, "M-.2,-.87 A.9,.9 0 0 1 .2,-.87", 0.085f, 1, mark % 3 == 0 ? 1 : 0.55f);
            canvas.RotateDegrees(30);
        }
        Disc(canvas, 0, 0, 1, static r => Bump(r, 0.74f, 0.05f) * 0.8f);
    }

    private static void DrawBlot(SKCanvas canvas)
    {
        using SKPathBuilder edge = new();
        for (var i = 0; i < 72; i++)
        {
            var angle = i * MathF.Tau / 72;
            var radius = 0.68f + 0.12f * MathF.Sin(angle * 5 + 1) + 0.08f * MathF.Sin(angle * 11) + 0.05f * MathF.Sin(angle * 23 + 2);
            SKPoint at = new(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius);
            if (i == 0) edge.MoveTo(at);
            else edge.LineTo(at);
        }
        edge.Close();
        using var shape = edge.Detach();
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.07f);
        using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true, MaskFilter = soft };
        canvas.DrawPath(shape, paint);
    }
}
