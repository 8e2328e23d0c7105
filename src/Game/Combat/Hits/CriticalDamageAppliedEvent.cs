namespace Farshot.Game.Combat.Hits;

/// <summary>Raised after a critical hit.</summary>
public sealed record CriticalDamageAppliedEvent;
