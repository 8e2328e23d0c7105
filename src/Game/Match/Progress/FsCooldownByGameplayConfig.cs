namespace Farshot.Game.Match.Progress;

/// <summary>How long there is no advertisement on the full screen after the last one. Times are in seconds.</summary>
public sealed class FsCooldownByGameplayConfig
{
    public bool Enabled { get; set; }

    /// <summary>Who has played so many matches is no beginner.</summary>
    public int GamesThreshold { get; set; }

    public int FsCooldownBelow { get; set; }
    public int FsCooldownAbove { get; set; }
}
