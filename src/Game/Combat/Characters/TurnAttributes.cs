using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

// Markers for the communication between a match and its fighters, under the effects tag of a fighter.

/// <summary>It is this fighter's turn.</summary>
public sealed class TurnEffectAttribute : AttributeKind;

/// <summary>Ends the running turn without a shot. The match removes it at once.</summary>
public sealed class ExtraTurnEndEffectAttribute : AttributeKind;

/// <summary>The fighter is out of the match.</summary>
public sealed class DeathEffectAttribute : AttributeKind;

/// <summary>The fighter takes part in a tutorial lesson: equipment does not count.</summary>
public sealed class TutorialEffectAttribute : AttributeKind;

/// <summary>The fighter represents a contestant who has left the tourney, and gets no turns.</summary>
public sealed class DisabledEffectAttribute : AttributeKind;
