using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Remaining health of a fighter. It may fall below zero.</summary>
public sealed class HealthAttribute : FloatAttribute;
