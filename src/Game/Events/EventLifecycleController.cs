using Farshot.Engine;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Events;

/// <summary>
/// An event whose state follows from a list of conditions. It is decided whenever the player enters the main menu, when a
/// moment comes at which the event begins or ends, and when somebody asks for it.
/// </summary>
public abstract class EventLifecycleController<TSaveData>(TypedSaveManager<TSaveData> save, GameStateManager states, TimeService time, Debugger log)
    : IEventLifecycleController
    where TSaveData : EventSaveData, new()
{
    private long nextChange = long.MaxValue;
    private long refreshedAt;
    private bool isWaiting; // for a clock that was reset

    public abstract int Priority { get; }

    public EventState State { get; private set; }

    /// <summary>The state has changed and is saved, but nothing has been done about it.</summary>
    public event Action<EventState>? OnStateWillChange;

    /// <summary>Raised at every check, also when the state is the same as before.</summary>
    public event Action<EventState>? OnStateChanged;

    /// <summary>As a timestamp.</summary>
    protected long Now => time.CurrentTimeStamp;

    /// <summary>What its lines in the log are about.</summary>
    protected abstract DebugContext Context { get; }

    /// <summary>The first whose conditions are met is the state of the event; one of them always is.</summary>
    protected abstract IReadOnlyList<EventStateHandler> StateHandlers { get; }

    /// <summary>When the state has to be decided anew, as timestamps. Those that have passed do not count.</summary>
    protected abstract IEnumerable<long> RefreshTimes { get; }

    public void Initialize()
    {
        states.OnMainMenuEntered += () =>
        {
            if (!time.IsReset) OnPreLobbyEnter();
            State = save.SaveData.State;
            Note($"Initializing with state {State}");
            CheckState();
        };
        RefreshTimePoints();
        PostInitialize();
    }

    /// <summary>Notices that the event has begun or ended, but not during a match.</summary>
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
        Note($"Switched state {State} → {handler.State}");
        State = save.SaveData.State = handler.State;
        save.Save();
        OnStateWillChange.Raise(handler.State, this);
        handler.OnEnter?.Invoke();
        OnStateChanged.Raise(handler.State, this);
    }

    /// <summary>Decides the state anew if a moment has come at which it changes, or the clock has been set.</summary>
    public void CheckTimePoints()
    {
        if (isWaiting != time.IsReset || !isWaiting && (Now < refreshedAt || Now >= nextChange)) CheckState();
    }

    /// <summary>Looks at the calendar again, after it has been changed.</summary>
    public void RefreshTimePoints()
    {
        refreshedAt = Now;
        nextChange = RefreshTimes.Where(point => point > refreshedAt).DefaultIfEmpty(long.MaxValue).Min();
    }

    /// <summary>All services are there.</summary>
    protected virtual void PostInitialize() { }

    /// <summary>The player enters the main menu, and the state is about to be decided.</summary>
    protected virtual void OnPreLobbyEnter() { }

    /// <summary>The state is about to be decided, there or elsewhere.</summary>
    protected virtual void OnBeforeCheck() { }

    private void Note(string message) => log.Log($"[{GetType().Name}]: {message}", DebugContext.Events, Context);
}
