namespace Farshot.Engine.Graphics;

/// <summary>The small white pictures that particles and decals are made of; colours come from their settings.</summary>
public enum Sprite
{
    /// <summary>A soft light.</summary>
    Glow,

    /// <summary>A lump of dust or smoke, lighter on top.</summary>
    Puff,

    /// <summary>Long and thin; meant to be stretched along its way.</summary>
    Spark,

    /// <summary>Four thin rays: something shines.</summary>
    Glint,

    Star,

    /// <summary>A thin ring that runs outwards after a blow.</summary>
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

    /// <summary>On the ground: a ring with marks around a fighter.</summary>
    Target,

    /// <summary>On the ground: a burnt or wet place with a ragged edge.</summary>
    Blot,

    /// <summary>On the ground: the soft shade under something.</summary>
    Shade,
}
