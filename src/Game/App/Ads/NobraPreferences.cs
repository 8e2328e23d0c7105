using Farshot.Engine.Storage;

namespace Farshot.Game.App.Ads;

/// <summary>Test switches of the advertising network. There is no network on a desktop: <see cref="VideoScreen"/> replaces its videos.</summary>
public sealed class NobraPreferences(Preferences preferences)
{
    private const string TestAdsKey = "nobra_test_ads_enabled";
    private const string DebugModeKey = "nobra_debug_mode_enabled";

    /// <summary>Advertisements show their placement and last one second.</summary>
    public bool IsTestAdsEnabled
    {
        get => preferences.Get(TestAdsKey, false);
        set => preferences.Set(TestAdsKey, value);
    }

    /// <summary>Each advertisement is logged with its placement, its duration and whether it was watched to its end.</summary>
    public bool IsDebugModeEnabled
    {
        get => preferences.Get(DebugModeKey, false);
        set => preferences.Set(DebugModeKey, value);
    }
}
