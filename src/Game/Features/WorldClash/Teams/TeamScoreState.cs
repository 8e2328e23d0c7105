namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>Scores of a team at one moment.</summary>
/// <param name="MemberScores">Unsorted; includes the player when this is the player's team.</param>
/// <param name="ScorePhaseSum">The team's points in the latest race for the boost.</param>
/// <param name="IsBoostActive">The team has won that race, and its new points are multiplied.</param>
public sealed record TeamScoreState(IReadOnlyList<MemberScore> MemberScores, int ScorePhaseSum, bool IsBoostActive)
{
    public int TeamPoints { get; } = MemberScores.Sum(static member => member.Score);

    public int HighestScore => MemberScores.Max(static member => member.Score);

    /// <summary>Rank from 0. Members with equal scores share a rank.</summary>
    public int GetRank(int score) => MemberScores.Count(member => member.Score > score);
}

public readonly record struct MemberScore(int Id, int Score);
