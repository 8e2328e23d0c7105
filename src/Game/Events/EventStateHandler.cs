namespace Farshot.Game.Events;

/// <summary>Condition and action of one event state.</summary>
/// <param name="ConditionsMet">Evaluated only when no earlier state applies.</param>
/// <param name="OnCheck">Runs at every evaluation that finds this state, also when the state stays the same.</param>
public sealed record EventStateHandler(EventState State, Func<bool> ConditionsMet, Action? OnCheck = null);
