namespace Farshot.Game.Match.Results;

/// <summary>
/// Points of a feature that matches bring beside money and items: the result shows them, and sells more of them for a video.
/// Whatever is registered as one appears there.
/// </summary>
public interface IWinPoints
{
    /// <summary>The currency that they are.</summary>
    string ItemId { get; }

    /// <summary>What the match just won has brought; null for nothing. Asked once for a win.</summary>
    RewardOffer? GetWon();

    /// <summary>A video has brought more of them.</summary>
    void HandleMultiplied() { }
}
