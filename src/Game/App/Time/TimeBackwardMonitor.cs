using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Time;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Time;

/// <summary>
/// Detects that the clock was set back, between two starts or while the game runs: events end early then. Less than ten seconds
/// are a correction by the system. A clock that shows a time before the first start of the game was reset, for example by an empty
/// battery: <see cref="TimeService.IsReset"/> is true until it is right again, and nothing is held against the player.
/// </summary>
public sealed class TimeBackwardMonitor(FrameTime time, TimeService clock, Preferences preferences, AnalyticsManager analytics) : IInitialize, IDisposable
{
    private const string Key = "TimeBackwardMonitor_TimeStamp";
    private const string FirstKey = "TimeBackwardMonitor_FirstStart";
    private const string EarlierKey = "TimeBackwardMonitor_EarlierStart"; // the earliest start with a time before the first one

    private const double LeastSeconds = 10;
    private const double HalfDay = 12 * 3600;

    private readonly CancellationTokenSource closing = new();

    /// <summary>Whether the clock was set back; stays true until the game ends.</summary>
    public bool TimeBackwardDetected { get; private set; }

    private double Now => time.UtcNow.ToUnixTimeMilliseconds() / 1000.0;

    public void Initialize()
    {
        var now = Now;
        var last = Read(Key) ?? now;
        clock.FirstStart = FindFirstStart(now, last);
        if (last - now >= LeastSeconds) Report(last - now, isRuntime: false);
        Write(Key, now);
        Write(FirstKey, clock.FirstStart);
        Watch(now).Forget();
    }

    public void Dispose() => closing.Cancel();

    /// <summary>
    /// A reset clock always starts at the same time. A clock that has advanced by half a day over several starts is right, and was ahead
    /// at the first start.
    /// </summary>
    private double FindFirstStart(double now, double last)
    {
        var first = Read(FirstKey) ?? last;
        if (now >= first)
        {
            preferences.Remove(EarlierKey);
            return first;
        }
        var earliest = Math.Min(Read(EarlierKey) ?? now, now);
        Write(EarlierKey, earliest);
        return now - earliest >= HalfDay ? now : first;
    }

    private double? Read(string key)
    {
        if (preferences.Get(key, 0L) is not 0 and var stored) return stored;
        return long.TryParse(preferences.Get(key, null), CultureInfo.InvariantCulture, out var text) ? text : null; // earlier versions saved a text
    }

    private void Write(string key, double moment) => preferences.Set(key, (long)moment);

    /// <summary>A single wait for the whole session, to avoid allocations.</summary>
    private async Task Watch(double latest)
    {
        await Wait.Until(() =>
        {
            var now = Now;
            latest = Math.Max(latest, now);
            return latest - now >= LeastSeconds;
        }, closing.Token);
        Report(latest - Now, isRuntime: true);
    }

    private void Report(double difference, bool isRuntime)
    {
        TimeBackwardDetected |= !clock.IsReset;
        analytics.SendCustomEvent("time_backward_detected", ("time_difference", (long)difference), ("is_runtime", isRuntime));
    }
}
