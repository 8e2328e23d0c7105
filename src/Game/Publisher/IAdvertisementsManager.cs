namespace Farshot.Game.Publisher;

/// <summary>Videos that the player watches for a reward, and those that come by themselves.</summary>
public interface IAdvertisementsManager
{
    /// <summary>Shows a video and says whether it was watched to its end.</summary>
    /// <param name="adPlacement">Where it was offered; see the game's placements.</param>
    Task<bool> ShowRewarded(string adPlacement);

    /// <summary>Shows one between two screens, if it is time for one.</summary>
    void ShowInterstitial(string adPlacement);
}
