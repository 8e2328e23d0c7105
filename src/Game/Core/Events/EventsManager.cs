using Farshot.Engine;

namespace Farshot.Game.Core.Events;

/// <summary>
/// The typed event bus. An event is a small record; its subscribers are called synchronously, in order of subscription. An exception in
/// one is logged and does not stop the others.
/// </summary>
public sealed class EventsManager
{
    private readonly Dictionary<Type, Subscriber[]> subscribers = []; // copied on write: a subscription during a call takes effect from the next one

    public void Fire<TEvent>(TEvent signal)
    {
        foreach (var subscriber in To<TEvent>())
        {
            try { ((Action<TEvent>)subscriber.Call)(signal); }
            catch (Exception error) { Log.Error($"A listener to {typeof(TEvent).Name} failed", error); }
        }
    }

    /// <summary>Subscribes until the result is disposed, or until <see cref="Unsubscribe{TEvent}(Action{TEvent})"/>.</summary>
    public IDisposable Subscribe<TEvent>(Action<TEvent> listener) => Add<TEvent>(new(listener, listener));

    public IDisposable Subscribe<TEvent>(Action listener) => Add<TEvent>(new(listener, (Action<TEvent>)(_ => listener())));

    public void Unsubscribe<TEvent>(Action<TEvent> listener) =>
        Remove<TEvent>(Array.Find(To<TEvent>(), subscriber => subscriber.Listener == (Delegate)listener));

    private Release Add<TEvent>(Subscriber subscriber)
    {
        subscribers[typeof(TEvent)] = [.. To<TEvent>(), subscriber];
        return new(() => Remove<TEvent>(subscriber));
    }

    private void Remove<TEvent>(Subscriber? gone) => subscribers[typeof(TEvent)] = Array.FindAll(To<TEvent>(), subscriber => subscriber != gone);

    private Subscriber[] To<TEvent>() => subscribers.GetValueOrDefault(typeof(TEvent), []);

    /// <summary>A class, not a record: a listener that subscribed twice has two separate subscriptions.</summary>
    private sealed class Subscriber(Delegate listener, Delegate call)
    {
        public Delegate Listener => listener;
        public Delegate Call => call;
    }
}
