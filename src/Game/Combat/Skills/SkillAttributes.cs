using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Skills;

// Markers under the effects tag: on a weapon's item it can do this, in a hit's record it did, on a fighter it lasts.

/// <summary>The hit counts more than others.</summary>
public sealed class CriticalDamageAttribute : AttributeKind;

/// <summary>Caught on a hook.</summary>
public sealed class HookAttribute : AttributeKind;
