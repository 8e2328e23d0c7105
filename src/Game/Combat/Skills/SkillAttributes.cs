using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Skills;

// Markers under the effects tag: on a weapon's item it can do this, in a hit's record it did, on a fighter it lasts.

/// <summary>The hit counts more than others.</summary>
public sealed class CriticalDamageAttribute : AttributeKind;

/// <summary>Caught on a hook.</summary>
public sealed class HookAttribute : AttributeKind;

/// <summary>Lets three projectiles leave at once.</summary>
public sealed class ThreeProjectilesAttribute : AttributeKind
{
    /// <summary>In degrees.</summary>
    public float AngleBetweenArrows { get; init; }
}

/// <summary>Wind does not carry its shots away.</summary>
public sealed class WindResistanceAttribute : AttributeKind;

/// <summary>Spares the fighter the word about his accuracy.</summary>
public sealed class AccuracyMissProtectionAttribute : AttributeKind;

/// <summary>The picture of a skill in a duel.</summary>
public sealed class SkillGameplaySpriteAttribute : SpriteAttribute;
