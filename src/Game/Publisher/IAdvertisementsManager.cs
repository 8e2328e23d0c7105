namespace Farshot.Game.Publisher;

/// <summary>Videos that the player watches for a reward, and those that come by themselves.</summary>
public interface IAdvertisementsManager
{
    /// <summary>A video can be shown at the moment: there is one, and a connection.</summary>
    bool IsRewardedAvailable => true;

    /// <summary>Shows a video and says whether it was watched to its end. It always answers, and never fails.</summary>
    /// <param name="adPlacement">Where it was offered; see the game's placements.</param>
    Task<bool> ShowRewarded(string adPlacement);

    /// <summary>Shows something on the whole screen, when there is something and the last time is long enough ago.</summary>
    void ShowInterstitial(string adPlacement);

    /// <summary>A video is on offer: reports tell how often that is taken up.</summary>
    void HandleRvSourceShown(string adPlacement) { }
}
