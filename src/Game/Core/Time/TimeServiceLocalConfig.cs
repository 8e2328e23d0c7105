namespace Farshot.Game.Core.Time;

/// <summary>Debug override of the clock, for testing timed features. Not saved.</summary>
public sealed class TimeServiceLocalConfig
{
    public bool OverrideTime { get; set; }

    /// <summary>The overridden time is in UTC, not in the player's time zone.</summary>
    public bool UseUtcOverride { get; set; }

    /// <summary>Start of the overridden clock. A new value restarts it.</summary>
    public DateTime OverridenTime
    {
        get;
        set
        {
            if (value != field) (field, Elapsed) = (value, 0);
        }
    }

    /// <summary>Seconds since the start of the overridden clock.</summary>
    internal double Elapsed { get; set; }

    internal DateTime GetUtcTime(TimeZoneInfo zone)
    {
        var start = UseUtcOverride ? DateTime.SpecifyKind(OverridenTime, DateTimeKind.Utc) : TimeUtility.ToUtc(OverridenTime, zone);
        return start.AddSeconds(Elapsed);
    }
}
