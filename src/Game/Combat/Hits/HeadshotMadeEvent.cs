namespace Farshot.Game.Combat.Hits;

/// <summary>Raised after a hit on a fighter's head, or between the eyes.</summary>
public readonly record struct HeadshotMadeEvent(bool IsPlayerMadeHeadshot, DamageData DamageData);
