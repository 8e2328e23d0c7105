using Farshot.Engine;

namespace Farshot.Game.Core.Scheduling;

/// <summary>
/// Stack of game states: a popup or a match is pushed over the state that returns after it. Events are raised after the change.
/// </summary>
public sealed class GameStateManager
{
    private readonly List<Entry> entries = [];
    private GameState lastNonMainMenuState = GameState.Login;

    /// <summary>Raised with the new state, then the old one.</summary>
    public event Action<GameState, GameState>? OnGameStateChanged;

    public event Action? OnMainMenuEntered;

    public GameState CurrentState { get; private set; } = GameState.Login;

    /// <summary>The main menu is visible and accepts input.</summary>
    public bool IsMainMenuReady { get; private set; }

    /// <summary>Pushes a state.</summary>
    public void PushState(GameState state)
    {
        if (IsNew(state, "PUSH")) Put(state);
    }

    /// <summary>Pushes the state of a match, unless a match is running already.</summary>
    public void EnterMatch()
    {
        if (CurrentState is not GameState.Match) PushState(GameState.Match);
    }

    /// <summary>Pushes a state until the result is disposed, whatever was pushed or popped in the meantime.</summary>
    public IDisposable HoldState(GameState state)
    {
        if (!IsNew(state, "PUSH")) return new Release(static () => { });
        var entry = Put(state);
        return new Release(() =>
        {
            if (entries.Remove(entry)) ShowTop();
        });
    }

    /// <summary>Clears the stack and pushes a state.</summary>
    public void SetState(GameState state)
    {
        if (!IsNew(state, "SET")) return;
        entries.Clear();
        Put(state);
    }

    /// <summary>Called by the main menu when it has appeared. It is ready once all listeners have been called.</summary>
    public void TriggerMainMenuEntered()
    {
        OnMainMenuEntered.Raise(this);
        IsMainMenuReady = true;
    }

    public void TriggerMainMenuExited() => IsMainMenuReady = false;

    /// <summary>From where the player entered the lobby.</summary>
    public LobbyEntryType ResolveLobbyEntryType() => lastNonMainMenuState switch
    {
        GameState.Match => LobbyEntryType.MatchReturn,
        GameState.Login => LobbyEntryType.Launch,
        GameState.Debug or GameState.Empty => LobbyEntryType.Other,
        _ => LobbyEntryType.TabSwitchReturn,
    };

    public void LogCurrentState()
    {
        Log.Warning($"[GameStateManager] Current: {CurrentState}");
        Log.Warning("[GameStateManager]==========begin========");
        foreach (var entry in Enumerable.Reverse(entries)) Log.Warning($"[GameStateManager] state: {entry.State}");
        Log.Warning("[GameStateManager]===========end=========");
    }

    private bool IsNew(GameState state, string attempt)
    {
        if (state != CurrentState) return true;
        Log.Warning($"[GameStateManager] trying to {attempt} state {state} which is current");
        return false;
    }

    private Entry Put(GameState state)
    {
        Entry entry = new(state);
        entries.Add(entry);
        ShowTop();
        return entry;
    }

    private void ShowTop()
    {
        var (old, current) = (CurrentState, entries.Count > 0 ? entries[^1].State : GameState.Empty);
        if (old == current) return;
        if (old is not GameState.MainMenu) lastNonMainMenuState = old;
        CurrentState = current;
        OnGameStateChanged.Raise(current, old, this);
        Log.Info($"GameStateManager: State changed from {old} to {current}.");
    }

    /// <summary>A class, not a record: the same state may be in the stack twice.</summary>
    private sealed class Entry(GameState state)
    {
        public GameState State => state;
    }
}
