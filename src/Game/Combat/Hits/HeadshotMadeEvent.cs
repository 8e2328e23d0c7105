namespace Farshot.Game.Combat.Hits;

/// <summary>A fighter was struck on the head, or between the eyes.</summary>
public readonly record struct HeadshotMadeEvent(bool IsPlayerMadeHeadshot, DamageData DamageData);
