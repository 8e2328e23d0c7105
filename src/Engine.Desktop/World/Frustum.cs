using System.Numerics;

namespace Farshot.Engine.Desktop.World;

/// <summary>View frustum of a camera or of the sun, for culling.</summary>
internal sealed class Frustum
{
    private readonly Vector4[] planes = new Vector4[6];

    /// <param name="reach">Factor for the depth of the matrix.</param>
    public void Set(in Matrix4x4 toScreen, float reach = 1)
    {
        Vector4 x = new(toScreen.M11, toScreen.M21, toScreen.M31, toScreen.M41);
        Vector4 y = new(toScreen.M12, toScreen.M22, toScreen.M32, toScreen.M42);
        Vector4 z = new(toScreen.M13, toScreen.M23, toScreen.M33, toScreen.M43);
        Vector4 w = new(toScreen.M14, toScreen.M24, toScreen.M34, toScreen.M44);
        planes[0] = w + x;
        planes[1] = w - x;
        planes[2] = w + y;
        planes[3] = w - y;
        (planes[4], planes[5]) = (w * reach + z, w * reach - z);
        foreach (ref var plane in planes.AsSpan()) plane /= new Vector3(plane.X, plane.Y, plane.Z).Length();
    }

    public bool Sees(Vector3 center, float radius)
    {
        foreach (var plane in planes)
            if (Vector4.Dot(plane, new(center, 1)) < -radius) return false;
        return true;
    }

    /// <summary>The distance of a point from the near plane.</summary>
    public float DepthOf(Vector3 point) => Vector4.Dot(planes[4], new(point, 1));

    /// <summary>Whether a sphere lies completely inside.</summary>
    public bool Contains(Vector3 center, float radius) => Sees(center, -radius);
}
