using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

/// <summary>All there is to say about one hit: how hard, with what, where, and which skills came with it.</summary>
public sealed class DamageData : Attributable;
