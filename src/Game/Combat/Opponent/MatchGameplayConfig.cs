using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Settings for the difficulty of opponents and its adjustment to the player's win rate. Win rates go from 0 to 1.</summary>
public sealed record MatchGameplayConfig
{
    /// <summary>Number of wins before which the opponent avoids winning.</summary>
    public int GuaranteedWins { get; init; } = 1;

    /// <summary>Whether a player with this number of wins cannot lose the next match.</summary>
    public bool IsWinGuaranteed(int wins) => wins < GuaranteedWins;

    /// <summary>Gives opponents the player's strength, adjusted by the player's wins and losses.</summary>
    public bool DynamicDifficulty { get; init; }

    /// <summary>Number of wins after which the opponents' accuracy stops rising.</summary>
    public int ClampedWinsValue { get; init; } = 150;

    /// <summary>Above the maximum opponents become harder, below the minimum easier.</summary>
    public float MaxWinRate { get; init; } = 0.75f;
    public float MinWinRate { get; init; } = 0.55f;

    public int MaxEasyGamesAmount { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 3;

    /// <summary>Number of wins from which the hardest opponents appear, and their probability in per cent.</summary>
    public int InsaneWinsUnlock { get; init; } = 100;
    public int InsaneProbability { get; init; } = 30;

    public int StartEasyGamesAmount { get; init; } = 8;

    /// <summary>Number of wins from which better equipment is followed by some easy matches.</summary>
    public int WinsToCheckEquipment { get; init; } = 20;
}
