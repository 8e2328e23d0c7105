namespace Farshot.Game.Match.Results;

/// <summary>
/// Points of a feature that a win earns besides money and items. The result screen shows them and offers to multiply them for a
/// rewarded video. Register one instance for each; they are collected automatically.
/// </summary>
public interface IWinPoints
{
    /// <summary>The currency of the points.</summary>
    string ItemId { get; }

    /// <summary>The points of the match just won; null for none. Called once for each win.</summary>
    RewardOffer? GetWon();

    /// <summary>Called after a video has multiplied the points.</summary>
    void HandleMultiplied() { }
}
