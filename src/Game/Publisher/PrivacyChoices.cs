using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Publisher;

/// <summary>The player's privacy consent. Local event files are allowed until the player forbids them; everything else needs consent.</summary>
public sealed class PrivacyChoices(Preferences preferences)
{
    private const string AdsKey = "Privacy.Ads";
    private const string AnalyticsKey = "Privacy.Analytics";

    public event Action? OnChanged;

    /// <summary>Consent to personalized advertisements.</summary>
    public bool HasAdsConsent
    {
        get => preferences.Get(AdsKey, false);
        set => Set(AdsKey, value);
    }

    /// <summary>Consent to analytics events.</summary>
    public bool HasAnalyticsConsent
    {
        get => preferences.Get(AnalyticsKey, true);
        set => Set(AnalyticsKey, value);
    }

    private void Set(string key, bool value)
    {
        preferences.Set(key, value);
        OnChanged.Raise(this);
    }
}
