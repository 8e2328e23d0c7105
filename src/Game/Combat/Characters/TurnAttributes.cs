using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

// A match and its fighters talk through these markers, filed under the effects tag of a fighter.

/// <summary>It is this fighter's turn.</summary>
public sealed class TurnEffectAttribute : AttributeKind;

/// <summary>Ends the running turn without a shot. The match takes it off again at once.</summary>
public sealed class ExtraTurnEndEffectAttribute : AttributeKind;

/// <summary>The fighter is out of the match for good.</summary>
public sealed class DeathEffectAttribute : AttributeKind;

/// <summary>The fighter takes part in a lesson: his equipment does not count.</summary>
public sealed class TutorialEffectAttribute : AttributeKind;

/// <summary>The fighter stands for somebody who has left the tourney: he gets no turns.</summary>
public sealed class DisabledEffectAttribute : AttributeKind;
