using Farshot.Engine.Storage;

namespace Farshot.Game.Publisher;

/// <summary>The player's privacy consent.</summary>
public sealed class PrivacyChoices(Preferences preferences)
{
    private const string AnalyticsKey = "Privacy.Analytics";

    /// <summary>
    /// Consent to analytics events. They are only written to a local file, so they are allowed until the player forbids them. A refusal that
    /// cannot be read must not be ignored.
    /// </summary>
    public bool HasAnalyticsConsent
    {
        get => !preferences.IsUnreadable && preferences.Get(AnalyticsKey, true);
        set => preferences.Set(AnalyticsKey, value);
    }
}
