using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Skills;

// Markers under the effects tag. On a weapon's item they are its abilities, in the record of a hit its effects, on a fighter the
// present states.

/// <summary>A critical hit.</summary>
public sealed class CriticalDamageAttribute : AttributeKind;

/// <summary>Caught on a hook.</summary>
public sealed class HookAttribute : AttributeKind;
