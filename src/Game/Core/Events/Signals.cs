namespace Farshot.Game.Core.Events;

// Signals that several areas fire or hear. A signal that has one owner lives with its owner.

/// <summary>A weapon let a projectile fly.</summary>
public sealed record CharacterShotEvent(bool IsPlayer, bool IsBackgroundMatch);

/// <summary>A projectile struck something.</summary>
public sealed record CharacterProjectileHitEvent(bool IsPlayer, bool IsBackgroundMatch, bool IsFighterStruck = false);

/// <summary>A stunned fighter loses a turn.</summary>
public sealed record StunAppliedEvent(bool IsBackgroundMatch);

/// <summary>The player lowered the weapon without shooting.</summary>
public sealed record ShotCanceledEvent;

/// <summary>The player's match is over.</summary>
public sealed record PlayerCompleteMatchEvent;

/// <summary>Win money was granted.</summary>
public readonly record struct ReceiveWinMoneyEvent(int Amount);

/// <summary>So many seconds have been played since the day's tasks were given.</summary>
public readonly record struct TimeSpendEvent(int Seconds);

/// <summary>Somebody wants to know at once how long has been played.</summary>
public sealed record TimeSpendRequestEvent;

/// <summary>A new day has its tasks.</summary>
public sealed record DailyTaskConfigCreated;

/// <summary>The video that a task asks for was seen to its end.</summary>
public sealed record RewardedTaskVideoWatchedEvent;

/// <summary>A free gift of the store was taken.</summary>
public sealed record GiftReceivedEvent;

public sealed record LeaguesMigratedEvent;

public readonly record struct LeaguePromoteEvent(int LeagueIndex);

public sealed record HeadshotV2CompletedEvent;

/// <summary>The lobby's league panel was folded or unfolded.</summary>
public readonly record struct LobbyLeaguePanelFoldChanged(bool Unfolded);
