using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;
using SkiaSharp;

namespace Farshot.Game.UI.Effects;

/// <summary>Particle burst of light and small stars for a hit, played when enabled.</summary>
public sealed class StarSparks : Graphic
{
    private const int Count = 34;
    private const float Seconds = 1.1f;

    [Inject] private readonly FrameTime time = null!;

    private double start;

    public StarSparks() => IsHitTarget = false;

    /// <summary>The colour of the flash. The stars are always golden.</summary>
    public Color Light { get; set; } = Color.Parse("#fff6c8");

    /// <summary>Whether the object is destroyed after the effect.</summary>
    public bool IsSingle { get; init; }

    /// <summary>Plays a burst in the centre of the parent, behind its other children.</summary>
    /// <param name="size">Diameter of the burst.</param>
    /// <returns>The transform of the burst, for moving it.</returns>
    public static Transform Burst(SceneObject parent, float size, Color? light = null)
    {
        StarSparks sparks = new() { IsSingle = true };
        if (light is { } color) sparks.Light = color;
        SceneObject burst = new("Sparks") { Components = { new Placement { SizeDelta = new(size), IsFree = true }, sparks } };
        parent.Children.Add(burst);
        burst.SiblingIndex = 0;
        return burst.Transform;
    }

    protected override float Overhang => 240; // the stars fly out of the circle and fall

    protected override void OnEnable()
    {
        base.OnEnable();
        start = time.Unscaled;
    }

    protected override void OnUpdate()
    {
        Redraw();
        if (IsSingle && time.Unscaled - start > Seconds) Object.Destroy();
    }

    protected override void Draw(Painter painter, float width, float height)
    {
        var part = (float)(time.Unscaled - start) / Seconds;
        if (part >= 1) return;
        var (x, y, reach) = (width / 2, height / 2, width / 2);
        var spread = 1 - MathF.Pow(1 - part, 5);
        var light = MathF.Pow(1 - part, 6); // a short flash without a long fade
        painter.Glow(x, y, reach * (0.6f + 0.4f * spread), Light.WithAlpha(light));
        for (var spark = 0; spark < Count; spark++)
        {
            var own = QuasiRandom.X(spark);
            var (sin, cos) = MathF.SinCos(spark * 2.4f); // the golden angle distributes them evenly
            var way = reach * spread * (0.45f + 0.75f * own);
            var size = reach * (0.045f + 0.075f * QuasiRandom.Y(spark)) * (1 - part * part);
            var box = SKRect.Create(x + cos * way - size / 2, y + sin * way + 160 * part * part - size / 2, size, size);
            painter.Picture(SignIcons.Star, box, Color.White.WithAlpha(Math.Min(1, (1 - part) * 2)));
        }
    }
}
