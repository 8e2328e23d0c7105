namespace Farshot.Game.Publisher;

/// <summary>Shows rewarded videos and interstitial advertisements.</summary>
public interface IAdvertisementsManager
{
    /// <summary>Whether a rewarded video can be shown now.</summary>
    bool IsRewardedAvailable { get; }

    /// <summary>Shows a rewarded video and returns whether it was watched to its end. Never throws.</summary>
    /// <param name="adPlacement">Where it was offered; see the game's placements.</param>
    Task<bool> ShowRewarded(string adPlacement);

    /// <summary>Shows an interstitial, when one is available and the last one is long enough ago.</summary>
    void ShowInterstitial(string adPlacement);

    /// <summary>Reports that a rewarded video is offered, to measure how often the offer is taken.</summary>
    void HandleRvSourceShown(string adPlacement);
}
