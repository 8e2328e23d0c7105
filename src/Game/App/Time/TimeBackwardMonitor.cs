using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Time;

/// <summary>
/// Notices when somebody sets the clock back, between two starts or while the game runs: events end early then. Less than two
/// minutes is no somebody, but the system that corrects its clock.
/// </summary>
public sealed class TimeBackwardMonitor(FrameTime time, Preferences preferences, IPublisher publisher) : IInitialize, IDisposable
{
    private const string Key = "TimeBackwardMonitor_TimeStamp";

    private const double LeastSeconds = 120;

    private readonly CancellationTokenSource closing = new();

    /// <summary>It has happened, and stays true until the game ends.</summary>
    public bool TimeBackwardDetected { get; private set; }

    private double Now => time.UtcNow.ToUnixTimeMilliseconds() / 1000.0;

    public void Initialize()
    {
        var now = Now;
        var stored = preferences.Get(Key, 0L);
        if (stored == 0) _ = long.TryParse(preferences.Get(Key, null), CultureInfo.InvariantCulture, out stored); // earlier versions kept a text
        if (stored - now >= LeastSeconds) Report(stored - now, isRuntime: false);
        preferences.Set(Key, (long)now);
        Watch(now).Forget();
    }

    public void Dispose() => closing.Cancel();

    /// <summary>One wait for the whole run: a game in which nothing happens makes no garbage.</summary>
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
        TimeBackwardDetected = true;
        publisher.TrackCustomEventWithContext("time_backward_detected",
            new Dictionary<string, object> { ["time_difference"] = (long)difference, ["is_runtime"] = isRuntime });
    }
}
