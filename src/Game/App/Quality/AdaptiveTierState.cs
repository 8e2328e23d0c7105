using Farshot.Engine.Storage;

namespace Farshot.Game.App.Quality;

/// <summary>Saved state of the adaptive quality: the tier and the last measurement.</summary>
public sealed class AdaptiveTierState(Preferences preferences)
{
    /// <summary>The first tier was set; from then on the measurements decide.</summary>
    public bool IsSeeded
    {
        get => preferences.Get("AdaptiveTier_Seeded", false);
        private set => preferences.Set("AdaptiveTier_Seeded", value);
    }

    public QualityProfile CurrentTier
    {
        get => (QualityProfile)preferences.Get("AdaptiveTier_Current", 0);
        set => preferences.Set("AdaptiveTier_Current", (int)value);
    }

    public QualityProfile ServerSeededTier
    {
        get => (QualityProfile)preferences.Get("AdaptiveTier_ServerSeededTier", 0);
        private set => preferences.Set("AdaptiveTier_ServerSeededTier", (int)value);
    }

    /// <summary>Number of matches before the next possible change.</summary>
    public int CooldownRemaining
    {
        get => preferences.Get("AdaptiveTier_CooldownRemaining", 0);
        set => preferences.Set("AdaptiveTier_CooldownRemaining", Math.Max(0, value));
    }

    public float LastSessionFps => preferences.Get("AdaptiveTier_LastSessionFps", 0f);
    public QualityProfile LastSessionTier => (QualityProfile)preferences.Get("AdaptiveTier_LastSessionTier", 0);
    public bool HasLastSessionSample => preferences.Get("AdaptiveTier_HasLastSession", false);

    public void SaveLastSession(float framesPerSecond, QualityProfile tier)
    {
        preferences.Set("AdaptiveTier_LastSessionFps", framesPerSecond);
        preferences.Set("AdaptiveTier_LastSessionTier", (int)tier);
        preferences.Set("AdaptiveTier_HasLastSession", true);
    }

    public void ClearLastSession()
    {
        preferences.Set("AdaptiveTier_LastSessionFps", 0f);
        preferences.Set("AdaptiveTier_HasLastSession", false);
    }

    public void Seed(QualityProfile tier)
    {
        ClearLastSession();
        CurrentTier = tier;
        ServerSeededTier = tier;
        CooldownRemaining = 0;
        IsSeeded = true;
    }

    public void ClearAll()
    {
        ClearLastSession();
        CurrentTier = QualityProfile.Undefined;
        ServerSeededTier = QualityProfile.Undefined;
        CooldownRemaining = 0;
        IsSeeded = false;
    }
}
