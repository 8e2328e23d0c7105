namespace Farshot.Game.Core.Events;

// Events shared by several areas. An event with a single owner is declared beside its owner.

/// <summary>A weapon fired a projectile.</summary>
public sealed record CharacterShotEvent(bool IsPlayer, bool IsBackgroundMatch);

/// <summary>A projectile hit something.</summary>
public sealed record CharacterProjectileHitEvent(bool IsPlayer, bool IsBackgroundMatch, bool IsFighterStruck = false);

/// <summary>A stunned fighter loses a turn.</summary>
public sealed record StunAppliedEvent(bool IsBackgroundMatch);

/// <summary>The player lowered the weapon without shooting.</summary>
public sealed record ShotCanceledEvent;

/// <summary>The player's match is over.</summary>
public sealed record PlayerCompleteMatchEvent;

/// <summary>Win money was granted.</summary>
public readonly record struct ReceiveWinMoneyEvent(int Amount);

/// <summary>Seconds played since the daily tasks were assigned.</summary>
public readonly record struct TimeSpendEvent(int Seconds);

/// <summary>Requests a <see cref="TimeSpendEvent"/> at once.</summary>
public sealed record TimeSpendRequestEvent;

/// <summary>New daily tasks were assigned.</summary>
public sealed record DailyTaskConfigCreated;

/// <summary>The rewarded video of a task was watched to its end.</summary>
public sealed record RewardedTaskVideoWatchedEvent;

/// <summary>A free gift of the store was claimed.</summary>
public sealed record GiftReceivedEvent;

public sealed record LeaguesMigratedEvent;

public readonly record struct LeaguePromoteEvent(int LeagueIndex);

public sealed record HeadshotV2CompletedEvent;

/// <summary>The lobby's league panel was folded or unfolded.</summary>
public readonly record struct LobbyLeaguePanelFoldChanged(bool Unfolded);
