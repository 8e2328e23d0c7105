using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A set of few rectangles in pixels that do not overlap, such as the parts of the window that have changed.</summary>
public sealed class Region
{
    private const int Most = 8;
    private const float NegligibleGrowth = 1.25f;

    private readonly List<SKRectI> parts = [];

    public IReadOnlyList<SKRectI> Parts => parts;

    public void Clear() => parts.Clear();

    /// <summary>Adds a rectangle; where it is close to another one, both become one.</summary>
    public void Add(SKRect added)
    {
        if (!added.IsEmpty) Add(SKRectI.Ceiling(SKRect.Inflate(added, 0.5f, 0.5f), outwards: true));
    }

    /// <summary>Clips all parts.</summary>
    public void Clip(SKRectI bounds)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            var clipped = SKRectI.Intersect(parts[i], bounds);
            if (clipped.IsEmpty) parts.RemoveAt(i);
            else parts[i] = clipped;
        }
    }

    private void Add(SKRectI added)
    {
        for (var i = 0; i < parts.Count; i++)
        {
            var joined = SKRectI.Union(parts[i], added);
            if (!parts[i].IntersectsWith(added) && SizeOf(joined) > NegligibleGrowth * (SizeOf(parts[i]) + SizeOf(added))) continue;
            if (joined == parts[i]) return;
            parts.RemoveAt(i);
            Add(joined); // may touch others now
            return;
        }
        parts.Add(added);
        if (parts.Count > Most) JoinNearest();
    }

    private void JoinNearest()
    {
        var (first, second, least) = (0, 1, long.MaxValue);
        for (var i = 0; i < parts.Count; i++)
            for (var j = i + 1; j < parts.Count; j++)
            {
                var growth = SizeOf(SKRectI.Union(parts[i], parts[j])) - SizeOf(parts[i]) - SizeOf(parts[j]);
                if (growth < least) (first, second, least) = (i, j, growth);
            }
        var joined = SKRectI.Union(parts[first], parts[second]);
        parts.RemoveAt(second);
        parts.RemoveAt(first);
        Add(joined);
    }

    private static long SizeOf(SKRectI rect) => (long)rect.Width * rect.Height;
}
