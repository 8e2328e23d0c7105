using System.Numerics;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Graphics;

/// <summary>The quads of all effects of one picture, as plain data. Full means full: what comes then is not drawn.</summary>
public sealed class QuadBatch
{
    public const int MostQuads = 12_000;

    private readonly Corner[] corners = new Corner[MostQuads * 4];
    private int count;

    private enum Pattern { Ribbon = 100, Dashes, Mist } // below are the sprites

    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, count);
    public int Count => count / 4;

    public void Clear() => count = 0;

    /// <summary>A sprite between two half axes.</summary>
    public void Add(Vector3 center, Vector3 right, Vector3 up, Color color, Sprite sprite, float glow = 0)
    {
        if (count + 4 > corners.Length) return;
        var (packed, look) = (color.Packed, Pair((int)sprite, glow));
        corners[count++] = new(center - right - up, packed, Pair(-1, -1), look);
        corners[count++] = new(center + right - up, packed, Pair(1, -1), look);
        corners[count++] = new(center + right + up, packed, Pair(1, 1), look);
        corners[count++] = new(center - right + up, packed, Pair(-1, 1), look);
    }

    /// <summary>A piece of a sprite over a piece of uneven ground; x and y run from -1 to 1 over the whole.</summary>
    public void AddPiece(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> places, Color color, Sprite sprite, float glow)
    {
        if (count + 4 > corners.Length) return;
        for (var i = 0; i < 4; i++) corners[count++] = new(points[i], color.Packed, Pair(places[i].X, places[i].Y), Pair((int)sprite, glow));
    }

    /// <summary>A piece of a band with soft edges between two cross sections.</summary>
    public void AddRibbon(in Section from, in Section to, float glow) => Add(from, to, Pair((int)Pattern.Ribbon, glow), default, default);

    /// <summary>
    /// A piece of a dashed line. The sections' runs count dashes; <paramref name="share"/> of each is drawn, with round ends,
    /// for which the length of a dash must be known in widths.
    /// </summary>
    public void AddDashes(in Section from, in Section to, float dashLength, float share, float glow) =>
        Add(from, to, Pair((int)Pattern.Dashes, glow), Pair(dashLength / MathF.Max(from.Width, 1e-4f), share),
            Pair(dashLength / MathF.Max(to.Width, 1e-4f), share));

    private void Add(in Section from, in Section to, uint look, uint fromMore, uint toMore)
    {
        if (count + 4 > corners.Length) return;
        var (left, right) = (from.Side * (from.Width / 2), to.Side * (to.Width / 2));
        corners[count++] = new(from.Center - left, from.Color.Packed, Pair(from.Run, -1), look, fromMore);
        corners[count++] = new(from.Center + left, from.Color.Packed, Pair(from.Run, 1), look, fromMore);
        corners[count++] = new(to.Center + right, to.Color.Packed, Pair(to.Run, 1), look, toMore);
        corners[count++] = new(to.Center - right, to.Color.Packed, Pair(to.Run, -1), look, toMore);
    }

    /// <summary>A heap of mist: an upright sheet as wide as three times its height.</summary>
    public void AddMist(in Fog.Heap heap, Vector3 right)
    {
        if (count + 4 > corners.Length) return;
        var (wide, high) = (right * (heap.Size * 1.9f), Vector3.UnitY * (heap.Size * 0.62f));
        var (color, look) = (new Color(1, 0.98f, 0.98f, heap.Strength).Packed, Pair((int)Pattern.Mist, 0));
        corners[count++] = new(heap.At - wide - high, color, Pair(-1, -1), look);
        corners[count++] = new(heap.At + wide - high, color, Pair(1, -1), look);
        corners[count++] = new(heap.At + wide + high, color, Pair(1, 1), look);
        corners[count++] = new(heap.At - wide + high, color, Pair(-1, 1), look);
    }

    private static uint Pair(float x, float y) => BitConverter.HalfToUInt16Bits((Half)x) | (uint)BitConverter.HalfToUInt16Bits((Half)y) << 16;

    /// <summary>A cut across a band that always shows its broad side.</summary>
    public readonly record struct Section(Vector3 Center, Vector3 Side, float Width, Color Color, float Run)
    {
        /// <summary>The direction across a band as it looks from the eye.</summary>
        public static Vector3 SideOf(Vector3 along, Vector3 center, Vector3 eye)
        {
            var side = Vector3.Cross(along, center - eye);
            return side / MathF.Max(side.Length(), 1e-6f);
        }
    }

    /// <summary>28 bytes: place, colour, place in the picture (halves), what it shows and how bright (halves), dash and share (halves).</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    public readonly struct Corner(Vector3 position, uint color, uint place, uint look, uint more = 0)
    {
        public readonly Vector3 Position = position;
        public readonly uint Color = color;
        public readonly uint Place = place;
        public readonly uint Look = look;
        public readonly uint More = more;
    }
}
