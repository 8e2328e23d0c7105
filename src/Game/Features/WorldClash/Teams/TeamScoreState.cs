namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>What a team has scored at one moment.</summary>
/// <param name="MemberScores">In no particular order; the player is among them if he is in the team.</param>
/// <param name="ScorePhaseSum">What the team has scored in the latest race for the boost.</param>
/// <param name="IsBoostActive">It has won that race, and all that it scores now counts more.</param>
public sealed record TeamScoreState(IReadOnlyList<MemberScore> MemberScores, int ScorePhaseSum, bool IsBoostActive)
{
    public int TeamPoints { get; } = MemberScores.Sum(static member => member.Score);

    public int HighestScore => MemberScores.Max(static member => member.Score);

    /// <summary>From 0; who has as much as another shares his rank.</summary>
    public int GetRank(int score) => MemberScores.Count(member => member.Score > score);
}

public readonly record struct MemberScore(int Id, int Score);
