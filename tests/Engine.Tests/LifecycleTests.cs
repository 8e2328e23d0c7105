using System.Runtime.CompilerServices;
using Xunit;

namespace Farshot.Engine.Tests;

public class LifecycleTests
{
    private readonly HeadlessGame game = new() { Delta = FrameTime.FixedDelta };
    private readonly CallLog log = [];

    private World World => game.World;

    private SceneObject OpenScene() => World.Open(new("Scene"));

    private Probe NewProbe(string id = "") => new() { Log = log, Id = id };

    [Fact]
    public void Lifecycle_methods_run_in_order()
    {
        var scene = OpenScene();
        SceneObject fighter = new("fighter") { Components = { NewProbe() } };
        Assert.Equal("", log.Take());

        scene.Children.Add(fighter);
        Assert.Equal("create enable", log.Take());
        game.Step();
        Assert.Equal("start update late", log.Take());
        game.Step();
        Assert.Equal("fixed update late", log.Take());

        fighter.Active = false;
        Assert.Equal("disable", log.Take());
        game.Step();
        fighter.Active = true;
        Assert.Equal("enable", log.Take());

        fighter.Destroy();
        Assert.Equal("", log.Take());
        Assert.Null(fighter.Live);
        Assert.Null(fighter.Get<Probe>());
        Assert.Empty(scene.Children);
        game.Step();
        Assert.Equal("disable destroy", log.Take());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Component_activated_by_an_update_starts_in_the_next_frame_if_still_active()
    {
        var scene = OpenScene();
        SceneObject late = new("late") { Active = false, Components = { NewProbe("b.") } };
        var first = NewProbe("a.");
        first.IsBrief = true;
        first.Updating = _ => late.Active = true;
        scene.Children.Add(new("first") { Components = { first } });
        scene.Children.Add(late);

        game.Step();
        Assert.Equal("a.create a.enable a.start b.create b.enable", log.Take());
        late.Active = false;
        game.Step(); // enabled again in this frame's update
        Assert.Equal("b.disable b.enable", log.Take());
        game.Step();
        Assert.Equal("b.start b.update b.late", log.Take());
    }

    [Fact]
    public void A_whole_tree_is_created_before_any_of_it_is_enabled()
    {
        var off = NewProbe("3.");
        off.Enabled = false;
        SceneObject root = new("root")
        {
            Active = false,
            Components = { NewProbe("1.") },
            Children =
            {
                new SceneObject("on") { Components = { NewProbe("2."), off } },
                new SceneObject("off") { Active = false, Components = { NewProbe("4.") } },
            },
        };
        OpenScene().Children.Add(root);
        Assert.Equal("", log.Take());

        root.Active = true;
        Assert.Equal("1.create 2.create 3.create 1.enable 2.enable", log.Take());
        root.Children[1].Active = true;
        Assert.Equal("4.create 4.enable", log.Take());
        off.Enabled = true;
        Assert.Equal("3.enable", log.Take());
    }

    [Fact]
    public void Tokens_are_cancelled_on_disable_and_on_destroy()
    {
        var probe = NewProbe();
        OpenScene().Children.Add(new("fighter") { Components = { probe } });
        var (firstRun, life) = (probe.WhileRunning, probe.WhileAlive);

        probe.Enabled = false;
        Assert.True(firstRun.IsCancellationRequested);
        Assert.True(probe.WhileRunning.IsCancellationRequested);
        Assert.False(life.IsCancellationRequested);

        probe.Enabled = true;
        var secondRun = probe.WhileRunning;
        Assert.False(secondRun.IsCancellationRequested);
        probe.Object.Destroy(); // immediately: tasks that wait for a destroyed object must not continue in this frame
        Assert.True(secondRun.IsCancellationRequested);
        Assert.True(life.IsCancellationRequested);
    }

    [Fact]
    public void Single_load_keeps_persistent_objects_and_tears_down_before_it_creates()
    {
        World.Persistent.Children.Add(Scene("music"));
        World.Load(() => Scene("lobby"));
        game.Step();
        log.Take();

        World.Load(() => Scene("popup"), LoadMode.Additive);
        game.Step();
        Assert.Equal("lobby.start popup.create popup.enable", log.Take());

        World.Load(() => Scene("duel"));
        game.Step();
        Assert.Equal("popup.start lobby.disable lobby.destroy popup.disable popup.destroy duel.create duel.enable", log.Take());
        Assert.Equal(["Persistent", "duel"], World.Scenes.Select(scene => scene.Name));

        SceneObject Scene(string name)
        {
            var probe = NewProbe(name + ".");
            probe.IsBrief = true;
            return new(name) { Components = { probe } };
        }
    }

    [Fact]
    public void Reference_to_one_destroyed_object_does_not_keep_the_scene_in_memory()
    {
        var (remembered, neighbour) = CloseScene();
        GC.Collect();
        Assert.False(neighbour.IsAlive);
        GC.KeepAlive(remembered);

        [MethodImpl(MethodImplOptions.NoInlining)]
        (SceneObject, WeakReference) CloseScene()
        {
            Probe part = new();
            SceneObject hit = new("hit");
            World.Open(new("Scene") { Children = { hit, new("fighter") { Components = { part } } } });
            game.Step();
            World.Load(static () => new("Next scene"));
            game.Step();
            game.Step(); // the lists of running components are renewed in the next frame
            return (hit, new(part));
        }
    }

    [Fact]
    public void Load_reports_progress_and_a_failed_one_keeps_the_old_scene()
    {
        World.Open(new("lobby"));
        game.Play(async () =>
        {
            var load = World.Load(() => new("duel"), LoadMode.Additive, async progress =>
            {
                progress.Report(0.5f);
                await Wait.NextFrame();
                progress.Report(0.2f);
            });
            Assert.Equal((LoadStatus.Preparing, 0.5f), (load.Status, load.Progress));
            Assert.Equal("duel", (await load.Completion).Name);
            Assert.Equal((LoadStatus.Done, 1f), (load.Status, load.Progress));

            var broken = World.Load(() => throw new InvalidDataException("no ground"));
            await Wait.Until(() => broken.Status is LoadStatus.Failed);
            Assert.Equal("no ground", (await Assert.ThrowsAsync<InvalidDataException>(() => broken.Completion)).Message);
        });
        Assert.Equal(["lobby", "duel"], World.Scenes.Select(scene => scene.Name));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Exception_in_one_component_does_not_stop_the_others()
    {
        var failing = NewProbe("a.");
        failing.Updating = _ => throw new InvalidOperationException("oops");
        OpenScene().Children.Add(new("fighter") { Components = { failing, NewProbe("b.") } });
        game.Step();
        Assert.Contains("b.update", log);
        Assert.Equal(["Probe on Scene/fighter: oops"], game.Errors);
    }

    [Fact]
    public void Pooled_objects_outlive_scenes_and_are_returned_once()
    {
        Pool pool = new(World, () => new("arrow"));
        var arrow = pool.Take(OpenScene());
        Assert.True(pool.Return(arrow));
        Assert.False(pool.Return(arrow));
        World.Load(() => new("next"));
        game.Step();

        var scene = World.Scenes[^1];
        Assert.Same(arrow, pool.Take(scene));
        arrow.Destroy();
        Assert.False(pool.Return(arrow));
        Assert.NotSame(arrow, pool.Take(scene));
    }
}
