using Farshot.Engine;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Events;

/// <summary>
/// Base of the timed events' state machines: the state follows from a list of conditions. It is evaluated when the player
/// enters the main menu, when the event starts or ends, and on request.
/// </summary>
public abstract class EventLifecycleController<TSaveData>(TypedSaveManager<TSaveData> save, GameStateManager states, TimeService time, Debugger log)
    : IEventLifecycleController
    where TSaveData : EventSaveData, new()
{
    private long nextChange = long.MaxValue;
    private long refreshedAt;
    private bool isWaiting; // for a clock that was reset
    private EventState? entered; // the last state in the debug log

    public abstract int Priority { get; }

    public EventState State { get; private set; }

    /// <summary>The new state is saved, but its actions have not run yet.</summary>
    public event Action<EventState>? OnStateWillChange;

    /// <summary>Raised at every evaluation, also when the state stays the same.</summary>
    public event Action<EventState>? OnStateChanged;

    /// <summary>The present time as a Unix timestamp.</summary>
    protected long Now => time.CurrentTimeStamp;

    /// <summary>The event's context in the debug log.</summary>
    protected abstract DebugContext Context { get; }

    /// <summary>The contexts of the event's lines in the debug log.</summary>
    protected virtual IReadOnlyList<DebugContext> NoteContexts => [DebugContext.Events, Context];

    /// <summary>The states in order of evaluation: the first whose conditions are met counts. One of them always is.</summary>
    protected abstract IReadOnlyList<EventStateHandler> StateHandlers { get; }

    /// <summary>Timestamps at which the state must be evaluated again. Past ones are ignored.</summary>
    protected abstract IEnumerable<long> RefreshTimes { get; }

    /// <summary>Lines about the schedule for the debug log, written whenever the refresh times are read.</summary>
    protected virtual IEnumerable<string> ScheduleNotes => [];

    public void Initialize()
    {
        states.OnMainMenuEntered += () =>
        {
            if (!time.IsReset) OnPreLobbyEnter();
            State = save.SaveData.State;
            Note($"Initializing with state (<color=green>{State}</color>)");
            CheckState();
        };
        RefreshTimePoints();
        PostInitialize();
    }

    /// <summary>Detects the start and the end of the event, except during a match.</summary>
    public void EverySecondUpdate()
    {
        if (states.CurrentState is GameState.MainMenu or GameState.Popup) CheckTimePoints();
    }

    public void CheckState()
    {
        if (isWaiting = time.IsReset)
        {
            State = EventState.None; // not saved: the event goes on when the clock is right again
            OnStateChanged.Raise(State, this);
            return;
        }
        OnBeforeCheck();
        var handler = StateHandlers.First(static handler => handler.ConditionsMet());
        RefreshTimePoints();
        NoteState(handler.State);
        State = save.SaveData.State = handler.State;
        save.Save();
        OnStateWillChange.Raise(handler.State, this);
        handler.OnCheck?.Invoke();
        OnStateChanged.Raise(handler.State, this);
    }

    /// <summary>Evaluates the state if one of the refresh times has passed, or the clock was set.</summary>
    public void CheckTimePoints()
    {
        if (isWaiting != time.IsReset || !isWaiting && (Now < refreshedAt || Now >= nextChange)) CheckState();
    }

    /// <summary>Reads the refresh times again after a change of the schedule.</summary>
    public void RefreshTimePoints()
    {
        refreshedAt = Now;
        nextChange = RefreshTimes.Where(point => point > refreshedAt).DefaultIfEmpty(long.MaxValue).Min();
        foreach (var line in ScheduleNotes) Note(line);
    }

    /// <summary>Called when all services are initialized.</summary>
    protected virtual void PostInitialize() { }

    /// <summary>Called when the player enters the main menu, before the state is evaluated.</summary>
    protected virtual void OnPreLobbyEnter() { }

    /// <summary>Called before every evaluation.</summary>
    protected virtual void OnBeforeCheck() { }

    /// <summary>Writes the found state to the debug log, before it is entered.</summary>
    protected virtual void NoteState(EventState state) => Note($"Switched state (<color=green>{State}</color>) → (<color=green>{state}</color>)");

    /// <summary>Writes a state to the debug log only when it differs from the last one.</summary>
    protected void NoteChange(EventState state)
    {
        if (state == entered) return;
        if (entered is { } left) Note($"OnExit {left}");
        Note($"State {entered} changed to {state}");
        Note($"OnEnter {state}");
        entered = state;
    }

    /// <summary>Writes to the debug log.</summary>
    protected void Note(string message) => log.Log($"[{GetType().Name}]: {message}", NoteContexts);

    /// <summary>A moment in the player's time zone, for the debug log.</summary>
    protected string Show(long timestamp) =>
        $"<color=green>{TimeUtility.ToAnalyticsFormat(TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(timestamp), time.TimeZone).DateTime)}</color>";
}
