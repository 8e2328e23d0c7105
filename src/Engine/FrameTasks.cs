using System.Collections.Concurrent;

namespace Farshot.Engine;

/// <summary>The moments of a frame at which waits end.</summary>
public enum Moment { Update, FixedStep, FrameEnd }

/// <summary>
/// The loop thread's synchronization context. What other threads post runs in the next frame. What the loop itself posts
/// (the second and later methods that await one task) runs as soon as the current continuation is through.
/// Waits on frames (see <see cref="Wait"/>) end in the order in which they were asked for.
/// </summary>
public sealed class FrameTasks : SynchronizationContext
{
    private const int MostFollowers = 10_000; // limits a loop of awaits that never leaves the frame
    private const int TimedOut = 258;

    private readonly FrameTime time;
    private readonly Action<Exception, object> report;

    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();
    private readonly Queue<(SendOrPostCallback Call, object? State)> followers = new();
    private readonly List<FrameWait>[] waiting = [[], [], []];
    private readonly Dictionary<Type, object> systems = [];
    private List<FrameWait> spare = [];

    public FrameTasks(FrameTime time, Action<Exception, object> report)
    {
        (this.time, this.report) = (time, report);
        SetWaitNotificationRequired();
    }

    /// <summary>
    /// How long the loop's thread may block, on a Task.Result for instance, before that throws: longer than a busy machine holds up another
    /// thread. A wait with a limit of its own is allowed.
    /// </summary>
    public int MostBlockedMilliseconds { get; set; } = 20_000;

    /// <summary>True in a headless host: <see cref="Wait.Work{T}"/> then runs on the loop, since the fast frames would not wait for other threads.</summary>
    public bool WorksInline { get; set; }

    public static FrameTasks Of(SynchronizationContext? context) => context as FrameTasks
        ?? throw new InvalidOperationException("Frames can only be awaited on a frame loop's thread.");

    public FrameTime Time => time;

    /// <summary>The log of the game.</summary>
    public ILogSink? Log { get; init; }

    /// <summary>Adds a system of the game for static helpers, such as tweens.</summary>
    internal void Provide<T>(T system) where T : class => systems[typeof(T)] = system;

    /// <summary>A provided system, or null.</summary>
    internal T? Find<T>() where T : class => systems.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Number of open waits.</summary>
    public int Waiting => waiting.Sum(static list => list.Count);

    public override void Post(SendOrPostCallback call, object? state)
    {
        if (Current == this) followers.Enqueue((call, state));
        else posted.Enqueue((call, state));
    }

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Current != this) throw new NotSupportedException("Post to the frame loop; never block on it.");
        call(state);
    }

    public override int Wait(nint[] handles, bool waitAll, int timeout)
    {
        if (timeout != Timeout.Infinite) return base.Wait(handles, waitAll, timeout);
        var result = base.Wait(handles, waitAll, MostBlockedMilliseconds);
        return result != TimedOut ? result : throw new InvalidOperationException("The frame loop is blocked. Await what it waits for.");
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what other threads had posted before this call.</summary>
    public void RunPosted()
    {
        RunFollowers();
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var post); left--)
        {
            Run(post);
            RunFollowers();
        }
    }

    /// <summary>Ends the waits of a moment whose conditions hold. The others keep their order.</summary>
    public void Run(Moment moment)
    {
        var due = waiting[(int)moment];
        waiting[(int)moment] = spare;
        foreach (var wait in due)
        {
            if (time.Frame >= wait.FirstFrame && wait.TryFinish()) RunFollowers();
            else waiting[(int)moment].Add(wait);
        }
        due.Clear();
        spare = due;
    }

    private void RunFollowers()
    {
        for (var left = MostFollowers; left > 0 && followers.TryDequeue(out var follower); left--) Run(follower);
    }

    private void Run((SendOrPostCallback Call, object? State) post)
    {
        try { post.Call(post.State); }
        catch (OperationCanceledException) { } // a cancelled async void method
        catch (Exception error) { report(error, this); }
    }

    /// <summary>A task that completes at a moment of a frame, from the next update on, as soon as the condition holds.</summary>
    internal Task Add(Moment moment, Func<bool>? condition, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        FrameWait wait = new(moment is Moment.Update ? time.Frame + 1 : 0, condition, cancel);
        waiting[(int)moment].Add(wait);
        return wait.Task;
    }

    private sealed class FrameWait(long firstFrame, Func<bool>? condition, CancellationToken cancel) : TaskCompletionSource
    {
        public long FirstFrame => firstFrame;

        public bool TryFinish()
        {
            try
            {
                if (cancel.IsCancellationRequested) return TrySetCanceled(cancel);
                return condition?.Invoke() is not false && TrySetResult();
            }
            catch (Exception error) { return TrySetException(error); }
        }
    }
}
