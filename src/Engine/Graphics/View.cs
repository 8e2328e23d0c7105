using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Engine.Graphics;

/// <summary>
/// What a camera sees in this frame: its place, the directions of its picture, and the way from the world to the screen.
/// Here the left-handed world meets OpenGL's screen, whose depth runs from -1 to 1.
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

    /// <summary>Half the width and height of the picture, a metre before the eye.</summary>
    public Vector2 HalfSize { get; }

    public Matrix4x4 ToScreen { get; }
}
