/*
 * Edits the time override in the config that TimeService returns. The toggles write their flags
 * straight into it, while the buttons go through the local Set, which stores the moment and
 * refreshes the label showing it. Choosing a time leaves the override toggle as it is.
 */
using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the game's clock: moves the time for all schedules until the game is closed.</summary>
public sealed class TimeOverrideDebugger(TimeService time, FrameTime clock) : CustomDebugger
{
    private static readonly TimeSpan[] Steps = [TimeSpan.FromDays(1), TimeSpan.FromDays(-1), TimeSpan.FromHours(1), TimeSpan.FromHours(-1)];

    /// <summary>
    /// The toggles read the config just once, when they are built, so showing the page must rebuild
    /// them.
    /// </summary>
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Time Override";
    public override int GetOrderIndex() => DebuggerOrdering.TimeOverride;
    public override Picture CreateSprite() => DebugIcons.TimeOverride;

    private DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(clock.UtcNow.UtcDateTime, clock.TimeZone);

    public override void SetupScreen(Screen screen)
    {
        var config = time.GetConfig();
        // An unset time is year 1, from which a step of minus one day would throw.
        if (config.OverridenTime == default) config.OverridenTime = Now;
        screen.Toggle("override", config.OverrideTime, isOn => config.OverrideTime = isOn);
        screen.Label("When the toggle above is off - nothing is overridden");
        screen.Toggle("use UTC override", config.UseUtcOverride, isOn => config.UseUtcOverride = isOn);
        screen.Label("Overridden time:", () => config.OverridenTime.ToString(CultureInfo.InvariantCulture));
        screen.Button("Set Now", () => Set(Now));
        screen.Button("Set UTC Now", () => Set(clock.UtcNow.UtcDateTime));
        // The "c" format writes a minus but no plus: the steps read "+1.00:00:00", "-1.00:00:00",
        // "+01:00:00" and "-01:00:00".
        foreach (var step in Steps) screen.Button($"{(step > TimeSpan.Zero ? "+" : "")}{step:c}", () => Set(config.OverridenTime + step));
        screen.Label("This is a dangerous thing. When something does not work");
        screen.Label("check if the override is off before raising a bug report.");

        void Set(DateTime moment)
        {
            // Changes the kind, not the clock reading: 12:00 UTC is stored as 12:00.
            config.OverridenTime = DateTime.SpecifyKind(moment, DateTimeKind.Unspecified);
            screen.RefreshWidgets();
        }
    }
}
