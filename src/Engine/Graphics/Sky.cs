using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Sky settings: a gradient with clouds. The fog uses its colours, so that the distance blends into it.</summary>
public sealed record Sky
{
    public Vector3 Zenith { get; init; } = new(0.10f, 0.30f, 0.72f);
    public Vector3 Middle { get; init; } = new(0.28f, 0.55f, 0.92f);
    public Vector3 Horizon { get; init; } = new(0.78f, 0.88f, 0.98f);

    /// <summary>Light around the sun.</summary>
    public Vector3 Glow { get; init; } = new(0.5f, 0.45f, 0.35f);

    /// <summary>The colour below the horizon, seen under the cliffs.</summary>
    public Vector3 Below { get; init; } = new(0.70f, 0.80f, 0.90f);

    /// <summary>From 0, none, to 1.</summary>
    public float Clouds { get; init; } = 1;
    public int CloudSeed { get; init; } = 7;
}
