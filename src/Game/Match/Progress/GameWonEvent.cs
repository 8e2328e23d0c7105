using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Progress;

/// <summary>The player has won a match of any kind.</summary>
/// <param name="CurrentWinCount">Matches of the ladder won so far.</param>
/// <param name="TournamentId">The arena, or the ranked match.</param>
/// <param name="HealthPercent">What the player had left.</param>
/// <param name="ShotsCount">What the player needed.</param>
public readonly record struct GameWonEvent(int CurrentWinCount, ItemTypeAttribute? WeaponTypeAttribute, string TournamentId, int HealthPercent, int ShotsCount);
