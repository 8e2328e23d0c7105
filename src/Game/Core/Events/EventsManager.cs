using Farshot.Engine;

namespace Farshot.Game.Core.Events;

/// <summary>
/// The game's signals. A signal is a small record; whoever subscribed to its type is called with it, at once and in the
/// order of subscription. One that fails is logged and does not keep the others from hearing.
/// </summary>
public sealed class EventsManager
{
    private readonly Dictionary<Type, Subscriber[]> subscribers = []; // replaced, never changed: who comes during a call hears the next one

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

    /// <summary>A class, not a record: each subscription is one of its own, also of a listener that subscribed twice.</summary>
    private sealed class Subscriber(Delegate listener, Delegate call)
    {
        public Delegate Listener => listener;
        public Delegate Call => call;
    }
}
