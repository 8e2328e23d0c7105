using System.Diagnostics;
using Farshot.Engine;
using SkiaSharp;

namespace Farshot.Gallery;

/// <summary>Benchmark of an entry: the frame times while it opens, and the time and allocations of a frame at rest.</summary>
internal sealed class Cost : IDisposable
{
    private const int Settling = 240;
    private const int Resting = 240;

    private readonly SKNoDrawCanvas nowhere = new(1080, 1920);
    private readonly List<double> opening = [];

    /// <summary>Plays one frame and records its time.</summary>
    public void Step(HeadlessGame game)
    {
        var start = Stopwatch.GetTimestamp();
        Frame(game);
        opening.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    /// <summary>Waits until the screen is at rest and measures it.</summary>
    public string Measure(HeadlessGame game)
    {
        for (var i = 0; i < Settling; i++) Frame(game);
        var frames = new double[Resting];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Resting; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame(game);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Resting;
        Array.Sort(frames);
        return $"{frames[Resting / 2],6:F2} ms {bytes,8} bytes; longest while it opened: {string.Join(", ", opening.OrderDescending().Take(3).Select(static ms => $"{ms:F0}"))} ms";
    }

    public void Dispose() => nowhere.Dispose();

    private void Frame(HeadlessGame game)
    {
        game.Step();
        game.Host.Canvas.Draw(nowhere);
    }
}
