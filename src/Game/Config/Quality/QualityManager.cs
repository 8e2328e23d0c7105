using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Config.Remote;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Core;

namespace Farshot.Game.Config.Quality;

/// <summary>Draws the world as richly as a tier says.</summary>
public sealed class QualityManager(Stage stage, RemoteConfigsManager configs, GameStateManager states, LoadingPerformanceBoost boost) : IInitialize
{
    private const int OutOfMatchTargetFrameRate = 30;
    private const float LobbyCharacterShadowDistance = 4; // a figure close by: all of the shadow map for it
    private const float SmallestScale = 0.5f;

    /// <summary>Holds while tiers are switched off.</summary>
    private static readonly QualityTierValues Baseline = new() { ShadowDistance = 13, ShadowmapResolution = 1024, RenderScale = 1, TargetFrameRate = 60 };

    private QualityTierValues values = Baseline;
    private bool isLobbyCharacterShown;

    public QualityProfile Profile { get; private set; } = QualityProfile.Tier2;

    /// <summary>Where the tier comes from, for those who wonder.</summary>
    public string SettingsSource { get; private set; } = "Uninitialized";

    private QualityTierRemoteConfig Config => configs.Get<QualityTierRemoteConfig>();

    public void Initialize()
    {
        states.OnGameStateChanged += (_, _) => Draw();
        boost.Deactivated += Draw;
        if (Config.IsEnabled) ForceProfile(Config.GetClampedTier());
        else ForceBaseline();
    }

    public void ForceProfile(QualityProfile profile)
    {
        (Profile, SettingsSource) = (profile, $"RC dict Tier {(int)profile}");
        if (configs.Get<QualityTierSettingsRemoteConfig>().Tiers.TryGetValue(profile, out var found)) values = found;
        else Log.Warning($"QualityManager. No tier settings found for profile: {profile}");
        Draw();
    }

    public void ForceBaseline()
    {
        (Profile, SettingsSource, values) = (QualityProfile.Tier2, "Forced baseline 0.46.0", Baseline);
        Draw();
    }

    /// <summary>Whether the lobby shows the player's figure, which needs shadows only around itself.</summary>
    public void SetLobbyCharacterShown(bool shown)
    {
        isLobbyCharacterShown = shown;
        Draw();
    }

    private void Draw()
    {
        var isMatch = states.CurrentState is GameState.Match;
        stage.Quality = Richness with
        {
            Name = Profile.ToString(),
            Scale = Math.Clamp(values.RenderScale * values.ResolutionScale, SmallestScale, 1),
            ShadowSize = values.ShadowmapResolution,
            ShadowDistance = isLobbyCharacterShown && !isMatch ? Math.Min(values.ShadowDistance, LobbyCharacterShadowDistance) : values.ShadowDistance,
            FramesPerSecond = !isMatch && !boost.IsActive && Config.OutOfMatchFpsCapEnabled ? OutOfMatchTargetFrameRate : values.TargetFrameRate,
        };
    }

    /// <summary>What the numbers of a tier leave open: outlines, glow, how much grass.</summary>
    private QualityTier Richness => Profile switch
    {
        QualityProfile.Tier1 => QualityTier.High,
        QualityProfile.Tier2 or QualityProfile.Tier3 => QualityTier.Medium,
        _ => QualityTier.Low,
    };
}
