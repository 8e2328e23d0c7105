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

    /// <summary>A moment as reports write it.</summary>
    public static string ToAnalyticsFormat(DateTime moment) => moment.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
}
