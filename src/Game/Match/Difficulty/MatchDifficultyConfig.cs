using Farshot.Engine;

namespace Farshot.Game.Match.Difficulty;

/// <summary>How opponents who follow the player's luck are tuned.</summary>
public sealed class MatchDifficultyConfig
{
    private readonly Curve games = Curve.Straight((0, 0.3f), (0.3f, 0.6f), (1, 0.9f));
    private readonly Curve winRates = Curve.Straight((0, 0.5f), (0.5f, 0.75f), (1, 1));

    /// <summary>By which share of an opponent's hit chance it grows with each miss, where nothing else is said.</summary>
    public float MissHitChanceMultiplier { get; init; } = 0.15f;

    /// <summary>So many defeats in a row against hard opponents, and they become easy.</summary>
    public int LostGamesInARow { get; init; } = 2;

    /// <summary>After so many matches a moderate win rate is forgotten.</summary>
    public int GamesToResetWinRate { get; init; } = 10;

    /// <summary>Easy matches for each point by which the player's equipment has grown.</summary>
    public float EasyGamesMultiplier { get; init; } = 0.5f;

    /// <summary>So many matches are needed before a win rate says anything.</summary>
    public int CalibrationGamesAmount { get; init; } = 5;

    /// <summary>How often an opponent hits, in per cent: more often the more matches the player has won, and the better he does.</summary>
    /// <param name="progress">1 when opponents shoot no better any more.</param>
    public float EvaluateHitChance(float winRate, float progress) => winRates[winRate] * games[progress] * 100;
}
