using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads.Network;

/// <summary>
/// Stub of an advertising network's SDK. Every advertisement is available at once. The data for the network can be inspected, and
/// never leaves this machine.
/// </summary>
public sealed class NobraSdk(NobraPublisherSignals signals, Preferences preferences, PrivacyChoices privacy) : IInitialize
{
    public const string PluginVersion = "2.3.0-rc1";
    private const string TestAdsKey = "nobra_test_ads_enabled";
    private const string DebugModeKey = "nobra_debug_mode_enabled";

    public bool IsSdkInitialized { get; private set; }

    /// <summary>Advertisements display their placement and are short.</summary>
    public bool IsTestAdsEnabled
    {
        get => preferences.Get(TestAdsKey, false);
        set => preferences.Set(TestAdsKey, value);
    }

    /// <summary>Writes the data for the network to the log as well.</summary>
    public bool IsDebugModeEnabled
    {
        get => preferences.Get(DebugModeKey, false);
        set => preferences.Set(DebugModeKey, value);
    }

    public void Initialize()
    {
        foreach (var format in Enum.GetValues<AdFormat>()) Load(format);
        privacy.OnChanged += Tell;
        IsSdkInitialized = true;
    }

    /// <summary>Call it after an advertisement was shown: records it and loads the next one.</summary>
    public void HandleClosed(AdFormat format, TimeSpan duration, bool isRewarded)
    {
        signals.HandleClosed(format, duration, isRewarded);
        Load(format);
    }

    private void Load(AdFormat format)
    {
        signals.HandleLoaded(format, $"{Guid.NewGuid()}");
        Tell();
    }

    private void Tell()
    {
        signals.Collect();
        if (IsDebugModeEnabled) Log.Info($"[NobraSdk] {signals.LastCollectedSignals}");
    }
}
