using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Ads.Network;

/// <summary>
/// Where an advertising network would be. Nobody is behind it: each advertisement is there at once, and what the network would be
/// told can be looked at, and stays on this machine.
/// </summary>
public sealed class NobraSdk(NobraPublisherSignals signals, Preferences preferences, PrivacyChoices privacy) : IInitialize
{
    public const string PluginVersion = "2.3.0-rc1";
    private const string TestAdsKey = "nobra_test_ads_enabled";
    private const string DebugModeKey = "nobra_debug_mode_enabled";

    public bool IsSdkInitialized { get; private set; }

    /// <summary>Advertisements say where they were asked for, and are soon over.</summary>
    public bool IsTestAdsEnabled
    {
        get => preferences.Get(TestAdsKey, false);
        set => preferences.Set(TestAdsKey, value);
    }

    /// <summary>Whatever the network would be told stands in the log too.</summary>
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

    /// <summary>One was on the screen; the next is loaded.</summary>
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
