namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Save data of the player's team membership, with all points scored for the team.</summary>
/// <param name="Id">The player's id among the members.</param>
public sealed record PlayerData(int Id, bool OnFirstTeam, List<ScoreEntry> ScoreEntries);

/// <summary>Points that the player scored at one time.</summary>
/// <param name="ProgressPoint">The elapsed part of the competition when the points were scored.</param>
public sealed record ScoreEntry(float ProgressPoint, int Score);
