using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Light, sky, air and the grade of the picture for one place. A camera uses the one on its own object or above it,
/// otherwise the one that was enabled last.
/// </summary>
public sealed class Surroundings : Drawable
{
    public Light Light { get; set; } = new();
    public Sky Sky { get; set; } = new();
    public Fog Fog { get; set; } = new();
    public Picture Picture { get; set; } = new();

    /// <summary>Turns the clouds around the place, in degrees.</summary>
    public float SkyRotation { get; set; }

    /// <summary>Where the wind blows to (x and z), and how far it bends grass and cloth, in metres.</summary>
    public Vector2 Wind { get; set; } = new(-0.8f, -0.25f);
    public float WindStrength { get; set; } = 0.08f;
}
