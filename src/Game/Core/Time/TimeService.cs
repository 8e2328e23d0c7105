using Farshot.Engine;

namespace Farshot.Game.Core.Time;

/// <summary>
/// The calendar clock for everything that opens, ends or resets at a certain time. It is the machine's clock, unless a tester has
/// overridden it.
/// </summary>
public sealed class TimeService(FrameTime time, TimeServiceLocalConfig config) : ITick
{
    private const double SecondsOfDay = 24 * 3600;

    public DateTime CurrentTime => TimeZoneInfo.ConvertTimeFromUtc(CurrentUtcTime, TimeZone);
    public DateTime CurrentUtcTime => config.OverrideTime ? config.GetUtcTime(TimeZone) : time.UtcNow.UtcDateTime;

    /// <summary>The current Unix timestamp.</summary>
    public long CurrentTimeStamp => TimeUtility.DateTimeToUnixTimestamp(CurrentUtcTime);

    /// <summary>The time zone in which the player's days begin.</summary>
    public TimeZoneInfo TimeZone => time.TimeZone;

    /// <summary>The first start of the game, in seconds since 1970.</summary>
    public double FirstStart { get; set; }

    /// <summary>The machine's clock was reset: it shows a time before the first start of the game. Everything that follows the calendar waits.</summary>
    public bool IsReset => !config.OverrideTime && time.UtcNow.ToUnixTimeSeconds() < FirstStart - SecondsOfDay;

    public TimeServiceLocalConfig GetConfig() => config;

    public void Tick()
    {
        if (config.OverrideTime) config.Elapsed += time.Delta;
    }
}
