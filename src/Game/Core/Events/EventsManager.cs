using Farshot.Engine;

namespace Farshot.Game.Core.Events;

/// <summary>
/// The game's signals. A signal is a small record; whoever subscribed to its type is called with it, at once and in the
/// order of subscription. One that fails is logged and does not keep the others from hearing.
/// </summary>
public sealed class EventsManager
{
    private readonly Dictionary<Type, List<Subscriber>> subscribers = [];

    public void Fire<TEvent>(TEvent signal)
    {
        if (!subscribers.TryGetValue(typeof(TEvent), out var list)) return;
        foreach (var subscriber in list.ToArray()) // who comes during the call hears the next one
        {
            try { ((Action<TEvent>)subscriber.Call)(signal); }
            catch (Exception error) { Log.Error($"A listener to {typeof(TEvent).Name} failed", error); }
        }
    }

    /// <summary>Subscribes until the result is disposed, or until <see cref="Unsubscribe{TEvent}(Action{TEvent})"/>.</summary>
    public IDisposable Subscribe<TEvent>(Action<TEvent> listener) => Add<TEvent>(new(listener, listener));

    public IDisposable Subscribe<TEvent>(Action listener) => Add<TEvent>(new(listener, (Action<TEvent>)(_ => listener())));

    public void Unsubscribe<TEvent>(Action<TEvent> listener) => Remove<TEvent>(listener);

    private Release Add<TEvent>(Subscriber subscriber)
    {
        if (!subscribers.TryGetValue(typeof(TEvent), out var list)) subscribers.Add(typeof(TEvent), list = []);
        list.Add(subscriber);
        return new(() => list.Remove(subscriber));
    }

    private void Remove<TEvent>(Delegate listener)
    {
        if (!subscribers.TryGetValue(typeof(TEvent), out var list)) return;
        var index = list.FindIndex(subscriber => subscriber.Listener == listener);
        if (index >= 0) list.RemoveAt(index);
    }

    /// <summary>A class, not a record: each subscription is one of its own, also of a listener that subscribed twice.</summary>
    private sealed class Subscriber(Delegate listener, Delegate call)
    {
        public Delegate Listener => listener;
        public Delegate Call => call;
    }
}
