using System.Numerics;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop.World;

/// <summary>Affine matrix in the layout of the shaders: three rows, each multiplied with (x, y, z, 1).</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly struct Rows(in Matrix4x4 matrix)
{
    public readonly Vector4 X = new(matrix.M11, matrix.M21, matrix.M31, matrix.M41);
    public readonly Vector4 Y = new(matrix.M12, matrix.M22, matrix.M32, matrix.M42);
    public readonly Vector4 Z = new(matrix.M13, matrix.M23, matrix.M33, matrix.M43);
}
