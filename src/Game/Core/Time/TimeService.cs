using Farshot.Engine;

namespace Farshot.Game.Core.Time;

/// <summary>
/// The calendar clock for everything that opens, ends or resets at a certain time. It is the machine's clock, unless a tester has
/// overridden it.
/// </summary>
public sealed class TimeService(FrameTime time, TimeServiceLocalConfig config) : ITick
{
    private const double SecondsOfDay = 24 * 3600;

    private DateTime startOfOverride;
    private double secondsOverridden;

    public DateTime CurrentTime => TimeZoneInfo.ConvertTimeFromUtc(CurrentUtcTime, TimeZone);
    public DateTime CurrentUtcTime => config.OverrideTime ? OverriddenUtcTime : time.UtcNow.UtcDateTime;

    /// <summary>The current Unix timestamp.</summary>
    public long CurrentTimeStamp => TimeUtility.DateTimeToUnixTimestamp(CurrentUtcTime);

    /// <summary>The time zone in which the player's days begin.</summary>
    public TimeZoneInfo TimeZone => time.TimeZone;

    private DateTime OverriddenUtcTime
    {
        get
        {
            NoticeNewStart();
            var start = config.UseUtcOverride ? DateTime.SpecifyKind(startOfOverride, DateTimeKind.Utc) : TimeUtility.ToUtc(startOfOverride, TimeZone);
            return start.AddSeconds(secondsOverridden);
        }
    }

    /// <summary>The first start of the game, in seconds since 1970.</summary>
    public double FirstStart { get; set; }

    /// <summary>The clock was reset: it shows a time at which the game had never been started. Whatever follows the calendar waits.</summary>
    public bool IsReset => !config.OverrideTime && time.UtcNow.ToUnixTimeSeconds() < FirstStart - SecondsOfDay;

    public TimeServiceLocalConfig GetConfig() => config;

    public void Tick()
    {
        if (!config.OverrideTime) return;
        NoticeNewStart();
        secondsOverridden += time.Delta;
    }

    private void NoticeNewStart()
    {
        if (startOfOverride != config.OverridenTime) (startOfOverride, secondsOverridden) = (config.OverridenTime, 0);
    }
}
