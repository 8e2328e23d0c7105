using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Skin and geometry of the winding path on which the queue stands. Positions are relative to the middle of its lower edge, y up.</summary>
public sealed record WaitingPath : Skin
{
    public const float Height = 620;

    private const float Tilt = 0.36f; // perspective from above
    private const int Stones = 300;

    private static readonly float[] ways = Measure();

    public override bool IsUncached => true; // the object caches it as a bitmap
    public override float Overhang => 160;

    /// <summary>Position and scale at equal steps along the path, from 0 at the near end to 1 at the tower.</summary>
    public static (Vector2 At, float Scale) Walk(float part)
    {
        var stone = Array.FindIndex(ways, way => way >= part * ways[^1]);
        return At((float)stone / Stones);
    }

    public override void Draw(Painter painter, float width, float height)
    {
        Lay(16, 98, KitColors.Ink);
        Lay(12, 90, HeadshotColors.BoneShade);
        Lay(0, 92, HeadshotColors.WallShade);
        Lay(0, 86, HeadshotColors.Bone);

        void Lay(float down, float radius, Color color)
        {
            for (var i = Stones; i >= -12; i--) // starts below the edge
            {
                var (at, scale) = At((float)i / Stones);
                painter.Canvas.Save();
                painter.Canvas.Translate(width / 2 + at.X, height - at.Y + down * scale);
                painter.Canvas.Scale(1, Tilt);
                painter.Circle(0, 0, radius * scale, color);
                painter.Canvas.Restore();
            }
        }
    }

    private static (Vector2 At, float Scale) At(float along)
    {
        const float Depth = 1.7f;
        var scale = 1 / (1 + Depth * along);
        var far = (1 - scale) * (1 + Depth) / Depth;
        return (new(390 * scale * MathF.Sin(along * MathF.PI * 3 - 0.5f) * (1 - 0.6f * along * along), 40 + (Height - 50) * far), scale);
    }

    /// <summary>Distances to each stone, measured in steps that get shorter in perspective.</summary>
    private static float[] Measure()
    {
        var way = 0f;
        var lengths = new float[Stones + 1];
        for (var i = 1; i <= Stones; i++)
        {
            var ((from, _), (to, scale)) = (At((i - 1f) / Stones), At((float)i / Stones));
            lengths[i] = way += Vector2.Distance(from, to) / scale;
        }
        return lengths;
    }
}
