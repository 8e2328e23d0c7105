using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Environment settings of a place: light, sky, fog and post-processing. A camera uses the one on its own object, which no other camera
/// does, or on its parents, otherwise the one that was enabled last.
/// </summary>
public sealed class Surroundings : Drawable
{
    public Light Light { get; set; } = new();
    public Sky Sky { get; set; } = new();
    public Fog Fog { get; set; } = new();
    public Finish Picture { get; set; } = new();

    /// <summary>Rotation of the clouds, in degrees.</summary>
    public float SkyRotation { get; set; }

    /// <summary>Wind direction (x and z); its length is how far grass and cloth are bent, in metres.</summary>
    public Vector2 Wind { get; set; } = new(-0.8f, -0.25f);
    public float WindStrength { get; set; } = 0.08f;
}
