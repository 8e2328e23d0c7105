using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads.Network;

/// <summary>The way to the advertising network. It starts with the game, and is told what the player has consented to.</summary>
public sealed class NobraSdk(INobraLibrary library, NobraPublisherSignals signals, Preferences preferences, PrivacyChoices privacy) : IInitialize
{
    public const string PluginVersion = "2.3.0-rc1";
    private const string TestAdsKey = "nobra_test_ads_enabled";
    private const string DebugModeKey = "nobra_debug_mode_enabled";

    public NobraSdkCallbacks? Callbacks { get; private set; }

    public bool IsSdkInitialized => library.IsInitialized;

    public bool IsTestAdsEnabled
    {
        get => preferences.Get(TestAdsKey, false);
        set
        {
            preferences.Set(TestAdsKey, value);
            library.SetTestMode(value);
        }
    }

    public bool IsDebugModeEnabled
    {
        get => preferences.Get(DebugModeKey, false);
        set
        {
            preferences.Set(DebugModeKey, value);
            library.SetVerboseLogging(value);
            if (value) library.SetSdkParameter("diagnostic_sampling_percentage", "100");
        }
    }

    public void Initialize()
    {
        Callbacks = new();
        try
        {
            ApplyConsent();
            library.SetSdkParameter("enable_self_attribution_tracking", "true");
            (IsTestAdsEnabled, IsDebugModeEnabled) = (IsTestAdsEnabled, IsDebugModeEnabled);
            library.Initialize(Callbacks.ForwardEvent);
            Callbacks.Interstitial.OnAdLoaded += ad => signals.HandleLoaded(AdFormat.Interstitial, ad);
            Callbacks.Rewarded.OnAdLoaded += ad => signals.HandleLoaded(AdFormat.RewardedAd, ad);
            privacy.OnChanged += ApplyConsent;
            foreach (var format in Enum.GetValues<AdFormat>()) library.Load(format);
        }
        catch (Exception error) { Log.Error("NobraSdkInitializer initialization failed", error); }
    }

    /// <summary>One was on the screen; the next is loaded.</summary>
    public void HandleClosed(AdFormat format, TimeSpan duration, bool isRewarded)
    {
        signals.HandleClosed(format, duration, isRewarded);
        library.Load(format);
    }

    private void ApplyConsent()
    {
        library.SetSdkParameter("tcf_mode", privacy.HasAdsConsent ? "1" : "2");
        signals.Send();
    }
}
