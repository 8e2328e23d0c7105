using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Progress;

/// <summary>The player has lost a match of any kind.</summary>
public readonly record struct GameLostEvent(WeaponTypeAttribute? WeaponTypeAttribute, string TournamentId);
