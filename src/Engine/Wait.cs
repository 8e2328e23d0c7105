namespace Farshot.Engine;

/// <summary>Awaitable delays and conditions for game code. Every wait ends on the loop's thread, in the next frame at the earliest.</summary>
public static class Wait
{
    private static FrameTasks Loop => FrameTasks.Of(SynchronizationContext.Current);

    public static Task NextFrame(CancellationToken cancel = default) => Loop.Add(Moment.Update, null, cancel);
    public static Task FixedStep(CancellationToken cancel = default) => Loop.Add(Moment.FixedStep, null, cancel);
    public static Task FrameEnd(CancellationToken cancel = default) => Loop.Add(Moment.FrameEnd, null, cancel);
    public static Task Until(Func<bool> condition, CancellationToken cancel = default) => Loop.Add(Moment.Update, condition, cancel);
    public static Task While(Func<bool> condition, CancellationToken cancel = default) => Until(() => !condition(), cancel);

    public static Task Seconds(double seconds, Clock clock = Clock.Scaled, CancellationToken cancel = default)
    {
        var time = Loop.Time;
        var end = time[clock] + seconds - 1e-6; // tolerance, so that 6 frames of 1/60 make 0.1
        return Until(() => time[clock] >= end, cancel);
    }

    /// <summary>Runs heavy work (decoding, reading files) on the thread pool.</summary>
    public static async Task<T> Work<T>(Func<T> work)
    {
        if (!Loop.WorksInline) return await Task.Run(work);
        await NextFrame();
        return work();
    }

    /// <summary>
    /// Waits for a task with a timeout and returns whether it ended in time. A late task is not cancelled, and its error is logged.
    /// </summary>
    public static async Task<bool> AtMost(double seconds, Task task, Clock clock = Clock.Unscaled)
    {
        using CancellationTokenSource done = new();
        if (await Task.WhenAny(task, Seconds(seconds, clock, done.Token)) != task)
        {
            task.Forget();
            return false;
        }
        done.Cancel();
        await task;
        return true;
    }
}
