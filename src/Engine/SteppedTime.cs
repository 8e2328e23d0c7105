namespace Farshot.Engine;

/// <summary>A clock for tests and headless games that is advanced manually.</summary>
public sealed class SteppedTime : TimeProvider
{
    private DateTimeOffset now = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);
    private long ticks;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => Zone;
    public override long GetTimestamp() => ticks;
    public override DateTimeOffset GetUtcNow() => now;

    public void Advance(double seconds)
    {
        var step = (long)Math.Round(seconds * TimeSpan.TicksPerSecond);
        ticks += step;
        now = now.AddTicks(step);
    }

    /// <summary>Sets the calendar, as a player may do. The elapsed time stays the same.</summary>
    public void SetUtcNow(DateTimeOffset time) => now = time;
}
