namespace Farshot.Game.Combat.Hits;

/// <summary>A hit counted more than others.</summary>
public sealed record CriticalDamageAppliedEvent;
