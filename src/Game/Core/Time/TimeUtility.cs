using System.Globalization;

namespace Farshot.Game.Core.Time;

/// <summary>
/// Reckons with days and weekdays. A timestamp is a number of seconds since 1970. Where days begin depends on the time
/// zone: the player's own (<see cref="TimeService.TimeZone"/>), or UTC for what happens everywhere at once.
/// </summary>
public static class TimeUtility
{
    public static long DateTimeToUnixTimestamp(DateTime utc) => new DateTimeOffset(utc, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>
    /// The moment of a local time. One that comes twice, when clocks go back, is the first of the two; one that a clock
    /// jumps over is the moment of the jump.
    /// </summary>
    public static DateTime ToUtc(DateTime local, TimeZoneInfo zone)
    {
        var plain = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        var offset = zone.IsAmbiguousTime(plain) ? zone.GetAmbiguousTimeOffsets(plain).Max() : zone.GetUtcOffset(plain);
        return DateTime.SpecifyKind(plain - offset, DateTimeKind.Utc);
    }

    /// <summary>The time that is left, with all that a countdown needs: 2d 5h 3m, and 23h 59m 59s on the last day.</summary>
    public static string FormatTimespanDHM(TimeSpan span) => span switch
    {
        { TotalSeconds: <= 0 } => "0h 0m 0s",
        { TotalDays: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{span.Days}d {span.Hours}h {span.Minutes}m"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{span.Hours}h {span.Minutes}m {span.Seconds}s"),
    };

    /// <summary>The time that is left by its largest units: 2d 5h, 5h 3m, 4m 7s.</summary>
    /// <param name="elements">How many units there are at most.</param>
    public static string FormatTimespan(TimeSpan span, int elements = 2)
    {
        List<string> parts = [];
        if (span.TotalDays >= 1) parts.Add($"{span.Days}d");
        if (span.TotalHours >= 1) parts.Add($"{span.Hours}h");
        parts.AddRange([$"{span.Minutes}m", $"{span.Seconds}s"]);
        return string.Join(' ', parts.Take(elements));
    }

    /// <summary>A moment as reports write it.</summary>
    public static string ToAnalyticsFormat(DateTime moment) => moment.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
}
