namespace Farshot.Game.Combat.Hits;

/// <summary>A fighter lost health.</summary>
public readonly record struct DamageMadeEvent(DamageData DamageData, DamageReceiver Receiver);
