using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>The fighter fights a duel that the player only hears of.</summary>
public sealed class BackgroundMatchAttribute : AttributeKind;
