namespace Farshot.Engine.Graphics;

/// <summary>How much the picture may cost. May be exchanged while the game runs.</summary>
public sealed record QualityTier
{
    public const float LeastScale = 0.5f;

    public static readonly QualityTier Low = new()
    {
        Name = "low",
        Scale = 0.6f,
        MinHeight = 768,
        StudioSamples = 0,
        ShadowSize = 1024,
        ShadowTaps = 1,
        HasOutlines = false,
        HasBloom = false,
        Scenery = 1,
    };
    public static readonly QualityTier Medium = new() { Name = "medium", MinHeight = 1280 };
    public static readonly QualityTier High = new() { Name = "high", Scale = 1, ShadowSize = 2048, ShadowTaps = 9, Samples = 4, HasShafts = true, Scenery = 3 };

    public required string Name { get; init; }

    /// <summary>The size of the drawn picture relative to a large window.</summary>
    public float Scale { get; init; } = 0.8f;

    /// <summary>A small window's picture is drawn at least this high, and then made smaller: else thin lines break into dots.</summary>
    public int MinHeight { get; init; }

    /// <summary>The drawn size follows the frame rate; otherwise it is that of the tier at any price.</summary>
    public bool HasDynamicResolution { get; init; }

    /// <summary>Samples a pixel for smooth edges; 0 smooths them afterwards, which is cheaper.</summary>
    public int Samples { get; init; }

    /// <summary>The same for what the interface shows of the world, like faces: it is small on the screen, and looked at closely.</summary>
    public int StudioSamples { get; init; } = 4;

    /// <summary>Pixels along a side of the shadow map, and how far shadows reach from the eye, in metres; 0 for none.</summary>
    public int ShadowSize { get; init; } = 1536;
    public float ShadowDistance { get; init; } = 50;
    public bool HasShadows => ShadowSize > 0 && ShadowDistance > 0;

    /// <summary>Reads of the shadow map a pixel: 1, 4 or 9.</summary>
    public int ShadowTaps { get; init; } = 4;

    /// <summary>Whether the terrain casts shadows, and not only receives them.</summary>
    public bool HasGroundShadows { get; init; } = true;

    public bool HasOutlines { get; init; } = true;
    public bool HasBloom { get; init; } = true;
    public bool HasShafts { get; init; }

    /// <summary>Scenery up to this tier is drawn: 1 what belongs to the place, 3 every last flower.</summary>
    public int Scenery { get; init; } = 2;

    /// <summary>Metres from the eye up to which grass has its full density.</summary>
    public float GrassDistance { get; init; } = float.MaxValue;

    /// <summary>Figures that the camera looks at from close, as in the lobby, have detailed models.</summary>
    public bool HasDetailedFigures { get; init; } = true;

    /// <summary>While the camera rests, the scenery is cached and redrawn over several frames.</summary>
    public bool CachesScenery { get; init; }

    public int FramesPerSecond { get; init; } = 60;

    /// <summary>
    /// The tier for software rendering, without what is expensive there and hardly visible. A tier with multisampling stays as it is:
    /// only a player who wants the finest picture at any price gets it on such a machine.
    /// </summary>
    public QualityTier ForSoftware() => Samples > 0 ? this : this with
    {
        MinHeight = MinHeight * 3 / 4, // the height of the window as it opens
        StudioSamples = 0,
        ShadowSize = Math.Min(ShadowSize, 1024),
        ShadowTaps = 1,
        HasGroundShadows = false,
        HasBloom = false,
        GrassDistance = 8,
        HasDetailedFigures = false,
        CachesScenery = true,
    };

    /// <summary>The size of the drawn picture relative to a window of this height.</summary>
    /// <param name="resolution">The share of it that dynamic resolution leaves.</param>
    public float ScaleFor(int height, float resolution = 1) =>
        Math.Max(LeastScale, Math.Max(Scale, Math.Min((float)MinHeight / height, 1.5f)) * resolution);
}
