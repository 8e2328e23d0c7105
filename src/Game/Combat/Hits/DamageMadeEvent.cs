namespace Farshot.Game.Combat.Hits;

/// <summary>Raised when a fighter has lost health.</summary>
public readonly record struct DamageMadeEvent(DamageData DamageData, DamageReceiver Receiver);
