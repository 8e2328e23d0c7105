namespace Farshot.Game.Events;

/// <summary>One state of an event.</summary>
/// <param name="ConditionsMet">Whether the event is in it now; asked only when none of the earlier states is the one.</param>
/// <param name="OnEnter">Runs at every check that finds this state, also when it was found before.</param>
public sealed record EventStateHandler(EventState State, Func<bool> ConditionsMet, Action? OnEnter = null);
