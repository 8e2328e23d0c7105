using System.Numerics;
using System.Runtime.InteropServices;
using Farshot.Engine.Graphics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Instances of a scatter, sorted into a grid of cells for culling.</summary>
internal sealed unsafe class GpuScatter : IDisposable
{
    private const float CellSize = 8; // metres
    private const float MostGrassRadius = 1; // metres; larger plants are always drawn
    private const float LeastGrassShare = 0.4f; // of the tufts, at any distance

    private readonly GpuBuffer instances = new(Gl.ArrayBuffer);
    private readonly Cell[] cells;
    private readonly bool isGrass;
    private readonly Dictionary<GpuMesh, uint> layouts = [];

    public GpuScatter(Scatter scatter)
    {
        var place = scatter.Transform.ToWorld;
        var radius = scatter.Meshes.Max(static mesh => mesh.Bounds.Center.Length() + mesh.Bounds.Radius);
        var groups = scatter.Copies.GroupBy(static copy => ((int)MathF.Floor(copy.At.X / CellSize), (int)MathF.Floor(copy.At.Z / CellSize))).ToArray();
        List<Instance> sorted = [];
        cells = Array.ConvertAll(groups, group =>
        {
            Cell cell = new() { First = sorted.Count, Count = group.Count() };
            sorted.AddRange(group.Select(copy => new Instance(new(PlaceOf(copy) * place), ColorOf(copy.At, Scatter.Variety))));
            cell.Center = Vector3.Transform(group.Aggregate(Vector3.Zero, static (sum, copy) => sum + copy.At) / cell.Count, place);
            cell.Radius = group.Max(copy => Vector3.Distance(Vector3.Transform(copy.At, place), cell.Center) + radius * copy.Scale);
            return cell;
        });
        isGrass = scatter.Sways && radius < MostGrassRadius;
        instances.Store<Instance>(CollectionsMarshal.AsSpan(sorted));
    }

    /// <param name="grassDistance">Metres from the eye up to which all tufts of grass are drawn.</param>
    public void Draw(GpuMesh mesh, Frustum seen, float grassDistance)
    {
        if (!layouts.TryGetValue(mesh, out var layout)) layouts.Add(mesh, layout = mesh.LayoutWith(instances));
        foreach (ref readonly var cell in cells.AsSpan())
        {
            if (!seen.Sees(cell.Center, cell.Radius)) continue;
            var share = isGrass ? Math.Clamp(grassDistance / MathF.Max(seen.DepthOf(cell.Center), 1), LeastGrassShare, 1) : 1;
            mesh.Draw(layout, instances, cell.First, (int)MathF.Ceiling(cell.Count * share));
        }
    }

    public void Dispose()
    {
        instances.Dispose();
        foreach (var layout in layouts.Values) Gl.DeleteVertexArrays(1, &layout);
    }

    private static Matrix4x4 PlaceOf(Scatter.Copy copy) =>
        Matrix4x4.CreateScale(copy.Scale) * Matrix4x4.CreateRotationY(copy.Yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(copy.At);

    /// <summary>A tint that changes over some metres of a meadow, with a small random part for each copy. Half brightness means unchanged.</summary>
    private static uint ColorOf(Vector3 at, float variety)
    {
        var wide = MathF.Sin(at.X * 0.61f + 1.3f * MathF.Sin(at.Z * 0.37f)) * MathF.Cos(at.Z * 0.53f + MathF.Sin(at.X * 0.29f));
        var own = MathF.Sin(at.X * 127.1f + at.Z * 311.7f) * 43758.5f;
        own = (own - MathF.Floor(own)) * 2 - 1;
        var warmth = (wide * 0.7f + own * 0.3f) * variety;
        var light = (own * 0.6f - wide * 0.4f) * variety;
        return new Color(0.5f * (1 + light + warmth), 0.5f * (1 + light), 0.5f * (1 + light - warmth)).Packed;
    }

    private struct Cell
    {
        public int First;
        public int Count;
        public Vector3 Center;
        public float Radius;
    }

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private readonly struct Instance(Rows place, uint color)
    {
        public readonly Rows Place = place;
        public readonly uint Color = color;
    }
}
