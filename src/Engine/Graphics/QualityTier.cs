namespace Farshot.Engine.Graphics;

/// <summary>Graphics quality settings. Can be replaced while the game runs.</summary>
public sealed record QualityTier
{
    public const float LeastScale = 0.5f;

    /// <summary>Metres that the near shadow cascade covers by default, and the shadow map at least.</summary>
    public const float UsualNearShadowDistance = 18;

    public static readonly QualityTier Low = new()
    {
        Name = "low",
        Scale = 0.6f,
        MinHeight = 768,
        StudioSamples = 0,
        ShadowSize = 1024,
        ShadowTaps = 1,
        HasBloom = false,
        Scenery = 1,
    };
    public static readonly QualityTier Medium = new() { Name = "medium", MinHeight = 1280 };
    public static readonly QualityTier High = new() { Name = "high", Scale = 1, ShadowSize = 2048, ShadowTaps = 9, Samples = 4, HasShafts = true, Scenery = 3 };

    public required string Name { get; init; }

    /// <summary>Render scale relative to a large window.</summary>
    public float Scale { get; init; } = 0.8f;

    /// <summary>
    /// Minimum height of the drawn picture in pixels. In a small window it is scaled down, as thin lines would break into dots
    /// otherwise.
    /// </summary>
    public int MinHeight { get; init; }

    /// <summary>A further factor of the render scale, which also counts in small windows.</summary>
    public float ResolutionScale { get; init; } = 1;

    /// <summary>Adapts the render scale to the frame rate; otherwise it stays that of the tier.</summary>
    public bool HasDynamicResolution { get; init; }

    /// <summary>MSAA samples per pixel; 0 for antialiasing as a post-process, which is cheaper.</summary>
    public int Samples { get; init; }

    /// <summary>MSAA samples for studio pictures in the interface, such as faces, which are small but seen closely.</summary>
    public int StudioSamples { get; init; } = 4;

    /// <summary>Pixels along a side of the shadow map, and the distance of shadows from the camera in metres; 0 for none.</summary>
    public int ShadowSize { get; init; } = 1536;
    public float ShadowDistance { get; init; } = 50;

    /// <summary>Number of shadow cascades: 1, or 2 for sharper shadows near the camera.</summary>
    public int ShadowCascades { get; init; } = 2;

    /// <summary>The part of the shadow distance that the near one of two cascades covers; null for a fixed distance.</summary>
    public float? ShadowSplit { get; init; }

    /// <summary>Metres from the camera that the first cascade covers.</summary>
    public float NearShadowDistance => ShadowCascades < 2 ? Math.Max(ShadowDistance, UsualNearShadowDistance) : ShadowSplit * ShadowDistance ?? UsualNearShadowDistance;

    public bool HasShadows => ShadowSize > 0 && ShadowDistance > 0;

    /// <summary>Samples of the shadow map per pixel: 1, 4 or 9.</summary>
    public int ShadowTaps { get; init; } = 4;

    /// <summary>Whether the terrain and all scenery on it cast shadows, and not only receive them.</summary>
    public bool HasGroundShadows { get; init; } = true;

    public bool HasBloom { get; init; } = true;
    public bool HasShafts { get; init; }

    /// <summary>Scenery up to this tier is drawn, from 1 for essential objects to 3 for all details.</summary>
    public int Scenery { get; init; } = 2;

    /// <summary>Metres from the camera up to which grass has its full density.</summary>
    public float GrassDistance { get; init; } = float.MaxValue;

    /// <summary>Uses detailed models for figures close to the camera, as in the lobby.</summary>
    public bool HasDetailedFigures { get; init; } = true;

    /// <summary>While the camera rests, the scenery is cached and redrawn over several frames.</summary>
    public bool CachesScenery { get; init; }

    /// <summary>
    /// While the camera rests, the world is drawn in every second frame only, as in the lobby; the interface in every frame. Animated
    /// studio pictures are drawn over two frames.
    /// </summary>
    public bool HasCalmWorld { get; init; }

    public int FramesPerSecond { get; init; } = 60;

    /// <summary>
    /// The tier for software rendering, without expensive effects that are hardly visible. A tier with multisampling stays unchanged:
    /// the player has chosen the best quality at any price.
    /// </summary>
    public QualityTier ForSoftware() => Samples > 0 ? this : this with
    {
        MinHeight = MinHeight * 3 / 4, // the initial height of the window
        StudioSamples = 0,
        ShadowSize = Math.Min(ShadowSize, 1024),
        ShadowTaps = 1,
        HasGroundShadows = false,
        HasBloom = false,
        GrassDistance = 8,
        HasDetailedFigures = false,
        CachesScenery = true,
    };

    /// <summary>The render scale for a window of this height.</summary>
    /// <param name="resolution">The present scale of dynamic resolution.</param>
    public float ScaleFor(int height, float resolution = 1) =>
        Math.Max(LeastScale, Math.Max(Scale, Math.Min((float)MinHeight / height, 1.5f)) * ResolutionScale * resolution);
}
