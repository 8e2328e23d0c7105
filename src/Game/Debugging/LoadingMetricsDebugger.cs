/*
 * Splits the time of the last start into steps, each with its difference from the step before (Δ)
 * and the running total (Σ). The checkpoints are in seconds and begin with "Initial"; without that
 * entry neither they nor the timeline are drawn. The timeline is a second set of data in Unix
 * milliseconds, which Seconds makes relative to its own beginning.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.App.StartUp;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the last start's duration, step by step.</summary>
public sealed class LoadingMetricsDebugger(LoadingMetrics metrics, LaunchTimeline timeline) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;

    public override string GetTitle() => "Loading Metrics";
    public override int GetOrderIndex() => DebuggerOrdering.LoadingMetrics;
    public override Picture CreateSprite() => DebugIcons.LoadingMetrics;

    public override void SetupScreen(Screen screen)
    {
        if (!metrics.Checkpoints.TryGetValue("Initial", out var before))
        {
            screen.Label("No data", "Initial checkpoint not recorded yet");
            return;
        }
        screen.Label("Pre-code (engine boot)", FormattableString.Invariant($"Δ{before:F3}s  Σ{before:F3}s"));
        // Sorted by time, so that each difference is taken from the step just before. With Initial
        // at 1.2, steps at 1.5 and 2.1 show Δ0.300 Σ1.500 and Δ0.600 Σ2.100.
        foreach (var (step, time) in metrics.Checkpoints.Where(static step => step.Key != "Initial").OrderBy(static step => step.Value))
        {
            screen.Label(step, FormattableString.Invariant($"Δ{time - before:F3}s  Σ{time:F3}s"));
            before = time;
        }
        ShowTimeline(screen);
    }

    private void ShowTimeline(Screen screen)
    {
        if (timeline.All.Count == 0) return;
        screen.OpenFoldout("Launch timeline (since app launch)");
        screen.Label("App launch (native)", "Σ0.000s");
        var before = timeline.Begin;
        foreach (var entry in timeline.All.OrderBy(static entry => entry.EndUnixMs))
        {
            // Sections show their own duration, other entries the gap since the previous end. With
            // the beginning at 1000, a section from 1500 to 3000 reads "took 1.500s  Σ2.000s", and
            // an entry ending at 3200 then reads Δ0.200 Σ2.200.
            var (total, since) = (Seconds(timeline.Begin, entry.EndUnixMs), Seconds(before, entry.EndUnixMs));
            screen.Label(entry.Label, entry.IsSection
                ? FormattableString.Invariant($"took {Seconds(entry.StartUnixMs, entry.EndUnixMs):F3}s  Σ{total:F3}s")
                : FormattableString.Invariant($"Δ{since:F3}s  Σ{total:F3}s"));
            before = entry.EndUnixMs;
        }
        screen.CloseFoldout();
    }

    /// <summary>
    /// Subtracts while the values are still long: a float can't hold a Unix time to the
    /// millisecond, but it can hold the small difference.
    /// </summary>
    private static float Seconds(long from, long to) => (to - from) / 1000f;
}
