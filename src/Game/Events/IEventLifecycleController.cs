namespace Farshot.Game.Events;

/// <summary>
/// One timed event. Registered with the services, it is found and driven by <see cref="EventsLifecycleController"/>; it needs
/// no entry point of its own.
/// </summary>
public interface IEventLifecycleController
{
    /// <summary>A larger one comes earlier: action tournament 25, world clash 20, survival 15, headshot 10.</summary>
    int Priority { get; }

    /// <summary>Every frame.</summary>
    void Tick() { }

    /// <summary>About once a second.</summary>
    void EverySecondUpdate();

    /// <summary>Once, when all services are initialized.</summary>
    void Initialize();

    /// <summary>Once, before the first frame.</summary>
    void Start() { }
}
