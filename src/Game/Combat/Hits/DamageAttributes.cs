using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

// What a DamageData can carry.

/// <summary>The damage of the hit; once the body has taken it, what it really cost.</summary>
public sealed class DamageAttribute : FloatAttribute;

/// <summary>The part of the body that was struck.</summary>
public sealed class DamageTargetAttribute : ObjectAttribute<DamageReceiver>;

/// <summary>The place of the wound; it stays on the body as it moves.</summary>
public sealed class CollisionPointAttribute : TransformAttribute;

/// <summary>Dealt by the player, or held by him.</summary>
public sealed class PlayerBelongAttribute : AttributeKind;

/// <summary>Crackles when it hits.</summary>
public sealed class ElectricityEffectAttribute : AttributeKind;

/// <summary>Leaves a cloud of bubbles when it hits.</summary>
public sealed class MaidEffectAttribute : AttributeKind;
