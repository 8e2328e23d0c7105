using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// Sees the world from its object's place, along its forward axis, and draws it on the screen or into a texture.
/// A <see cref="VirtualCamera"/> says where that is, when there is a <see cref="CameraDirector"/> on the same object.
/// </summary>
public sealed class Camera : Component
{
    [Inject] private readonly CameraList cameras = null!;

    /// <summary>From the lower edge of the picture to the upper one, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;

    /// <summary>The layers of scene objects that it sees.</summary>
    public uint LayerMask { get; set; } = Layers.All;

    /// <summary>Cameras of a lower order draw first.</summary>
    public int Order { get; set; }

    /// <summary>Draws only where a base camera has it among its overlays, on top of what is there.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>Drawn on top of this camera's picture, in this order.</summary>
    public List<Camera> Overlays { get; set; } = [];

    /// <summary>What lies behind everything: the sky of the surroundings when null, nothing at all for a clear colour.</summary>
    public Color? Background { get; set; }

    /// <summary>Where the picture goes; null is the screen.</summary>
    public CameraTexture? Target { get; set; }

    /// <summary>The size of its picture in pixels.</summary>
    public Vector2 PictureSize => Target is { } target ? new(target.Width, target.Height) : cameras.ScreenSize;

    /// <summary>From the world into the camera's own axes.</summary>
    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Transform.WorldPosition, Transform.Forward, Transform.Up);

    /// <summary>Half the picture's width and height, a metre before the camera.</summary>
    public Vector2 HalfSize
    {
        get
        {
            var half = MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(half * PictureSize.X / PictureSize.Y, half);
        }
    }

    /// <summary>Where a point of the world appears, in pixels from the picture's top left, and how far before the camera it lies.</summary>
    public Vector3 ToPicture(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var size = HalfSize * MathF.Max(MathF.Abs(seen.Z), 1e-5f);
        return new((0.5f + seen.X / size.X / 2) * PictureSize.X, (0.5f - seen.Y / size.Y / 2) * PictureSize.Y, seen.Z);
    }

    /// <summary>The point of the world that appears at a place of the picture, so far before the camera.</summary>
    public Vector3 FromPicture(Vector2 pixels, float distance)
    {
        var size = HalfSize * distance;
        Vector3 seen = new((2 * pixels.X / PictureSize.X - 1) * size.X, (1 - 2 * pixels.Y / PictureSize.Y) * size.Y, distance);
        return Transform.WorldPosition + Transform.ToWorldDirection(seen);
    }

    /// <summary>The line of sight through a place of the picture.</summary>
    public (Vector3 Origin, Vector3 Direction) RayThrough(Vector2 pixels)
    {
        var start = FromPicture(pixels, Near);
        return (start, Vector3.Normalize(FromPicture(pixels, Near + 1) - start));
    }

    protected override void OnEnable() => cameras.Add(this);
    protected override void OnDisable() => cameras.Remove(this);
}
