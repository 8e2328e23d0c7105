using Xunit;

namespace Farshot.Engine.Tests;

public class FrameTests
{
    private readonly HeadlessGame game = new();
    private readonly CallLog log = [];

    private FrameLoop Loop => game.Loop;

    [Fact]
    public void Systems_of_a_frame_run_in_a_fixed_order()
    {
        HeadlessGame game = new() { Delta = FrameTime.FixedDelta };
        var loop = game.Loop;
        Probe probe = new() { Log = log };
        loop.World.Open(new("Scene") { Components = { probe } });
        game.Step();
        log.Take();
        loop.Physics = () => log.Add("physics");
        loop.Input = () => log.Add("input");
        loop.Services = () => log.Add("services");
        loop.Tweens = () => log.Add("tweens");
        loop.Animators = () => log.Add("animators");
        loop.Cameras = () => log.Add("cameras");
        loop.Layout = () => log.Add("layout");
        loop.Sound = () => log.Add("sound");
        loop.Draw = () => log.Add("draw");
        loop.Tasks.Post(_ =>
        {
            log.Add("[posted]");
            Note(Wait.FixedStep(), "[fixed-wait]").Forget();
            Note(Wait.NextFrame(), "[frame-wait]").Forget();
            Note(Wait.FrameEnd(), "[end-wait]").Forget();
            probe.Object.Destroy();
        }, null);

        game.Step();
        Assert.Equal("fixed physics input services update [posted] tweens animators disable destroy cameras layout sound draw [end-wait]", log.Take());
        game.Step();
        Assert.Equal("physics [fixed-wait] input services [frame-wait] tweens animators cameras layout sound draw", log.Take());
        Assert.Empty(game.Errors);

        async Task Note(Task wait, string name)
        {
            await wait;
            log.Add(name);
        }
    }

    [Fact]
    public void Waits_end_in_the_order_they_began() => game.Play(async () =>
    {
        await Task.WhenAll(Worker("1"), Worker("2"), Worker("3"));
        Assert.Equal("1 2 3 1 2 3", log.Take());

        var frame = Loop.Time.Frame;
        var tests = 0;
        await Wait.Until(() => ++tests == 5);
        Assert.Equal(frame + 5, Loop.Time.Frame);

        async Task Worker(string name)
        {
            for (var i = 0; i < 2; i++)
            {
                await Wait.NextFrame();
                log.Add(name);
            }
        }
    });

    [Fact]
    public void Time_has_three_clocks_and_uses_the_lowest_requested_scale() => game.Play(async () =>
    {
        using var slow = Loop.Time.RequestScale(0.5f);
        Assert.Equal(60, await FramesOf(Clock.Scaled));
        Assert.Equal(30, await FramesOf(Clock.Unscaled));
        using (Loop.Time.RequestScale(0))
        {
            var scaled = Loop.Time.Scaled;
            Assert.Equal(30, await FramesOf(Clock.Real));
            Assert.Equal(scaled, Loop.Time.Scaled);
        }
        Assert.Equal(0.5f, Loop.Time.Scale);

        async Task<long> FramesOf(Clock clock)
        {
            var frame = Loop.Time.Frame;
            await Wait.Seconds(0.5, clock);
            return Loop.Time.Frame - frame;
        }
    });

    [Fact]
    public void Continuations_run_at_once_and_waiters_in_the_same_frame() => game.Play(async () =>
    {
        var start = Loop.Time.Frame;
        var first = await Task.WhenAny(After(3), After(2), After(4));
        Assert.Equal((2, 2), (await first, Loop.Time.Frame - start));

        var shared = After(1);
        await Task.WhenAll(Waiter("a"), Waiter("b"), Waiter("c"));
        Assert.Equal("a3 b3 c3", log.Take());

        async Task<int> After(int frames)
        {
            for (var i = 0; i < frames; i++) await Wait.NextFrame();
            return frames;
        }

        async Task Waiter(string name)
        {
            await shared;
            log.Add($"{name}{Loop.Time.Frame - start}");
        }
    });

    private sealed class Archer(List<string> log) : Component
    {
        protected override void OnEnable() => Aim(WhileRunning).Forget();

        private async Task Aim(CancellationToken cancel)
        {
            try { await Wait.Seconds(100, cancel: cancel); }
            finally { log.Add("lowered"); }
        }
    }

    [Fact]
    public void Tasks_of_a_destroyed_component_end_without_errors()
    {
        Archer archer = new(log);
        game.Open(new("Scene") { Components = { archer } });
        game.Play(async () =>
        {
            archer.Object.Destroy();
            await Wait.NextFrame();
            await Wait.NextFrame();
        });
        Assert.Equal("lowered", log.Take());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Exception_of_a_task_that_is_not_awaited_is_logged()
    {
        Loop.Tasks.Post(_ => Fail().Forget(), null);
        game.Step();
        Assert.Empty(game.Errors);
        game.Step();
        Assert.Contains("lost arrow", Assert.Single(game.Errors));

        static async Task Fail()
        {
            await Wait.NextFrame();
            throw new InvalidOperationException("lost arrow");
        }
    }

    [Fact]
    public void Exception_after_a_time_limit_is_logged()
    {
        game.Play(async () =>
        {
            Assert.False(await Wait.AtMost(0.1, Fail()));
            await Wait.Seconds(0.2);
        });
        Assert.Contains("too late", Assert.Single(game.Errors));

        static async Task Fail()
        {
            await Wait.Seconds(0.2);
            throw new InvalidOperationException("too late");
        }
    }

    [Fact]
    public void Background_work_continues_on_the_loop_thread() => game.Play(async () =>
    {
        var thread = Environment.CurrentManagedThreadId;
        Assert.NotEqual(thread, await Task.Run(static () => Environment.CurrentManagedThreadId));
        Assert.Equal(thread, Environment.CurrentManagedThreadId);
    }, int.MaxValue);

    [Fact]
    public void Waiting_allocates_nothing()
    {
        Loop.Tasks.Post(static _ =>
        {
            for (var i = 0; i < 100; i++) Wait.Until(static () => false).Forget();
        }, null);
        game.Step(100);
        Assert.Equal(0, Allocated.By(() => game.Step(1000)));
    }

#pragma warning disable VSTHRD002 // this tests the reaction to blocking
    [Fact]
    public void Blocking_the_loop_throws_where_it_happens()
    {
        Loop.Tasks.MostBlockedMilliseconds = 50;
        Loop.Input = static () => Wait.NextFrame().Wait();
        game.Step();
        Assert.Contains("Await what it waits for", Assert.Single(game.Errors));
    }
#pragma warning restore VSTHRD002
}
