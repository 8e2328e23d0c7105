using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>A line through points, smooth or dashed: where a shot will fly, a bow's string, a rope.</summary>
public sealed class Line : Effect
{
    private Vector3[] points = [];
    private int count;

    /// <summary>In metres, from its beginning (0) to its end (1), and a factor for all of it.</summary>
    public Curve Width { get; set; } = 0.05f;
    public float WidthScale { get; set; } = 1;
    public Gradient Colors { get; set; } = Color.White;

    /// <summary>Metres from dash to dash, 0 for an unbroken line, and the share of them that is drawn.</summary>
    public float DashLength { get; set; }
    public float DashShare { get; set; } = 0.6f;

    /// <summary>Moves the dashes along the line, counted in dashes; from 0 to 1 and again is an endless stream.</summary>
    public float Offset { get; set; }

    /// <summary>The points are in the axes of its object instead of the world's.</summary>
    public bool IsLocal { get; set; }

    /// <summary>Copies the points; none clears the line.</summary>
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
