using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Light settings: one directional sun and ambient light. Colours are linear and may exceed 1.</summary>
public sealed record Light
{
    /// <summary>Towards the sun.</summary>
    public Vector3 Direction { get; init => field = Vector3.Normalize(value); } = Vector3.Normalize(new(-0.45f, 0.75f, -0.5f));
    public Vector3 Sun { get; init; } = new(2.6f, 2.35f, 1.95f);

    /// <summary>Ambient light from the sky and from the ground.</summary>
    public Vector3 Above { get; init; } = new(0.62f, 0.74f, 0.95f);
    public Vector3 Below { get; init; } = new(0.42f, 0.38f, 0.30f);

    /// <summary>Rim light on the sun's side of figures.</summary>
    public Vector3 Rim { get; init; } = new(1.6f, 1.5f, 1.3f);
    public float RimPower { get; init; } = 1;

    /// <summary>Fill light on figures from the camera, so that they stay visible in the shade.</summary>
    public Vector3 Fill { get; init; } = new(0.12f, 0.12f, 0.14f);

    /// <summary>Toon shading: from soft shading (0) to a hard step between light and shade (1).</summary>
    public float Toon { get; init; } = 0.35f;
}
