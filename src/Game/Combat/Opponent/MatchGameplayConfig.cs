namespace Farshot.Game.Combat.Opponent;

/// <summary>How hard opponents are, and how they follow the player's luck. Win rates go from 0 to 1.</summary>
public sealed class MatchGameplayConfig
{
    /// <summary>Until the player has won so often, his opponent takes care not to win.</summary>
    public int GuaranteedWins { get; set; } = 1;

    /// <summary>
    /// What opponents have of the health that their equipment would give them, by the wins of a new player: he learns to aim, and is not to
    /// shoot for minutes until somebody falls.
    /// </summary>
    public IReadOnlyList<float> HealthOfFirstOpponents { get; set => field = value ?? []; } = [0.25f, 0.4f, 0.5f, 0.7f];

    /// <summary>Opponents are like the player himself, and better or worse as he wins or loses.</summary>
    public bool DynamicDifficulty { get; set; }

    /// <summary>After so many wins opponents no longer shoot better.</summary>
    public int ClampedWinsValue { get; set; } = 150;

    /// <summary>Who wins more often gets harder opponents, who wins less often easier ones.</summary>
    public float MaxWinRate { get; set; } = 0.75f;
    public float MinWinRate { get; set; } = 0.55f;

    public int MaxEasyGamesAmount { get; set; } = 3;

    /// <summary>After so many wins the hardest opponents come, in so many of a hundred matches.</summary>
    public int InsaneWinsUnlock { get; set; } = 100;
    public int InsaneProbability { get; set; } = 30;

    public int StartEasyGamesAmount { get; set; } = 8;

    /// <summary>After so many wins better equipment is followed by some easy matches.</summary>
    public int WinsToCheckEquipment { get; set; } = 20;
}
