using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Farshot.Benchmarks;

/// <summary>CPU time of the present thread, which hardly depends on other processes. Real time on systems without it.</summary>
internal static class ThreadClock
{
    private const int ThreadTime = 3; // CLOCK_THREAD_CPUTIME_ID

    public static double Milliseconds => Read(ThreadTime, out var time) == 0
        ? time.Seconds * 1000 + time.Nanoseconds / 1e6 : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int Read(int clock, out Moment time);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
