using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Events;
using Xunit;

namespace Farshot.Game.Tests.Events;

public sealed class EventsDriverTests : IDisposable
{
    private readonly HeadlessGame game = new() { Delta = 0.1 };
    private readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Events_update_by_priority_and_one_failure_does_not_stop_the_others()
    {
        Install(new(calls, "small", 10), new(calls, "broken", 25, fails: true), new(calls, "great", 20), new(calls, "equal", 10));
        Assert.Equal(["great prepared", "small prepared", "equal prepared"], calls);
        calls.Clear();

        game.Step();
        Assert.Equal(["great", "small", "equal", "all"], calls); // the first second counts immediately
        game.Step(9);
        Assert.Equal(4, calls.Count);
        game.Step(2);
        Assert.Equal(8, calls.Count);
    }

    private void Install(params Event[] events)
    {
        game.Host.Install([services => services.Add<EventsManager>(), .. events.Select(static one => (Action<ScopeBuilder>)(services => services.Add(one))),
            static services => services.Add<EventsLifecycleController>()]);
        game.Get<EventsManager>().Subscribe<EventsEverySecondUpdateEvent>(() => calls.Add("all"));
    }

    private sealed class Event(List<string> calls, string name, int priority, bool fails = false) : IEventLifecycleController
    {
        public EventState State => EventState.None;
        public int Priority => priority;
        public void Initialize() => Call(" prepared");
        public void EverySecondUpdate() => Call("");
        public void CheckState() { }

        private void Call(string what)
        {
            if (fails) throw new InvalidOperationException("broken");
            calls.Add(name + what);
        }
    }
}
