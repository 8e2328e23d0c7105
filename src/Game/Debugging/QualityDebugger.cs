using Farshot.Engine.Graphics;
using Farshot.Game.App.Quality;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Debugging;

/// <summary>Where the richness of the picture comes from, and how it would look otherwise. What is forced here lasts until the next match ends.</summary>
public sealed class QualityDebugger(QualityManager quality, RemoteConfigsManager configs, AdaptiveTierState state, Stage stage) : CustomDebugger
{
    public override string GetTitle() => "Quality";
    public override int GetOrderIndex() => DebuggerOrdering.Quality;

    public override void SetupScreen(Screen screen)
    {
        var config = configs.Get<QualityTierRemoteConfig>();
        screen.Label("Settings source:", () => quality.SettingsSource);
        screen.Label("Content profile", () => $"{quality.Profile}");
        screen.Label("The player wants:", () => $"{quality.Choice}");
        screen.Label("RC IsEnabled:", $"{config.IsEnabled}");
        screen.Label("Adaptive Enabled:", $"{config.AdaptiveEnabled}");
        screen.Label("Server Tier:", $"{config.GetClampedTier()}");
        screen.Label("Adaptive Tier:", () => state.IsSeeded ? $"{state.CurrentTier}" : "not seeded");
        screen.Label("Last Session Fps:", () => state.HasLastSessionSample ? FormattableString.Invariant($"{state.LastSessionFps:F1} (tier {state.LastSessionTier})") : "no sample yet");
        screen.Label("Adaptive Cooldown:", () => state.CooldownRemaining < 1 ? "0 (ready - next match will be scored)" : $"{state.CooldownRemaining} (in cooldown - next match won't be scored)");
        screen.Label("Picture:", () => FormattableString.Invariant($"scale {stage.Quality.Scale:0.##}, shadows {stage.Quality.ShadowSize} px to {stage.Quality.ShadowDistance:0.#} m, {stage.Quality.FramesPerSecond} fps"));
        Button("Force Baseline (0.46)", quality.ForceBaseline);
        Button("Force real tier", quality.ForceRealTier);
        foreach (var tier in Enum.GetValues<QualityProfile>().Where(static tier => tier is not QualityProfile.Undefined))
            Button($"Force Tier {(int)tier} (RC dict)", () => quality.ForceProfile(tier));

        void Button(string label, Action force) => screen.Button(label, () =>
        {
            force();
            screen.RefreshWidgets();
        });
    }
}
