/*
 * Shows the current lose streak, the miss multiplier that follows from it and the configured level
 * ranges. Two buttons report a loss or a win to LevelDifficultyService, the service the labels
 * read, and the page is then rebuilt to show the effect. If the feature is disabled, only the
 * multiplier of the prepared match is shown.
 */
using System.Globalization;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Ladder;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the dynamic difficulty: shows how a match becomes easier after repeated defeats, and adds defeats without playing.</summary>
public sealed class DynamicDifficultyDebugger(LevelDifficultyService difficulty, TournamentsManager ladder, RemoteConfigsManager configs) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Dynamic Difficulty";
    public override int GetOrderIndex() => DebuggerOrdering.DynamicDifficulty;
    public override Picture CreateSprite() => DebugIcons.DynamicDifficulty;

    public override void SetupScreen(Screen screen)
    {
        var config = configs.Get<LevelDifficultyConfig>();
        if (!config.IsEnabled)
        {
            screen.Label("Dynamic difficulty disabled");
            // TemporaryLevelInfo is null while no match is prepared, and the label then says so
            // instead of giving a number.
            screen.Label("Per-level miss multiplier: ", ladder.TemporaryLevelInfo is { } match
                ? Show(match.MissHitChanceMultiplier) : "n/a (no match prepared)");
            // Leaves out the streak, the buttons and the ranges while the feature is off.
            return;
        }
        screen.Label("Lose streak: ", $"{difficulty.CurrentFailCounter}");
        screen.Label("Miss multiplier: ", Show(difficulty.GetCurrentMissMultiplier()));
        screen.Button("Simulate loss", () => Simulate(difficulty.RecordFailure));
        screen.Button("Simulate win (reset streak)", () => Simulate(difficulty.RecordSuccess));
        screen.OpenFoldout("Config");
        if (config.Ranges.Count == 0) screen.Label("No ranges configured");
        foreach (var range in config.Ranges)
        {
            screen.Label($"Range {range.MinLevel}–{range.MaxLevel}");
            screen.Label("  Fail threshold: ", $"{range.FailCountThreshold}");
            screen.Label("  Multiplier sequence: ", string.Join(", ", range.MissHitChanceMultiplierSequence));
        }
        screen.CloseFoldout();

        // Records the result first and then rebuilds, because the labels hold fixed strings that a
        // mere refresh could not change.
        void Simulate(Action result)
        {
            result();
            screen.ReSetupScreen();
        }
    }

    /// <summary>
    /// Three decimals and a point in every culture: 0.85 becomes "0.850".
    /// </summary>
    private static string Show(float multiplier) => multiplier.ToString("F3", CultureInfo.InvariantCulture);
}
