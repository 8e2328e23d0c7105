namespace Farshot.Game.Match.Remote;

/// <summary>How hard the opponents are.</summary>
public sealed class MatchGameplayConfig
{
    /// <summary>Until the player has won so often, his opponent takes care not to win.</summary>
    public int GuaranteedWins { get; set; } = 1;
}
