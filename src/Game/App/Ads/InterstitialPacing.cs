using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Time;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads;

/// <summary>Cooldown of interstitials: decides when the next one may be shown automatically. None for new players, and none soon after the last.</summary>
public sealed class InterstitialPacing(
    RemoteConfigsManager configs, Lazy<IGameplayManager> games, IPublisher publisher, DatabaseManager database, SessionTimer timer, FrameTime time)
        : IInitialize, IDisposable
{
    private const string CountKey = "AdsShown";
    private const string PlayedKey = "TimeWithoutInterKey";
    private const string GraceOverKey = "GracePeriodKey";
    private const double SecondsAfterVideo = 5;

    private double next; // in seconds of this session
    private int playedBefore; // seconds in earlier sessions
    private bool isGraceOver; // stays so, even if a longer grace period is served later

    /// <summary>Number of interstitials shown in all sessions.</summary>
    public int GlobalShownInterstitialCount { get; private set; }

    private AdsRemoteConfig Config => configs.Get<AdsRemoteConfig>();
    private int SecondsPlayed => playedBefore + (int)time.Real;

    public bool IsReadyToShowInterstitial => Obstacle is null;

    /// <summary>The reason why no interstitial may be shown now, for debugging; null if one may.</summary>
    public string? Obstacle => !Config.IsEnabled ? "off in the settings"
        : IsNew() ? "new player"
        : time.Real < next ? string.Create(CultureInfo.InvariantCulture, $"{next - time.Real:F0} s cooldown")
        : null;

    public void Initialize()
    {
        GlobalShownInterstitialCount = Read(CountKey);
        playedBefore = Read(PlayedKey);
        isGraceOver = database.ReceiveString(GraceOverKey) == "true";
        timer.MinutePassed += SavePlayed;
        Wait();
    }

    public void Dispose() => SavePlayed();

    public void HandleShown()
    {
        GlobalShownInterstitialCount++;
        database.Provide(CountKey, GlobalShownInterstitialCount.ToString(CultureInfo.InvariantCulture));
        Wait();
    }

    public void HandleRewardedClosed()
    {
        if (Config.NeedSetInterstitialCooldownAfterRv) Wait();
        next = Math.Max(next, time.Real + SecondsAfterVideo);
    }

    /// <summary>Debug command: allows the next interstitial at once.</summary>
    public void ResetInterstitialCooldown() => (next, isGraceOver) = (0, true);

    private void Wait()
    {
        var seconds = games.Value.GlobalGamesWon > Config.InterstitialTimeoutLevelThreshold ? Config.SecondInterstitialTimeout : Config.InterstitialTimeout;
        next = time.Real + Math.Max(seconds, publisher.FsCooldown);
    }

    private bool IsNew()
    {
        var (played, won) = (games.Value.GlobalGamesPlayed, games.Value.GlobalGamesWon);
        return played < 1
            || won < Config.InterstitialMinWonLevels
            || played < Config.InterstitialMinPlayedLevels
            || Config.EnableInterstitialGracePeriod && !isGraceOver && SecondsPlayed < Config.InterstitialGracePeriodDuration
            || configs.Get<InterstitialGraceRemoteConfig>() is { IsEnabled: true } grace && played <= grace.GraceCount;
    }

    private void SavePlayed()
    {
        database.Provide(PlayedKey, SecondsPlayed.ToString(CultureInfo.InvariantCulture));
        if (isGraceOver || SecondsPlayed < Config.InterstitialGracePeriodDuration) return;
        isGraceOver = true;
        database.Provide(GraceOverKey, "true");
    }

    private int Read(string key) =>
        double.TryParse(database.ReceiveString(key), CultureInfo.InvariantCulture, out var number) ? (int)Math.Clamp(number, 0, int.MaxValue / 2) : 0;
}
