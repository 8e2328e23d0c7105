using Farshot.Engine;

namespace Farshot.Game.Core.Scheduling;

/// <summary>
/// Where the player is: a pile of states, for a popup or a match lies over what comes back after it. Listeners hear of a
/// change after it has happened.
/// </summary>
public sealed class GameStateManager
{
    private readonly List<Entry> entries = [];
    private GameState lastNonMainMenuState = GameState.Login;

    /// <summary>Tells the new state, then the old one.</summary>
    public event Action<GameState, GameState>? OnGameStateChanged;

    public event Action? OnMainMenuEntered;

    public GameState CurrentState { get; private set; } = GameState.Login;

    /// <summary>The main menu stands there and takes clicks.</summary>
    public bool IsMainMenuReady { get; private set; }

    /// <summary>Lays a state over the current one.</summary>
    public void PushState(GameState state)
    {
        if (IsNew(state, "PUSH")) Put(state);
    }

    /// <summary>Lays the state of a match over the current one, unless a match already runs.</summary>
    public void EnterMatch()
    {
        if (CurrentState is not GameState.Match) PushState(GameState.Match);
    }

    /// <summary>Lays a state over the current one until the result is disposed, whatever else has come and gone by then.</summary>
    public IDisposable HoldState(GameState state)
    {
        if (!IsNew(state, "PUSH")) return new Release(static () => { });
        var entry = Put(state);
        return new Release(() =>
        {
            if (entries.Remove(entry)) ShowTop();
        });
    }

    /// <summary>Forgets all states and begins with this one.</summary>
    public void SetState(GameState state)
    {
        if (!IsNew(state, "SET")) return;
        entries.Clear();
        Put(state);
    }

    /// <summary>The main menu calls this when it has appeared.</summary>
    public void TriggerMainMenuEntered()
    {
        IsMainMenuReady = true;
        OnMainMenuEntered.Raise(this);
    }

    public void TriggerMainMenuExited() => IsMainMenuReady = false;

    /// <summary>How the player came to the lobby.</summary>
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
        Log.Info($"GameStateManager: State changed from {old} to {current}.");
        OnGameStateChanged.Raise(current, old, this);
    }

    /// <summary>A class, not a record: the same state may lie in the pile twice.</summary>
    private sealed class Entry(GameState state)
    {
        public GameState State => state;
    }
}
