namespace Farshot.Game.Events;

/// <summary>A second has passed, and all timed events have noticed. Countdowns listen to it.</summary>
public readonly record struct EventsEverySecondUpdateEvent;
