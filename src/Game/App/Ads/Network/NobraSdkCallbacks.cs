using Farshot.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.App.Ads.Network;

/// <summary>Turns the network's texts into events, in the frame after they came; only impressions are told at once, on the thread on which they come.</summary>
public sealed class NobraSdkCallbacks
{
    private readonly SynchronizationContext? frames = SynchronizationContext.Current;

    public event Action<bool>? OnSdkInitialized;

    public Events Interstitial { get; } = new();
    public Events Rewarded { get; } = new();

    public void ForwardEvent(string text)
    {
        JObject values;
        try { values = JObject.Parse(text); }
        catch (JsonException)
        {
            Log.Error("Failed to forward event due to invalid event data");
            return;
        }
        var name = NobraAdInfo.Text(values, "name");
        if (name.Length == 0) Log.Error("Event name is missing in the forwarded event data");
        else if (name == "OnSdkInitializedEvent") Post(() => OnSdkInitialized.Raise(NobraAdInfo.Flag(values, "isSuccessfullyInitialized", false), this));
        else if (name.StartsWith("OnInterstitial", StringComparison.Ordinal)) Forward(Interstitial, name, name["OnInterstitial".Length..], values);
        else if (name.StartsWith("OnRewardedAd", StringComparison.Ordinal)) Forward(Rewarded, name, name["OnRewardedAd".Length..], values);
        else Log.Warning($"Unknown NOBRA Ads event fired: {name}");
    }

    private void Forward(Events events, string name, string kind, JObject values)
    {
        var ad = NobraAdInfo.From(values);
        switch (kind)
        {
            case "LoadedEvent": Post(() => events.RaiseLoaded(ad)); break;
            case "LoadFailedEvent": Post(() => events.RaiseLoadFailed(NobraErrorInfo.From(values))); break;
            case "DisplayedEvent": Post(() => events.RaiseDisplayed(ad)); break;
            case "ClickedEvent": Post(() => events.RaiseClicked(ad)); break;
            case "ImpressionEvent": events.RaiseImpression(ad); break;
            case "HiddenEvent": Post(() => events.RaiseHidden(NobraAdInfo.Flag(values, "rewardUser", true), ad)); break;
            default: Log.Warning($"Unknown NOBRA Ads event fired: {name}"); break;
        }
    }

    private void Post(Action action)
    {
        if (frames is null) action();
        else frames.Post(static run => ((Action)run!)(), action);
    }

    /// <summary>What becomes of the advertisements of one kind.</summary>
    public sealed class Events
    {
        public event Action<NobraAdInfo>? OnAdLoaded;
        public event Action<NobraErrorInfo>? OnAdLoadFailed;
        public event Action<NobraAdInfo>? OnAdDisplayed;
        public event Action<NobraAdInfo>? OnAdClicked;
        public event Action<NobraAdInfo>? OnAdImpression;

        /// <summary>With whether the player has earned a reward.</summary>
        public event Action<bool, NobraAdInfo>? OnAdHidden;

        internal void RaiseLoaded(NobraAdInfo ad) => OnAdLoaded.Raise(ad, this);
        internal void RaiseLoadFailed(NobraErrorInfo error) => OnAdLoadFailed.Raise(error, this);
        internal void RaiseDisplayed(NobraAdInfo ad) => OnAdDisplayed.Raise(ad, this);
        internal void RaiseClicked(NobraAdInfo ad) => OnAdClicked.Raise(ad, this);
        internal void RaiseImpression(NobraAdInfo ad) => OnAdImpression.Raise(ad, this);
        internal void RaiseHidden(bool isRewarded, NobraAdInfo ad) => OnAdHidden.Raise(isRewarded, ad, this);
    }
}
