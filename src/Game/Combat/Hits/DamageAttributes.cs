using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

// Attributes of a DamageData.

/// <summary>Damage of the hit; after the body has taken it, the health that was actually lost.</summary>
public sealed class DamageAttribute : FloatAttribute;

/// <summary>The struck part of the body.</summary>
public sealed class DamageTargetAttribute : ObjectAttribute<DamageReceiver>;

/// <summary>Position of the wound; it moves with the body.</summary>
public sealed class CollisionPointAttribute : TransformAttribute;

/// <summary>Dealt by the player, or held by the player.</summary>
public sealed class PlayerBelongAttribute : AttributeKind;

/// <summary>Adds electric sparks to the hit.</summary>
public sealed class ElectricityEffectAttribute : AttributeKind;

/// <summary>Adds a cloud of bubbles to the hit.</summary>
public sealed class MaidEffectAttribute : AttributeKind;
