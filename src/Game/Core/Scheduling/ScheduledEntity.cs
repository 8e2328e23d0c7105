namespace Farshot.Game.Core.Scheduling;

/// <summary>A scheduled popup or screen, and its outcome.</summary>
public sealed class ScheduledEntity
{
    private readonly TaskCompletionSource<ScheduleOutcome> completion = new();

    internal ScheduledEntity(string id, ScheduleOrder order, Func<Task> action, GameState state)
    {
        Id = id;
        Order = order;
        Action = action;
        State = state;
    }

    public string Id { get; }
    public ScheduleOrder Order { get; }

    /// <summary>The state of the game while it is shown.</summary>
    public GameState State { get; }

    /// <summary>A placeholder: nothing was scheduled.</summary>
    public bool IsEmpty { get; private init; }

    internal Func<Task> Action { get; }
    internal bool IsCompleted => completion.Task.IsCompleted;

    internal static ScheduledEntity CreateEmpty(string id, ScheduleOrder order, GameState state)
    {
        ScheduledEntity empty = new(id, order, static () => Task.CompletedTask, state) { IsEmpty = true };
        empty.Complete(ScheduleOutcome.Skipped);
        return empty;
    }

    /// <summary>Ends when it was shown, or will never be.</summary>
    public Task<ScheduleOutcome> WaitUntilCompleted() => completion.Task;

    /// <summary>Removes it from the queue. When it is running, the scheduler no longer waits for its end.</summary>
    public void Cancel() => Complete(ScheduleOutcome.Cancelled);

    public override string ToString() => $"{Id} with {Order}";

    internal void Complete(ScheduleOutcome outcome) => completion.TrySetResult(outcome);
}
