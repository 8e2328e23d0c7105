using System.Numerics;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Graphics;

/// <summary>Vertex data of all effects in one picture. Grows up to a limit: further quads are not drawn.</summary>
public sealed class QuadBatch
{
    public const int MostQuads = 12_000;
    private const int UsualQuads = 1_500; // divides the limit

    private Corner[] corners = new Corner[UsualQuads * 4];
    private int count;

    private enum Pattern { Ribbon = 100, Dashes, Mist } // lower numbers are sprites

    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, count);
    public int Count => count / 4;

    public void Clear() => count = 0;

    /// <summary>Adds a sprite, given by its centre and two half axes.</summary>
    public void Add(Vector3 center, Vector3 right, Vector3 up, Color color, Sprite sprite, float glow = 0)
    {
        if (!HasRoom()) return;
        var (packed, look) = (color.Packed, Pair((int)sprite, glow));
        corners[count++] = new(center - right - up, packed, Pair(-1, -1), look);
        corners[count++] = new(center + right - up, packed, Pair(1, -1), look);
        corners[count++] = new(center + right + up, packed, Pair(1, 1), look);
        corners[count++] = new(center - right + up, packed, Pair(-1, 1), look);
    }

    /// <summary>Adds a part of a sprite, for uneven ground; x and y run from -1 to 1 over the whole sprite.</summary>
    public void AddPiece(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> places, Color color, Sprite sprite, float glow)
    {
        if (!HasRoom()) return;
        for (var i = 0; i < 4; i++) corners[count++] = new(points[i], color.Packed, Pair(places[i].X, places[i].Y), Pair((int)sprite, glow));
    }

    /// <summary>Adds a segment of a band with soft edges, between two cross sections.</summary>
    public void AddRibbon(in Section from, in Section to, float glow) => Add(from, to, Pair((int)Pattern.Ribbon, glow), default, default);

    /// <summary>
    /// Adds a segment of a dashed line. The sections' runs count dashes; <paramref name="share"/> of each is drawn, with round ends,
    /// which need the length of a dash in widths.
    /// </summary>
    public void AddDashes(in Section from, in Section to, float dashLength, float share, float glow) =>
        Add(from, to, Pair((int)Pattern.Dashes, glow), Pair(dashLength / MathF.Max(from.Width, 1e-4f), share),
            Pair(dashLength / MathF.Max(to.Width, 1e-4f), share));

    private void Add(in Section from, in Section to, uint look, uint fromMore, uint toMore)
    {
        if (!HasRoom()) return;
        var (left, right) = (from.Side * (from.Width / 2), to.Side * (to.Width / 2));
        corners[count++] = new(from.Center - left, from.Color.Packed, Pair(from.Run, -1), look, fromMore);
        corners[count++] = new(from.Center + left, from.Color.Packed, Pair(from.Run, 1), look, fromMore);
        corners[count++] = new(to.Center + right, to.Color.Packed, Pair(to.Run, 1), look, toMore);
        corners[count++] = new(to.Center - right, to.Color.Packed, Pair(to.Run, -1), look, toMore);
    }

    /// <summary>Adds a bank of mist: an upright sheet, three times as wide as high.</summary>
    public void AddMist(in Fog.Heap heap, Vector3 right)
    {
        if (!HasRoom()) return;
        var (wide, high) = (right * (heap.Size * 1.9f), Vector3.UnitY * (heap.Size * 0.62f));
        var (color, look) = (new Color(1, 0.98f, 0.98f, heap.Strength).Packed, Pair((int)Pattern.Mist, 0));
        corners[count++] = new(heap.At - wide - high, color, Pair(-1, -1), look);
        corners[count++] = new(heap.At + wide - high, color, Pair(1, -1), look);
        corners[count++] = new(heap.At + wide + high, color, Pair(1, 1), look);
        corners[count++] = new(heap.At - wide + high, color, Pair(-1, 1), look);
    }

    /// <summary>Whether another quad fits, for which the array may grow.</summary>
    private bool HasRoom()
    {
        if (count == corners.Length && count < MostQuads * 4) Array.Resize(ref corners, 2 * count);
        return count < corners.Length;
    }

    private static uint Pair(float x, float y) => BitConverter.HalfToUInt16Bits((Half)x) | (uint)BitConverter.HalfToUInt16Bits((Half)y) << 16;

    /// <summary>Cross section of a band that always faces the camera.</summary>
    public readonly record struct Section(Vector3 Center, Vector3 Side, float Width, Color Color, float Run)
    {
        /// <summary>The direction across a band as seen from the camera.</summary>
        public static Vector3 SideOf(Vector3 along, Vector3 center, Vector3 eye)
        {
            var side = Vector3.Cross(along, center - eye);
            return side / MathF.Max(side.Length(), 1e-6f);
        }
    }

    /// <summary>Vertex of 28 bytes: position, colour, texture coordinate (halves), pattern and glow (halves), dash and share (halves).</summary>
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
