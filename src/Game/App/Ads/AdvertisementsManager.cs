using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads;

/// <summary>
/// Shows advertisements. There is no real advertising network: a screen of the game replaces every video. The game is paused
/// meanwhile, and each request gets exactly one answer, even if the window is closed.
/// </summary>
public sealed class AdvertisementsManager(
    World world, FrameTime time, Lifecycle lifecycle, AudioManager audio, HapticsManager haptics, IAdFreePass pass, InterstitialPacing pacing, TrainerTips tips,
    NobraPreferences network, AnalyticsManager analytics, Connection.Network connection) : IAdvertisementsManager, IAdvertisementEvents, IPopupObstacle
{
    private bool isShowing;

    public event Action<bool>? OnRewardAdFinished;

    bool IPopupObstacle.IsInTheWay => isShowing;

    /// <summary>Debug override: the result of videos.</summary>
    public VideoBehaviour Behaviour { get; set; }

    /// <summary>Displays the placement's name, for testers.</summary>
    public bool ShowsPlacement { get; set; }

    public bool IsRewardedAvailable => Behaviour is not VideoBehaviour.StaysAway && connection.IsReachable;

    public async Task<bool> ShowRewarded(string adPlacement)
    {
        if (isShowing || Behaviour is VideoBehaviour.StaysAway)
        {
            haptics.PlayDeny();
            return false;
        }
        Report("rv_started", adPlacement);
        var isWatched = await Show(adPlacement, isRewarded: true) && Behaviour is not VideoBehaviour.Fails;
        Report(isWatched ? "rv_watched" : "rv_skipped", adPlacement);
        if (!isWatched) haptics.PlayDeny();
        pacing.HandleRewardedClosed();
        OnRewardAdFinished.Raise(isWatched, this);
        return isWatched;
    }

    public void ShowInterstitial(string adPlacement)
    {
        if (isShowing || Behaviour is not VideoBehaviour.Plays || pass.IsAdFree || !pacing.IsReadyToShowInterstitial) return;
        Report("fs_started", adPlacement);
        ShowOne().Forget();

        async Task ShowOne()
        {
            await Show(adPlacement, isRewarded: false);
            pacing.HandleShown();
        }
    }

    public void HandleRvSourceShown(string adPlacement) => Report("rv_source_shown", adPlacement);

    private async Task<bool> Show(string placement, bool isRewarded)
    {
        var (answer, start, isWatched) = (new TaskCompletionSource<bool>(), time.Unscaled, false);
        var screen = VideoScreen.Build(ShowsPlacement || network.IsTestAdsEnabled ? placement : "", isRewarded ? tips.TakeNext() : null, isSeen => answer.TrySetResult(isSeen));
        var video = screen.Require<VideoScreen>();
        void Quit() => answer.TrySetResult(video.IsWatched);
        if (network.IsTestAdsEnabled) video.Seconds = 1;
        using var pause = time.RequestScale(0);
        using var silence = audio.Duck(AudioManager.Off, isSudden: true);
        isShowing = true;
        lifecycle.Quitting += Quit;
        try
        {
            world.Persistent.Children.Add(screen);
            return isWatched = await answer.Task;
        }
        finally
        {
            lifecycle.Quitting -= Quit;
            screen.Destroy();
            isShowing = false;
            if (network.IsDebugModeEnabled)
                Log.Info(string.Create(CultureInfo.InvariantCulture, $"[NobraSdk] {placement}: {time.Unscaled - start:F1} s, watched: {isWatched}"));
        }
    }

    private void Report(string name, string placement) =>
        analytics.SendCustomEvent(name, ("placement", placement));
}
