namespace Farshot.Game.Events;

/// <summary>Raised every second after all timed events were updated. Countdowns listen to it.</summary>
public readonly record struct EventsEverySecondUpdateEvent;
