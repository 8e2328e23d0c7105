namespace Farshot.Engine;

public static class EventExtensions
{
    extension(Action? listeners)
    {
        /// <summary>Calls all listeners of an event. One that fails is logged with the event's source, and does not stop the others.</summary>
        public void Raise(object source)
        {
            foreach (var call in Delegate.EnumerateInvocationList(listeners))
            {
                try { call(); }
                catch (Exception error) { Log.Error($"A listener to {source}", error); }
            }
        }
    }

    extension<T>(Action<T>? listeners)
    {
        public void Raise(T news, object source)
        {
            foreach (var call in Delegate.EnumerateInvocationList(listeners))
            {
                try { call(news); }
                catch (Exception error) { Log.Error($"A listener to {source}", error); }
            }
        }
    }

    extension<T1, T2>(Action<T1, T2>? listeners)
    {
        public void Raise(T1 news, T2 more, object source)
        {
            foreach (var call in Delegate.EnumerateInvocationList(listeners))
            {
                try { call(news, more); }
                catch (Exception error) { Log.Error($"A listener to {source}", error); }
            }
        }
    }

    extension<T1, T2, T3>(Action<T1, T2, T3>? listeners)
    {
        public void Raise(T1 news, T2 more, T3 most, object source)
        {
            foreach (var call in Delegate.EnumerateInvocationList(listeners))
            {
                try { call(news, more, most); }
                catch (Exception error) { Log.Error($"A listener to {source}", error); }
            }
        }
    }
}
