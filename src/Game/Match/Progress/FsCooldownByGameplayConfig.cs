namespace Farshot.Game.Match.Progress;

/// <summary>Served cooldown of interstitial advertisements by the number of matches. Times are in seconds.</summary>
public sealed class FsCooldownByGameplayConfig
{
    public bool Enabled { get; set; }

    /// <summary>The number of matches from which on a player is no longer a beginner.</summary>
    public int GamesThreshold { get; set; }

    public int FsCooldownBelow { get; set; }
    public int FsCooldownAbove { get; set; }
}
