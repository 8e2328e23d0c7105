using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Publisher;

/// <summary>What the player allows. Notes that stay on his machine are taken until he forbids them; nothing else is allowed before he says so.</summary>
public sealed class PrivacyChoices(Preferences preferences)
{
    private const string AdsKey = "Privacy.Ads";
    private const string AnalyticsKey = "Privacy.Analytics";

    public event Action? OnChanged;

    /// <summary>Advertisements may know what he plays.</summary>
    public bool HasAdsConsent
    {
        get => preferences.Get(AdsKey, false);
        set => Set(AdsKey, value);
    }

    /// <summary>What happens in the game is written down.</summary>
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
