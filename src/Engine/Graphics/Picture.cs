namespace Farshot.Engine.Graphics;

/// <summary>Post-processing settings: exposure, colour grading and glow of the finished picture.</summary>
public sealed record Picture
{
    public float Exposure { get; init; } = 0.62f;
    public float Bloom { get; init; } = 0.10f;
    public float Saturation { get; init; } = 1.10f;
    public float Vignette { get; init; } = 0.35f;

    /// <summary>Light shafts around the sun; only on the high tier.</summary>
    public float Shafts { get; init; } = 0.02f;
}
