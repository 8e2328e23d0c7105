using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Camera view of one frame: position, axes and the matrix from world to screen. Converts the left-handed world to OpenGL's clip
/// space, whose depth runs from -1 to 1.
/// </summary>
public readonly struct View
{
    public View(Camera camera)
    {
        Eye = camera.Transform.WorldPosition;
        Right = camera.Transform.Right;
        Up = camera.Transform.Up;
        Forward = camera.Transform.Forward;
        HalfSize = camera.HalfSize;
        var (near, far) = (camera.Near, camera.Far);
        Matrix4x4 lens = new(1 / HalfSize.X, 0, 0, 0, 0, 1 / HalfSize.Y, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0, 2 * far * near / (near - far), 0);
        ToScreen = camera.View * lens;
    }

    public Vector3 Eye { get; }
    public Vector3 Right { get; }
    public Vector3 Up { get; }
    public Vector3 Forward { get; }

    /// <summary>Half the width and height of the picture at a distance of one metre.</summary>
    public Vector2 HalfSize { get; }

    public Matrix4x4 ToScreen { get; }
}
