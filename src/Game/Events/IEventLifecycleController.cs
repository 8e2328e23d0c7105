namespace Farshot.Game.Events;

/// <summary>
/// Lifecycle of a timed event. Register it as a service: <see cref="EventsLifecycleController"/> collects and updates all of
/// them, so it needs no entry point of its own.
/// </summary>
public interface IEventLifecycleController
{
    EventState State { get; }

    /// <summary>Update order, highest first: action tournament 25, world clash 20, survival 15, headshot 10.</summary>
    int Priority { get; }

    /// <summary>Every frame.</summary>
    void Tick() { }

    /// <summary>About once a second.</summary>
    void EverySecondUpdate();

    /// <summary>Once, when all services are initialized.</summary>
    void Initialize();

    /// <summary>Determines the state anew.</summary>
    void CheckState();

    /// <summary>Once, before the first frame.</summary>
    void Start() { }
}
