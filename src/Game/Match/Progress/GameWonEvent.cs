using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Progress;

/// <summary>Raised when the player has won a match of any kind.</summary>
/// <param name="CurrentWinCount">Ladder matches won so far.</param>
/// <param name="TournamentId">The arena, or the ranked match.</param>
/// <param name="HealthPercent">The player's remaining health.</param>
/// <param name="ShotsCount">The player's shots.</param>
public readonly record struct GameWonEvent(int CurrentWinCount, ItemTypeAttribute? WeaponTypeAttribute, string TournamentId, int HealthPercent, int ShotsCount);
