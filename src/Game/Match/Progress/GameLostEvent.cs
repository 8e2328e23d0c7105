using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Progress;

/// <summary>Raised when the player has lost a match of any kind.</summary>
public readonly record struct GameLostEvent(WeaponTypeAttribute? WeaponTypeAttribute, string TournamentId);
