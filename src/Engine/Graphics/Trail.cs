using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Trail renderer: a band that follows its object and fades.</summary>
public sealed class Trail : Effect
{
    private const int MostPoints = 64;
    private const float Step = 0.12f; // metres between two points

    private readonly Point[] points = new Point[MostPoints]; // the newest first
    private int count;

    /// <summary>Lifetime of each point.</summary>
    public float Seconds { get; set; } = 0.4f;

    /// <summary>The width in metres from the object (0) to the end (1), and a factor for the whole trail.</summary>
    public Curve Width { get; set; } = Curve.Straight((0, 0.15f), (1, 0));
    public float WidthScale { get; set; } = 1;

    /// <summary>From the object (0) to the end (1).</summary>
    public Gradient Colors { get; set; } = new(Color.White, Color.White.WithAlpha(0));

    /// <summary>While false, no points are added, and the existing ones fade.</summary>
    public bool IsEmitting { get; set; } = true;

    public int PointCount => count;

    public void Clear() => count = 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        Clear(); // it may have moved while disabled
    }

    protected override void OnLateUpdate()
    {
        for (var i = 0; i < count; i++) points[i].Age += Delta;
        while (count > 0 && points[count - 1].Age > Seconds) count--;
        if (!IsEmitting) return;
        var here = Transform.WorldPosition;
        if (count < 2 || Vector3.Distance(points[1].At, here) >= Step)
        {
            count = Math.Min(count + 1, MostPoints);
            points.AsSpan(0, count - 1).CopyTo(points.AsSpan(1));
        }
        points[0] = new() { At = here };
    }

    public override void Draw(QuadBatch quads, in View view)
    {
        if (count < 2) return;
        QuadBatch.Section before = default;
        for (var i = 0; i < count; i++)
        {
            var along = points[Math.Max(i - 1, 0)].At - points[Math.Min(i + 1, count - 1)].At;
            var run = Math.Min(1, points[i].Age / Seconds);
            var at = points[i].At;
            QuadBatch.Section section = new(at, QuadBatch.Section.SideOf(along, at, view.Eye), Width[run] * WidthScale, Colors[run], run);
            if (i > 0) quads.AddRibbon(before, section, Glow);
            before = section;
        }
    }

    private struct Point
    {
        public Vector3 At;
        public float Age;
    }
}
