using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads;

/// <summary>Cooldown of interstitials: decides when the next one may be shown automatically. None for new players, and none soon after the last.</summary>
public sealed class InterstitialPacing(
    RemoteConfigsManager configs, Lazy<IGameplayManager> games, IPublisher publisher, DatabaseManager database, FrameTime time) : IInitialize, ITick
{
    private const string CountKey = "AdsShown";
    private const string PlayedKey = "TimeWithoutInterKey";
    private const string GraceOverKey = "GracePeriodKey";
    private const double SecondsAfterVideo = 5;

    private double next; // in seconds of this session
    private double lastTick;
    private double secondsWithoutInters; // played in the grace period, over all sessions
    private bool isGraceOver; // stays so, even if a longer grace period is served later

    /// <summary>Number of interstitials shown in all sessions.</summary>
    public int GlobalShownInterstitialCount { get; private set; }

    private AdsRemoteConfig Config => configs.Get<AdsRemoteConfig>();
    private InterstitialGraceRemoteConfig FirstMatches => configs.Get<InterstitialGraceRemoteConfig>();

    private bool IsInGracePeriod =>
        Config is { IsEnabled: true, EnableInterstitialGracePeriod: true, InterstitialGracePeriodDuration: >= 1 } && !isGraceOver;

    public bool IsReadyToShowInterstitial => Obstacle is null;

    /// <summary>The reason why no interstitial may be shown now, for debugging; null if one may.</summary>
    public string? Obstacle => !Config.IsEnabled && !FirstMatches.IsEnabled ? "off in the settings"
        : IsNew() ? "new player"
        : time.Real < next ? string.Create(CultureInfo.InvariantCulture, $"{next - time.Real:F0} s cooldown")
        : null;

    public void Initialize()
    {
        GlobalShownInterstitialCount = (int)Read(CountKey);
        secondsWithoutInters = Read(PlayedKey);
        isGraceOver = database.ReceiveString(GraceOverKey) == "true";
        games.Value.OnGameStarted += SavePlayed;
        games.Value.OnGlobalGamesWonChanged += _ => SavePlayed();
        games.Value.OnGlobalGamesLoseChanged += _ => SavePlayed();
        lastTick = time.Real;
        Wait();
    }

    public void Tick()
    {
        if (IsInGracePeriod) secondsWithoutInters += time.Real - lastTick;
        lastTick = time.Real;
    }

    public void HandleShown()
    {
        GlobalShownInterstitialCount++;
        database.Provide(CountKey, GlobalShownInterstitialCount.ToString(CultureInfo.InvariantCulture));
        Wait();
    }

    public void HandleRewardedClosed()
    {
        if (Config is { IsEnabled: true, NeedSetInterstitialCooldownAfterRv: true }) Wait();
        next = Math.Max(next, time.Real + SecondsAfterVideo);
    }

    /// <summary>Debug command: allows the next interstitial at once.</summary>
    public void ResetInterstitialCooldown() => (next, isGraceOver) = (0, true);

    private void Wait()
    {
        var seconds = !Config.IsEnabled ? 0
            : games.Value.GlobalGamesWon > Config.InterstitialTimeoutLevelThreshold ? Config.SecondInterstitialTimeout : Config.InterstitialTimeout;
        next = time.Real + Math.Max(seconds, publisher.FsCooldown);
    }

    /// <summary>The number of first matches only counts while the settings with the cooldown are switched off.</summary>
    private bool IsNew()
    {
        var (played, won) = (games.Value.GlobalGamesPlayed, games.Value.GlobalGamesWon);
        if (!Config.IsEnabled) return played <= Math.Max(0, FirstMatches.GraceCount);
        return IsInGracePeriod || won < Config.InterstitialMinWonLevels || played < Config.InterstitialMinPlayedLevels;
    }

    /// <summary>Called when a match starts or ends; only then the grace period can end.</summary>
    private void SavePlayed()
    {
        if (secondsWithoutInters >= Config.InterstitialGracePeriodDuration)
        {
            isGraceOver = true;
            database.Provide(GraceOverKey, "true");
        }
        database.Provide(PlayedKey, secondsWithoutInters.ToString(CultureInfo.InvariantCulture));
    }

    private double Read(string key) =>
        double.TryParse(database.ReceiveString(key), CultureInfo.InvariantCulture, out var number) ? Math.Clamp(number, 0, int.MaxValue) : 0;
}
