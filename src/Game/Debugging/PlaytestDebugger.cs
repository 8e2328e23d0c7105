/*
 * Shows the cohorts and segments the player is in, and applies others from pasted JSON. Apply
 * keeps the outcome in two local variables, and the labels at the bottom read them through
 * functions when the widgets are refreshed. The list at the top is written once during setup, and
 * the applied changes need a restart.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Playtests;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of playtests: shows and changes the player's cohorts and segments.</summary>
public sealed class PlaytestDebugger(DebugQWManager playtests) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Playtest";
    public override int GetOrderIndex() => DebuggerOrdering.Playtest;
    public override Picture CreateSprite() => DebugIcons.Playtest;

    public override void SetupScreen(Screen screen)
    {
        // Apply and the labels capture these same variables. They belong to one setup of the
        // screen, so showing the page again clears the last outcome.
        var (result, applied) = ("", new QWJsonResolveResult());
        screen.OpenFoldout("Currently active");
        foreach (var (test, cohort) in playtests.Current.ResolvedCohorts) screen.Label(test.Name, cohort.Name);
        foreach (var segment in playtests.Current.ResolvedSegments) screen.Label("Segment", segment.Name);
        screen.CloseFoldout();
        screen.Space();
        screen.CopyToClipboard("Copy to clipboard", () => playtests.Enrollment);
        screen.ButtonWithInput("Apply JSON", "Paste JSON here...", Apply);
        screen.Space();
        screen.Label("Result", () => result, isWarning: true);
        screen.Label("Applied AB Tests", () => string.Join(", ", applied.ResolvedCohorts.Select(static one => $"{one.Test.Name} / {one.Cohort.Name}")));
        screen.Label("Applied Segments", () => string.Join(", ", applied.ResolvedSegments.Select(static segment => segment.Name)));
        screen.Label("Skipped", () => string.Join("; ", applied.SkippedReasons));

        void Apply(string json)
        {
            applied = playtests.Apply(json);
            // A ParseError of null means that the JSON could be read, not that all of it was
            // applied; entries that were left out are listed under "Skipped".
            result = applied.ParseError is { } error ? $"Invalid JSON: {error}" : "Restart the app for changes to take effect.";
            // Must follow both assignments, as the labels take their text from them at this point.
            screen.RefreshWidgets();
        }
    }
}
