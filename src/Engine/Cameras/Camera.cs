using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// Renders the world from its object's position along its forward axis, to the screen or into a texture. A
/// <see cref="CameraDirector"/> on the same object places it by <see cref="VirtualCamera"/>s.
/// </summary>
public sealed class Camera : Component
{
    [Inject] private readonly CameraList cameras = null!;

    /// <summary>Vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;

    /// <summary>The layers of scene objects that are visible to it.</summary>
    public uint LayerMask { get; set; } = Layers.All;

    /// <summary>Cameras of a lower order draw first.</summary>
    public int Order { get; set; }

    /// <summary>An overlay camera: it draws only on top of a base camera that lists it.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>Drawn on top of this camera's picture, in this order.</summary>
    public List<Camera> Overlays { get; set; } = [];

    /// <summary>Colour that fills the picture before anything is drawn; null for the sky.</summary>
    public Color? Background { get; set; }

    /// <summary>Render target; null for the screen.</summary>
    public CameraTexture? Target { get; set; }

    /// <summary>The size of its picture in pixels.</summary>
    public Vector2 PictureSize => Target is { } target ? new(target.Width, target.Height) : cameras.ScreenSize;

    /// <summary>The view matrix.</summary>
    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Transform.WorldPosition, Transform.Forward, Transform.Up);

    /// <summary>Half the width and height of the picture at a distance of one metre.</summary>
    public Vector2 HalfSize
    {
        get
        {
            var half = MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(half * PictureSize.X / PictureSize.Y, half);
        }
    }

    /// <summary>Projects a world point to pixels from the top left; Z is its distance along the view.</summary>
    public Vector3 ToPicture(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var size = HalfSize * MathF.Max(MathF.Abs(seen.Z), 1e-5f);
        return new((0.5f + seen.X / size.X / 2) * PictureSize.X, (0.5f - seen.Y / size.Y / 2) * PictureSize.Y, seen.Z);
    }

    /// <summary>Unprojects a pixel at a distance along the view to a world point.</summary>
    public Vector3 FromPicture(Vector2 pixels, float distance)
    {
        var size = HalfSize * distance;
        Vector3 seen = new((2 * pixels.X / PictureSize.X - 1) * size.X, (1 - 2 * pixels.Y / PictureSize.Y) * size.Y, distance);
        return Transform.WorldPosition + Transform.ToWorldDirection(seen);
    }

    /// <summary>The view ray through a pixel.</summary>
    public (Vector3 Origin, Vector3 Direction) RayThrough(Vector2 pixels)
    {
        var start = FromPicture(pixels, Near);
        return (start, Vector3.Normalize(FromPicture(pixels, Near + 1) - start));
    }

    protected override void OnEnable() => cameras.Add(this);
    protected override void OnDisable() => cameras.Remove(this);
}
