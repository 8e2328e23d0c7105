using Farshot.Engine;

namespace Farshot.Game.Core.Scheduling;

/// <summary>
/// Priority queue of popups and screens that are shown automatically: one after the other, the most urgent first, and only while the
/// player is in the main menu with nothing else open.
/// </summary>
public sealed class SchedulerSystem(GameStateManager states, Lazy<IReadOnlyList<IPopupObstacle>> obstacles) : IInitialize
{
    private const double SecondsBetween = 0.25;

    private readonly List<ScheduledEntity> queue = [];
    private readonly CountedLock pauses = new();
    private readonly CountedLock shows = new();
    private ScheduledEntity? current;

    /// <summary>An animation delays all popups: see <see cref="DelayPopups"/>.</summary>
    public bool ArePopupsDelayed => shows.IsHeld;

    public void Initialize() => TakeTurns().Forget();

    /// <summary>Whether something could be shown now.</summary>
    /// <param name="considerState">Whether that needs the main menu.</param>
    public bool IsInIdle(bool considerState)
    {
        if (current is not null || pauses.IsHeld) return false;
        if (considerState && (!states.IsMainMenuReady || states.CurrentState is GameState.Match)) return false;
        return !IsObstructed();
    }

    /// <summary>Queues a popup. With immediate priority it is shown at once, or not at all.</summary>
    public ScheduledEntity Schedule(string id, ScheduleOrder order, Func<Task> action, GameState state)
    {
        ScheduledEntity entity = new(id, order, action, state);
        if (order is not ScheduleOrder.ImmediatePriority)
        {
            Log.Info($"[Scheduler] Scheduled entity: {entity}");
            queue.Add(entity);
            return entity;
        }
        if (IsInIdle(true))
        {
            Run(entity).Forget();
            return entity;
        }
        Log.Info($"[Scheduler] Skipped immediate: {entity}");
        return ScheduledEntity.CreateEmpty(id, order, state);
    }

    /// <summary>Queues a popup, unless one with the same id is waiting or open.</summary>
    public ScheduledEntity ScheduleUnique(string id, ScheduleOrder order, Func<Task> action, GameState state) =>
        HasScheduled(id) ? ScheduledEntity.CreateEmpty(id, order, state) : Schedule(id, order, action, state);

    public bool HasScheduled(string id) => current?.Id == id || queue.Exists(entity => entity.Id == id && !entity.IsCompleted);

    /// <summary>Shows no further popup until the result is disposed.</summary>
    public IDisposable Pause() => pauses.Take();

    /// <summary>Delays automatic popups, for instance during an animation, until the result is disposed. The player can still open pages.</summary>
    public IDisposable DelayPopups() => shows.Take();

    public void CancelCurrent()
    {
        if (current is null) return;
        Log.Warning("[Scheduler] Current cancelled");
        current.Cancel();
    }

    public void LogCurrentState()
    {
        Log.Warning($"[Scheduler] IsInIdle: {IsInIdle(true)}");
        if (IsInIdle(true)) return;
        if (current is not null) Log.Warning($"[Scheduler] _currentScheduledEntity: {current}");
        Log.Warning($"[Scheduler] IsPaused: {pauses.IsHeld}");
        Log.Warning("[Scheduler]==========begin========");
        foreach (var entity in queue) Log.Warning($"[Scheduler] entity: {entity}");
        Log.Warning("[Scheduler]===========end=========");
    }

    private async Task TakeTurns()
    {
        while (true)
        {
            await Wait.Seconds(SecondsBetween);
            try
            {
                await Wait.Until(() => queue.Count > 0 && !ArePopupsDelayed && IsInIdle(true));
                if (TakeNext() is { } next) await Run(next);
            }
            catch (Exception error) { Log.Error("[Scheduler] An IPopupObstacle failed", error); }
        }
    }

    private bool IsObstructed()
    {
        for (var i = 0; i < obstacles.Value.Count; i++) // called every frame: a loop without an enumerator
            if (obstacles.Value[i].IsInTheWay) return true;
        return false;
    }

    /// <summary>Dequeues the most urgent popup; of equals, the oldest.</summary>
    private ScheduledEntity? TakeNext()
    {
        queue.RemoveAll(static entity => entity.IsCompleted);
        var next = queue.MaxBy(static entity => entity.Order);
        if (next is not null) queue.Remove(next);
        return next;
    }

    private async Task Run(ScheduledEntity entity)
    {
        current = entity;
        var outcome = ScheduleOutcome.Ran;
        using (states.HoldState(entity.State))
        {
            Log.Info($"[Scheduler] Entity {entity} started");
            try
            {
                var action = entity.Action();
                if (await Task.WhenAny(action, entity.WaitUntilCompleted()) == action) await action;
                else action.Forget(); // cancelled: not awaited any more
                Log.Info($"[Scheduler] Entity {entity} ended");
            }
            catch (OperationCanceledException) { outcome = ScheduleOutcome.Cancelled; }
            catch (Exception error)
            {
                Log.Error($"[Scheduler] Exception in running: {entity}", error);
                outcome = ScheduleOutcome.Failed;
            }
        }
        current = null;
        entity.Complete(outcome);
    }
}
