/*
 * Explains which quality settings are in force and lets single values be overridden. Field and
 * Toggle carry the edits of quality.Values: one function reads a value, another returns a copy of
 * the record with that value changed, and the copy is assigned as a whole. The buttons that force
 * a tier leave the choice of values to the QualityManager instead. Labels with a function follow
 * such changes, while plain strings stay as they were at setup.
 */
using System.Globalization;
using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Quality;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Debugging;

/// <summary>
/// Debug page of the graphics quality: shows the reasons for the present tier, and overrides its settings until the next change
/// of the tier, after a match at the latest.
/// </summary>
public sealed class QualityDebugger(QualityManager quality, RemoteConfigsManager configs, AdaptiveTierState state, CameraList cameras, FpsOverlayManager frames)
    : CustomDebugger
{
    private const int HighFrameRate = 60;
    private const int LowFrameRate = 30;

    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Quality";
    public override int GetOrderIndex() => DebuggerOrdering.Quality;
    public override Picture CreateSprite() => DebugIcons.Quality;

    public override void SetupScreen(Screen screen)
    {
        AddTier(screen);
        screen.OpenFoldout("Shadows");
        AddShadows(screen);
        screen.OpenFoldout("Rendering & Quality");
        AddRendering(screen);
        screen.OpenFoldout("Extras");
        AddPhysics(screen);
        screen.CloseFoldout();
    }

    private void AddTier(Screen screen)
    {
        var config = configs.Get<QualityTierRemoteConfig>();
        screen.Toggle("Show FPS Graph", frames.Enabled, isOn => frames.Enabled = isOn);
        screen.Label("Settings source:", () => quality.SettingsSource);
        // The suffix depends on the wording of SettingsSource: it appears only when that text
        // contains "forced" in upper or lower case.
        screen.Label("Content profile",
            () => $"{quality.Profile}{(quality.SettingsSource.Contains("forced", StringComparison.OrdinalIgnoreCase) ? " V46" : "")}");
        screen.Label("The player wants:", () => $"{quality.Choice}");
        screen.Label("RC IsEnabled:", $"{config.IsEnabled}");
        screen.Label("Adaptive Enabled:", $"{config.AdaptiveEnabled}");
        screen.Label("Server Tier:", quality.RealTier?.ToString() ?? "unknown");
        // Before seeding, CurrentTier is not shown, so that it isn't mistaken for a measured
        // result.
        screen.Label("Adaptive Tier:", () => state.IsSeeded ? $"{state.CurrentTier}" : "not seeded");
        screen.Label("Last Session Fps:", () => state.HasLastSessionSample ? $"{state.LastSessionFps:F1} (tier {state.LastSessionTier})" : "no sample yet");
        // Counts down to readiness: at 2 the next match won't be scored, at 0 it will.
        screen.Label("Adaptive Cooldown:", () => state.CooldownRemaining < 1
            ? "0 (ready - next match will be scored)" : $"{state.CooldownRemaining} (in cooldown - next match won't be scored)");
        screen.ChangeButton("Force Baseline (0.46)", quality.ForceBaseline);
        screen.ChangeButton("Force real tier", quality.ForceRealTier);
        // Undefined is no tier that could be forced, so it gets no button. The number on a button
        // is the value of the enum.
        foreach (var tier in Enum.GetValues<QualityProfile>().Where(static tier => tier is not QualityProfile.Undefined))
            screen.ChangeButton($"Force Tier {(int)tier} (RC dict)", () => quality.ForceProfile(tier));
    }

    private void AddShadows(Screen screen)
    {
        Field(screen, "Shadow Distance", static values => values.ShadowDistance, static distance => distance >= 0,
            static (values, distance) => values with { ShadowDistance = distance });
        // Field works in float, so the exact comparison also rejects fractions such as 2.5, and
        // the cast to int loses nothing.
        Field(screen, "Cascade Count (1/2/4)", static values => values.ShadowCascadeCount, static count => count is 1 or 2 or 4,
            static (values, count) => values with { ShadowCascadeCount = (int)count });
        // A split that is not set is null and shows as 0; entering a number, even 0, replaces the
        // null.
        Field(screen, "Cascade2 Split (0-1)", static values => values.Cascade2Split ?? 0, static split => split is >= 0 and <= 1,
            static (values, split) => values with { Cascade2Split = split });
        // The range is tested first, which keeps the cast to int within bounds. 1024 passes, 1000
        // is no power of two, and 1024.5 fails the comparison with its whole part.
        Field(screen, "Shadowmap Resolution (256-4096 pow2)", static values => values.ShadowmapResolution,
            static size => size is >= 256 and <= 4096 && size == (int)size && BitOperations.IsPow2((int)size),
            static (values, size) => values with { ShadowmapResolution = (int)size });
        // A setting of null shows as on; using the toggle stores an explicit true or false.
        Toggle(screen, "Soft Shadows", static values => values.SoftShadows ?? true, static (values, isOn) => values with { SoftShadows = isOn });
        screen.Label("Cascade borders and biases follow from the size of the shadow map.");
    }

    private void AddRendering(Screen screen)
    {
        screen.Label("Screen", () => $"{cameras.ScreenSize.X}x{cameras.ScreenSize.Y} "
            + $"(res {quality.Values.ResolutionScale:0.###}, render {quality.Values.RenderScale:0.###})");
        // Zero is rejected here and for the render scale, as an image needs some size.
        Field(screen, "Resolution Scale", static values => values.ResolutionScale, static scale => scale > 0,
            static (values, scale) => values with { ResolutionScale = scale });
        Field(screen, "Render Scale", static values => values.RenderScale, static scale => scale > 0,
            static (values, scale) => values with { RenderScale = scale });
        // Shows as on only at exactly 60, so any other rate reads as off; switching it off always
        // writes 30.
        Toggle(screen, "60 FPS Mode", static values => values.TargetFrameRate == HighFrameRate,
            static (values, isOn) => values with { TargetFrameRate = isOn ? HighFrameRate : LowFrameRate });
        screen.Label("Textures, skin weights and the solver of the physics are the same on all machines.");
    }

    private void AddPhysics(Screen screen)
    {
        // The rate in the label is computed during setup, 0.02 seconds giving 50 Hz, and stays
        // there after an edit until the next setup. Only positive steps are accepted, which keeps
        // the division valid.
        Field(screen, string.Create(CultureInfo.InvariantCulture, $"Fixed Timestep ({1 / quality.Values.FixedDeltaTime:F0} Hz)"),
            static values => values.FixedDeltaTime, static seconds => seconds > 0, static (values, seconds) => values with { FixedDeltaTime = seconds });
    }

    /// <summary>
    /// Text is parsed with a point as the decimal sign. The field displays at most three decimals,
    /// so a stored 0.0167 appears as 0.017 while the full value stays in use.
    /// </summary>
    private void Field(
        Screen screen, string label, Func<QualityTierValues, float> get, Func<float, bool> accepts, Func<QualityTierValues, float, QualityTierValues> set) =>
        screen.InputField(label, "", text =>
        {
            // "NaN" and "Infinity" parse as floats, so IsFinite has to reject them; an infinite
            // distance would pass a test such as distance >= 0. Rejected text changes nothing, and
            // the refresh puts the stored value back into the field.
            if (float.TryParse(text, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) && accepts(value))
                quality.Values = set(quality.Values, value);
            screen.RefreshWidgets();
        }, () => $"{get(quality.Values):0.###}");

    /// <summary>
    /// Reads quality.Values again at each switch rather than keeping a copy from setup, so edits
    /// made to other settings in the meantime are not lost. The last function lets a refresh bring
    /// the toggle in line with the stored value.
    /// </summary>
    private void Toggle(Screen screen, string label, Func<QualityTierValues, bool> get, Func<QualityTierValues, bool, QualityTierValues> set) =>
        screen.Toggle(label, get(quality.Values), isOn => quality.Values = set(quality.Values, isOn), () => get(quality.Values));
}
