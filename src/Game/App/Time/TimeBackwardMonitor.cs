using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Time;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Time;

/// <summary>
/// Detects that the clock was set back, between two starts or while the game runs: events end early then. Less than ten seconds
/// are a correction by the system, and so is whatever is made up for within ten minutes: the clock was a little ahead, or wrong until the
/// network's time arrived. A clock that shows a time before the first start of the game was reset, for example by an empty
/// battery: <see cref="TimeService.IsReset"/> is true until it is right again, and nothing is held against the player.
/// </summary>
public sealed class TimeBackwardMonitor(FrameTime time, TimeService clock, Preferences preferences, AnalyticsManager analytics) : IInitialize, ITick
{
    private const string Key = "TimeBackwardMonitor_TimeStamp";
    private const string FirstKey = "TimeBackwardMonitor_FirstStart";
    private const string EarlierKey = "TimeBackwardMonitor_EarlierStart"; // the earliest start with a time before the first one

    private const double LeastSeconds = 10;
    private const double SecondsToCorrect = 600;
    private const double HalfDay = 12 * 3600;

    private double latest; // the latest time that the clock has shown
    private double latestLost; // the same, where it was set back from there
    private double latestRegained; // the same, where it was soon right again
    private (double LostBefore, double End)? correction; // while the clock is behind and may still be put right

    /// <summary>Whether the clock was set back; stays true until the game ends, unless the clock is soon right again.</summary>
    public bool TimeBackwardDetected => latestLost > 0;

    private double Now => time.UtcNow.ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>Whether the clock was set back after this moment. Whatever begins later is not affected, though the game may stay open for weeks.</summary>
    public bool WasSetBackSince(long moment) => moment <= latestLost;

    /// <summary>Whether the clock had already shown this end of an event, and was then set back for some minutes: the player could enter it again.</summary>
    public bool IsRepeated(long end) => end <= latestRegained;

    public void Initialize()
    {
        var now = Now;
        latest = Read(Key) ?? now;
        clock.FirstStart = FindFirstStart(now, latest);
        Write(Key, now);
        Write(FirstKey, clock.FirstStart);
        Compare(isRuntime: false);
    }

    public void Tick() => Compare(isRuntime: true);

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

    /// <summary>Runs before the events are updated: one that ends at the moment when the clock is put right loses nothing.</summary>
    private void Compare(bool isRuntime)
    {
        var now = Now;
        latest = Math.Max(latest, now);
        var isBehind = latest - now >= LeastSeconds;
        if (correction is not { } running)
        {
            if (!isBehind) return;
            correction = (latestLost, time.Real + SecondsToCorrect);
            if (!clock.IsReset) latestLost = Math.Max(latestLost, latest);
            analytics.SendCustomEvent("time_backward_detected", ("time_difference", (long)(latest - now)), ("is_runtime", isRuntime));
        }
        else if (!isBehind || time.Real >= running.End)
        {
            correction = null;
            if (isBehind) latest = now;
            else (latestRegained, latestLost) = (Math.Max(latestRegained, latestLost), running.LostBefore);
        }
    }
}
