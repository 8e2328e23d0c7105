using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

/// <summary>Record of one hit: damage, weapon, place and skills, as attributes.</summary>
public sealed class DamageData : Attributable;
