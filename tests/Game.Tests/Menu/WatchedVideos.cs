using Farshot.Game.Publisher;

namespace Farshot.Game.Tests.Menu;

/// <summary>Every video is watched at once.</summary>
internal sealed class WatchedVideos : IAdvertisementsManager
{
    public Task<bool> ShowRewarded(string adPlacement) => Task.FromResult(true);
    public void ShowInterstitial(string adPlacement) { }
}
