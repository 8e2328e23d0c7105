using Farshot.Game.Publisher;

namespace Farshot.Game.Tests.Menu;

/// <summary>Fake video ads that are completed immediately.</summary>
internal sealed class WatchedVideos : IAdvertisementsManager
{
    public bool IsRewardedAvailable => true;

    public Task<bool> ShowRewarded(string adPlacement) => Task.FromResult(true);
    public void ShowInterstitial(string adPlacement) { }
    public void HandleRvSourceShown(string adPlacement) { }
}
