namespace Farshot.Game.Match.Progress;

/// <summary>Served cooldown of interstitial advertisements by the number of matches. Times are in seconds.</summary>
public sealed record FsCooldownByGameplayConfig
{
    public bool Enabled { get; init; }

    /// <summary>The number of matches from which on a player is no longer a beginner.</summary>
    public int GamesThreshold { get; init; }

    public int FsCooldownBelow { get; init; }
    public int FsCooldownAbove { get; init; }
}
