namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>The player in his team, with all that he has scored for it.</summary>
public sealed record PlayerData(bool OnFirstTeam, List<ScoreEntry> ScoreEntries)
{
    /// <summary>His number among the members.</summary>
    public const int Id = -1;
}

/// <param name="ProgressPoint">The part of the competition that was over when he won the points.</param>
public sealed record ScoreEntry(float ProgressPoint, int Score);
