using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;
using Newtonsoft.Json;

namespace Farshot.Game.App.Ads.Network;

/// <summary>
/// Player data for the advertising network, as one JSON object: playing time and advertisement history. Without the player's
/// consent it only contains the game's version.
/// </summary>
public sealed class NobraPublisherSignals(NobraAdHistory history, PrivacyChoices privacy, Lazy<IGameplayManager> games, FrameTime time)
{
    private static readonly string Version = typeof(NobraPublisherSignals).Assembly.GetName().Version!.ToString(3);

    private readonly string sessionId = Guid.NewGuid().ToString();

    /// <summary>As JSON; null before the start.</summary>
    public string? LastCollectedSignals { get; private set; }

    public void HandleLoaded(AdFormat format, string id)
    {
        if (privacy.HasAdsConsent) history.HandleLoaded(format, id);
    }

    public void HandleClosed(AdFormat format, TimeSpan duration, bool isRewarded)
    {
        if (privacy.HasAdsConsent) history.HandleClosed(format, duration, isRewarded);
    }

    public void Collect()
    {
        Dictionary<string, object> signals = new() { ["gamehost_version"] = Version };
        if (privacy.HasAdsConsent)
        {
            signals["plugin_version"] = NobraSdk.PluginVersion;
            signals["session_id"] = sessionId;
            signals["game_count_since_install"] = games.Value.GlobalGamesPlayed;
            signals["game_count_success"] = games.Value.GlobalGamesWon;
            signals["total_time"] = (int)time.Real;
            history.AddTo(signals);
        }
        LastCollectedSignals = JsonConvert.SerializeObject(signals);
    }
}
