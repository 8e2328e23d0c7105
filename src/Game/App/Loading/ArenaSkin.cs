/*
 * Paints the arena from back to front: backdrop, rays, two lamp beams, a glow, then four rows of
 * crowd. Positions are mostly shares of the given size, so the picture adapts to the screen.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.App.Loading;

/// <summary>A full arena at night: light falls from above on its middle, and the crowd waits.</summary>
public sealed record ArenaSkin(Color Top, Color Bottom, Color Light) : Skin
{
    public override bool IsPassing => true; // as large as the screen

    public override void Draw(Painter painter, float width, float height)
    {
        var middle = height * 0.42f;
        painter.Box(0, 0, width, height, 0, Top, Bottom);
        painter.Rays(width / 2, middle, height, Color.White.WithAlpha(0.05f), 16);
        Beam(painter, width * 0.04f, width * 0.5f, width, middle);
        Beam(painter, width * 0.96f, width * 0.5f, width, middle);
        painter.Glow(width / 2, middle, width * 0.72f, Light.WithAlpha(0.62f));
        for (var row = 0; row < 4; row++) DrawCrowd(painter, row, width, height);
    }

    private void Beam(Painter painter, float lamp, float target, float width, float middle)
    {
        using SKPathBuilder beam = new();
        // The beam is 36 units wide at the lamp and 0.6 of the width at its lower end, 0.63 of the
        // height down.
        beam.MoveTo(lamp - 18, 0);
        beam.LineTo(lamp + 18, 0);
        beam.LineTo(target + width * 0.3f, middle * 1.5f);
        beam.LineTo(target - width * 0.3f, middle * 1.5f);
        beam.Close();
        using var path = beam.Detach();
        painter.Shape(path, Light.WithAlpha(0.34f), Light.WithAlpha(0));
    }

    /// <summary>Heads in a row, the nearest row the largest and darkest.</summary>
    private void DrawCrowd(Painter painter, int row, float width, float height)
    {
        // From row 0 to row 3 the head size grows from 30 to 66 and the floor sinks from 0.80 to
        // 0.965 of the height, so nearer rows overlap farther ones.
        var size = 30f + row * 12;
        var floor = height * (0.80f + row * 0.055f);
        var color = Color.Lerp(Bottom, Color.Parse("#140c33"), 0.35f + row * 0.2f);
        painter.Box(0, floor, width, height - floor, 0, color);
        var step = size * 2.3f;
        for (var i = -1; i * step < width + step; i++)
        {
            // Odd rows shift by half a step, so heads stand between those behind; starting at -1
            // fills the left edge.
            var x = i * step + row % 2 * step / 2;
            var y = floor - size * (0.25f + 0.35f * MathF.Abs(MathF.Sin(i * 2.4f + row)));
            painter.Circle(x, y, size, color);
        }
    }
}
