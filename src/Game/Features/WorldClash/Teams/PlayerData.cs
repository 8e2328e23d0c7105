namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Save data of the player's team membership, with all points scored for the team.</summary>
public sealed record PlayerData(bool OnFirstTeam, List<ScoreEntry> ScoreEntries)
{
    /// <summary>The player's id among the members.</summary>
    public const int Id = -1;
}

/// <summary>Points that the player scored at one time.</summary>
/// <param name="ProgressPoint">The elapsed part of the competition when the points were scored.</param>
public sealed record ScoreEntry(float ProgressPoint, int Score);
