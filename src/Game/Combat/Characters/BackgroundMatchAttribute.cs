using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Marks a fighter of a simulated background duel, of which the player only sees the result.</summary>
public sealed class BackgroundMatchAttribute : AttributeKind;
