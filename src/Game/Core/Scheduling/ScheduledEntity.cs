namespace Farshot.Game.Core.Scheduling;

/// <summary>A popup or a screen that waits for its turn, has it, or had it.</summary>
public sealed class ScheduledEntity
{
    private readonly TaskCompletionSource<ScheduleOutcome> completion = new();

    internal ScheduledEntity(string id, ScheduleOrder order, Func<Task> action, GameState state) => (Id, Order, Action, State) = (id, order, action, state);

    public string Id { get; }
    public ScheduleOrder Order { get; }

    /// <summary>The state of the game while it is shown.</summary>
    public GameState State { get; }

    /// <summary>The player has asked or paid for it: the limit on popups in a row does not apply.</summary>
    public bool IsRequested { get; init; }

    /// <summary>Nothing was scheduled; it only stands for the answer.</summary>
    public bool IsEmpty { get; private init; }

    internal Func<Task> Action { get; }
    internal bool IsCompleted => completion.Task.IsCompleted;

    internal static ScheduledEntity CreateEmpty(string id, ScheduleOrder order, GameState state)
    {
        ScheduledEntity empty = new(id, order, static () => Task.CompletedTask, state) { IsEmpty = true };
        empty.Complete(ScheduleOutcome.Skipped);
        return empty;
    }

    /// <summary>Ends when it has been shown, or will never be.</summary>
    public Task<ScheduleOutcome> WaitUntilCompleted() => completion.Task;

    /// <summary>Takes it out of the queue. When it is running, nobody waits for its end any more.</summary>
    public void Cancel() => Complete(ScheduleOutcome.Cancelled);

    public override string ToString() => $"{Id} with {Order}";

    internal void Complete(ScheduleOutcome outcome) => completion.TrySetResult(outcome);
}
