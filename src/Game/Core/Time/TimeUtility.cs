using System.Globalization;

namespace Farshot.Game.Core.Time;

/// <summary>Conversions of dates and timestamps. A timestamp is a number of seconds since 1970.</summary>
public static class TimeUtility
{
    public static long DateTimeToUnixTimestamp(DateTime utc) => new DateTimeOffset(utc, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>
    /// Converts a local time. A time that occurs twice, because clocks were set back, counts as the first of the two; a time that the
    /// clocks skip counts as the moment of the change.
    /// </summary>
    public static DateTime ToUtc(DateTime local, TimeZoneInfo zone)
    {
        var plain = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        var offset = zone.IsAmbiguousTime(plain) ? zone.GetAmbiguousTimeOffsets(plain).Max() : zone.GetUtcOffset(plain);
        return DateTime.SpecifyKind(plain - offset, DateTimeKind.Utc);
    }

    /// <summary>Date format of the analytics events.</summary>
    public static string ToAnalyticsFormat(DateTime moment) => moment.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);
}
