using Farshot.Engine;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Events;

/// <summary>Timer component: calls an action at once and then every second while its object is visible.</summary>
public sealed class EverySecond(Action call) : Component
{
    [Inject] private readonly EventsManager signals = null!;

    private IDisposable? seconds;

    protected override void OnEnable()
    {
        seconds = signals.Subscribe<EventsEverySecondUpdateEvent>(call);
        call();
    }

    protected override void OnDisable() => seconds?.Dispose();
}
