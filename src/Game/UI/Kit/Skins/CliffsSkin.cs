using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Background: pillars of rock in the morning mist.</summary>
public sealed record CliffsSkin : Skin
{
    private static readonly Color SkyTop = Color.Parse("#2f7fd8");
    private static readonly Color SkyMiddle = Color.Parse("#74c4fa");
    private static readonly Color SkyBottom = Color.Parse("#eaf6fd");
    private static readonly Color Sun = Color.Parse("#fff3cf");
    private static readonly Color Mist = Color.Parse("#f3faff");

    // From the farthest to the nearest: the centre and half the width as fractions of the picture's width, the height of the top,
    // colours of rock and grass.
    private static readonly Pillar[] Pillars =
    [
        new(0.36f, 0.07f, 0.50f, "#a6d2f1", "#b4dcd9"), new(0.80f, 0.06f, 0.47f, "#a6d2f1", "#b4dcd9"),
        new(0.10f, 0.10f, 0.56f, "#93c0e6", "#9dd4b4"), new(0.64f, 0.09f, 0.59f, "#93c0e6", "#9dd4b4"),
        new(0.95f, 0.15f, 0.66f, "#7fa6d2", "#86c98a"), new(0.30f, 0.13f, 0.71f, "#7fa6d2", "#86c98a"),
    ];

    public override bool IsUncached => true; // so large that the GPU draws it faster than the CPU
    public override bool IsOpaque => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height * 0.45f, 0, SkyTop, SkyMiddle);
        painter.Box(0, height * 0.45f - 4, width, height * 0.55f + 4, 0, SkyMiddle, SkyBottom);
        painter.Glow(width * 0.5f, height * 0.31f, height * 0.42f, Sun.WithAlpha(0.85f));
        painter.Rays(width * 0.5f, height * 0.31f, width + height, Color.White.WithAlpha(0.07f), 14);
        foreach (var pillar in Pillars) Draw(painter, pillar, width, height);
        painter.Box(0, height * 0.62f, width, height * 0.38f + 1, 0, Mist.WithAlpha(0), Mist);
    }

    private static void Draw(Painter painter, Pillar pillar, float width, float height)
    {
        var (x, half, top) = (pillar.X * width, pillar.Half * width, pillar.Top * height);
        var cap = half * 0.22f;
        painter.Shape(Trunk(x, half, top, height), pillar.Rock, SkyBottom);
        using SKPathBuilder shade = new();
        shade.MoveTo(x + half * 0.25f, top);
        shade.LineTo(x + half, top);
        shade.LineTo(x + half * 0.86f, height);
        shade.LineTo(x + half * 0.4f, height);
        shade.Close();
        using var side = shade.Detach();
        painter.Shape(side, (pillar.Rock * 0.86f).WithAlpha(0.55f), pillar.Rock.WithAlpha(0));
        painter.Box(x - half * 1.08f, top - cap, half * 2.16f, cap * 2, cap, pillar.Grass);
        for (var tuft = -2; tuft <= 2; tuft++)
            painter.Circle(x + tuft * half * 0.42f, top + cap * (0.5f + 0.35f * ((tuft + 2) % 2)), cap * 0.72f, pillar.Grass);
    }

    private static SKPath Trunk(float x, float half, float top, float height)
    {
        using SKPathBuilder trunk = new();
        trunk.MoveTo(x - half, top);
        trunk.LineTo(x + half, top);
        trunk.LineTo(x + half * 0.86f, height);
        trunk.LineTo(x - half * 0.8f, height);
        trunk.Close();
        return trunk.Detach();
    }

    private sealed record Pillar(float X, float Half, float Top, Color Rock, Color Grass)
    {
        public Pillar(float x, float half, float top, string rock, string grass) : this(x, half, top, Color.Parse(rock), Color.Parse(grass)) { }
    }
}
