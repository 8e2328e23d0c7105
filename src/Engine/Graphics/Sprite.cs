namespace Farshot.Engine.Graphics;

/// <summary>White sprites for particles and decals; the colour is set by the effect.</summary>
public enum Sprite
{
    /// <summary>A soft light.</summary>
    Glow,

    /// <summary>A lump of dust or smoke, lighter on top.</summary>
    Puff,

    /// <summary>Long and thin; meant to be stretched along its velocity.</summary>
    Spark,

    /// <summary>A sparkle with four thin rays.</summary>
    Glint,

    Star,

    /// <summary>A thin ring for the shock wave of an impact.</summary>
    Ring,

    Leaf,
    Petal,
    Snowflake,
    Drop,

    /// <summary>A splinter of wood or stone.</summary>
    Shard,

    Feather,
    Confetti,
    Bubble,
    Heart,
    Bolt,
    Flame,

    /// <summary>A cross with a dark outline.</summary>
    Cross,

    /// <summary>Decal: a ring with marks around a fighter.</summary>
    Target,

    /// <summary>Decal: a thick ring with a dark outline, readable from far away.</summary>
    Hoop,

    /// <summary>Decal: a burnt or wet spot with a ragged edge.</summary>
    Blot,

    /// <summary>Decal: a soft contact shadow.</summary>
    Shade,
}
