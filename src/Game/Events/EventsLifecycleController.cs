using Farshot.Engine;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Events;

/// <summary>Updates all timed events by priority. An exception in one does not stop the others.</summary>
public sealed class EventsLifecycleController(IReadOnlyList<IEventLifecycleController> events, EventsManager signals, FrameTime time)
    : IPostInitialize, IStart, ITick
{
    private const float TickTime = 1; // seconds

    private readonly IEventLifecycleController[] events = [.. events.OrderByDescending(static controller => controller.Priority)];
    private float untilNext;

    public void PostInitialize() => ForEach(static controller => controller.Initialize());

    public void Start() => ForEach(static controller => controller.Start());

    public void Tick()
    {
        ForEach(static controller => controller.Tick());
        untilNext -= time.Delta;
        if (untilNext > 0) return;
        untilNext = TickTime;
        ForEach(static controller => controller.EverySecondUpdate());
        signals.Fire(new EventsEverySecondUpdateEvent());
    }

    private void ForEach(Action<IEventLifecycleController> call)
    {
        foreach (var controller in events)
        {
            try { call(controller); }
            catch (Exception error) { Log.Error($"{controller.GetType().Name} failed", error); }
        }
    }
}
