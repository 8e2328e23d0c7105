using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Line renderer, solid or dashed: the predicted path of a shot, a bow's string, a rope.</summary>
public sealed class Line : Effect
{
    private Vector3[] points = [];
    private int count;

    /// <summary>The width in metres from start (0) to end (1), and a factor for the whole line.</summary>
    public Curve Width { get; set; } = 0.05f;
    public float WidthScale { get; set; } = 1;
    public Gradient Colors { get; set; } = Color.White;

    /// <summary>Metres from dash to dash, 0 for a solid line, and the share of them that is drawn.</summary>
    public float DashLength { get; set; }
    public float DashShare { get; set; } = 0.6f;

    /// <summary>Shifts the dashes along the line, counted in dashes; an animation from 0 to 1 can be looped.</summary>
    public float Offset { get; set; }

    /// <summary>The points are in local space instead of world space.</summary>
    public bool IsLocal { get; set; }

    /// <summary>The points, copied when set; an empty list clears the line.</summary>
    [NotAuthored]
    public ReadOnlySpan<Vector3> Points
    {
        get => points.AsSpan(0, count);
        set
        {
            if (points.Length < value.Length) points = new Vector3[value.Length];
            value.CopyTo(points);
            count = value.Length;
        }
    }

    public override void Draw(QuadBatch quads, in View view)
    {
        var toWorld = IsLocal ? Transform.ToWorld : Matrix4x4.Identity;
        QuadBatch.Section before = default;
        var way = 0f;
        for (var i = 0; i < count; i++)
        {
            var at = Vector3.Transform(points[i], toWorld);
            var along = Vector3.TransformNormal(points[Math.Min(i + 1, count - 1)] - points[Math.Max(i - 1, 0)], toWorld);
            if (i > 0) way += Vector3.Distance(at, before.Center);
            var run = i / MathF.Max(1, count - 1);
            QuadBatch.Section section = new(at, QuadBatch.Section.SideOf(along, at, view.Eye), Width[run] * WidthScale, Colors[run], DashLength > 0
                ? way / DashLength - Offset : run);
            if (i > 0 && DashLength > 0) quads.AddDashes(before, section, DashLength, DashShare, Glow);
            else if (i > 0) quads.AddRibbon(before, section, Glow);
            before = section;
        }
    }
}
