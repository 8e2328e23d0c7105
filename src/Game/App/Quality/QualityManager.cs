using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Playtests;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.App.Quality;

/// <summary>Applies the graphics settings of a quality tier: the one that suits the machine, or the player's choice.</summary>
public sealed class QualityManager(
    Stage stage,
    FrameTime time,
    RemoteConfigsManager configs,
    GameStateManager states,
    LoadingPerformanceBoost boost,
    Preferences preferences,
    DebugQWManager playtests) : IInitialize
{
    private const string ChoiceKey = "Picture";
    private const int OutOfMatchTargetFrameRate = 30;
    private const int LoadingTargetFrameRate = 60;
    private const float LobbyCharacterShadowDistance = 4; // metres: uses the whole shadow map for a figure close to the camera

    /// <summary>Values while tiers are disabled: those of the built-in second tier.</summary>
    private static readonly QualityTierValues Baseline = new()
    {
        ShadowDistance = 13,
        Cascade2Split = 0.423f,
        ShadowmapResolution = 1024,
        SoftShadows = false,
        RenderScale = 1,
        TargetFrameRate = 60,
    };

    private const int SoftShadowTaps = 9;

    private QualityTierValues values = Baseline;
    private QualityProfile suitable = QualityProfile.Tier2;
    private bool isLobbyCharacterShown;

    public QualityProfile Profile { get; private set; } = QualityProfile.Tier2;

    public PictureChoice Choice => (PictureChoice)Math.Clamp(preferences.Get(ChoiceKey, 0), 0, (int)PictureChoice.Low);

    /// <summary>Source of the present values, for debugging.</summary>
    public string SettingsSource { get; private set; } = "Uninitialized";

    /// <summary>The present values. Debug tools can change them until the next tier is applied.</summary>
    public QualityTierValues Values
    {
        get => values;
        set
        {
            values = value;
            Draw();
        }
    }

    /// <summary>The tier of the machine's segment; null for a machine without one.</summary>
    public QualityProfile? RealTier => QualityDeviceTier.GetRealTier(playtests.Current.ResolvedSegments);

    private QualityTierRemoteConfig Config => configs.Get<QualityTierRemoteConfig>();

    public void Initialize()
    {
        states.OnGameStateChanged += (_, _) => Draw();
        stage.RendererChanged += Draw; // otherwise the first frames would build all shaders for a graphics card
        boost.Activated += Draw;
        boost.Deactivated += Draw;
        if (Config.IsEnabled)
        {
            ForceProfile(Config.GetClampedTier());
            Log.Warning($"QualityManager. Remote tier settings. Profile: {Profile}");
        }
        else
        {
            ForceBaseline();
            if (Choice is not PictureChoice.Automatic) ForceProfile(suitable);
            Log.Warning($"QualityManager. Forced baseline v0.46.0. Profile: {Profile}");
        }
    }

    /// <summary>Saves and applies the player's setting.</summary>
    public void Choose(PictureChoice choice)
    {
        preferences.Set(ChoiceKey, (int)choice);
        ForceProfile(suitable);
    }

    /// <summary>Sets the tier that suits the machine. The player's choice takes precedence.</summary>
    public void ForceProfile(QualityProfile profile)
    {
        suitable = profile;
        Profile = Choice switch
        {
            PictureChoice.High => QualityProfile.Tier1,
            PictureChoice.Medium => QualityProfile.Tier3,
            PictureChoice.Low => QualityProfile.Tier5,
            _ => suitable,
        };
        SettingsSource = $"RC dict Tier {(int)Profile}";
        if (configs.Get<QualityTierSettingsRemoteConfig>().Tiers.TryGetValue(Profile, out var found)) values = found;
        else Log.Warning($"QualityManager. No tier settings found for profile: {Profile}");
        Draw();
    }

    /// <summary>Applies the tier of the machine's segment.</summary>
    public void ForceRealTier()
    {
        if (RealTier is { } tier) ForceProfile(tier);
        else Log.Warning("QualityManager. ForceRealTier: no QW device-tier segment found");
    }

    public void ForceBaseline()
    {
        (Profile, SettingsSource, values) = (QualityProfile.Tier2, "Forced baseline 0.46.0", Baseline);
        Draw();
    }

    /// <summary>Set while the lobby shows the player's figure, which only needs shadows nearby.</summary>
    public void SetLobbyCharacterShown(bool shown)
    {
        isLobbyCharacterShown = shown;
        Draw();
    }

    private void Draw()
    {
        var isMatch = states.CurrentState is GameState.Match;
        var isLobbyPreview = isLobbyCharacterShown && !isMatch && values.ShadowDistance > 0;
        var richness = Richness;
        var tier = richness with
        {
            Name = Profile.ToString(),
            Scale = Math.Clamp(values.RenderScale, QualityTier.LeastScale, 1),
            ResolutionScale = Math.Clamp(values.ResolutionScale, QualityTier.LeastScale, 1),
            ShadowSize = values.ShadowmapResolution,
            ShadowCascades = isLobbyPreview ? 1 : values.ShadowCascadeCount,
            ShadowSplit = values.Cascade2Split,
            ShadowTaps = values.SoftShadows switch { true => SoftShadowTaps, false => 1, null => richness.ShadowTaps },
            ShadowDistance = isLobbyPreview ? LobbyCharacterShadowDistance : values.ShadowDistance,
            FramesPerSecond = ChooseFrameRate(isMatch),
            HasDynamicResolution = Choice is PictureChoice.Automatic && Config is { IsEnabled: true, AdaptiveEnabled: true },
        };
        time.StepLength = values.FixedDeltaTime;
        stage.Quality = stage.IsSoftwareRendered ? tier.ForSoftware() with { HasCalmWorld = !isMatch } : tier;
    }

    private int ChooseFrameRate(bool isMatch)
    {
        if (boost.IsActive) return LoadingTargetFrameRate;
        return !isMatch && Config.OutOfMatchFpsCapEnabled ? OutOfMatchTargetFrameRate : values.TargetFrameRate;
    }

    /// <summary>Settings that are not served for a tier: glow, amount of grass.</summary>
    private QualityTier Richness => Profile switch
    {
        QualityProfile.Tier1 => QualityTier.High,
        QualityProfile.Tier2 => QualityTier.Medium,
        QualityProfile.Tier3 => QualityTier.Medium with { MinHeight = 960 },
        QualityProfile.Tier4 => QualityTier.Low,
        _ => QualityTier.Low with { MinHeight = 0 },
    };
}
