using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Engine.Models;
using Xunit;

namespace Farshot.Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private static readonly Model Clips = ModelImporter.Load(RepositoryFiles.Path("assets/models/clips.glb"));
    private static readonly int Head = Clips.Skeleton!.Find(HumanBone.Head);
    private static readonly int Foot = Clips.Skeleton!.Find(HumanBone.LeftFoot);

    private readonly HeadlessGame game = new() { Delta = 0.1 };
    private readonly List<string> story = [];

    public AnimatorTests() => game.Host.Install();

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    private Animator Run(params StateLayer[] layers)
    {
        Animator animator = new() { Machine = new(layers) };
        animator.StateChanged += notice => story.Add($"{notice.Moment} {notice.State}");
        animator.EventReached += reached => story.Add(reached.Text);
        SceneObject fighter = new("Fighter") { Components = { new Figure { Skeleton = Clips.Skeleton }, animator } };
        game.World.Open(new("Scene") { Children = { fighter } });
        return animator;
    }

    private string Tell()
    {
        var told = string.Join(", ", story);
        story.Clear();
        return told;
    }

    private static State Timed(string name, float seconds, params Transition[] exits) =>
        new(name) { Events = [new(seconds, $"{name} ends")], Exits = [.. exits] };

    private static readonly Channel Active = new(static o => o.Active ? 1 : 0, static (o, value) => o.Active = value > 0);
    private static readonly Channel Scale = new(static o => o.Transform.Scale.X, static (o, size) => o.Transform.Scale = new(size));
    private static readonly Channel Alpha = Channel.Of<Group>(static group => group.Alpha, static (group, alpha) => group.Alpha = alpha);
    private static readonly Channel Y = Channel.Of<Placement>(static place => place.Position.Y, static (place, y) => place.Position = place.Position with { Y = y });

    [Fact]
    public void State_machine_follows_its_transitions_and_raises_state_events()
    {
        var archer = Run(new StateLayer("Bow")
        {
            States =
            [
                new("Idle") { Exits = [new("Draw", "IsDraw") { Seconds = 0.2f }] },
                Timed("Draw", 0.5f, new("Idle", TransitionCondition.Not("IsDraw")), new("Ready") { AtEnd = true, Seconds = 0 }),
                new("Ready") { Exits = [new("Shoot", "Shoot") { Seconds = 0 }, new("Idle", TransitionCondition.Not("IsDraw"))] },
                Timed("Shoot", 0.3f, new Transition("Idle") { AtEnd = true, Seconds = 0 }),
            ],
        });
        game.Step(2);
        Assert.Equal("Entering Idle, Entered Idle", Tell());
        for (var shot = 0; shot < 2; shot++)
        {
            archer.SetBool("IsDraw", true);
            game.Step(8);
            Assert.Equal("Leaving Idle, Entering Draw, Left Idle, Entered Draw, Draw ends, Leaving Draw, Entering Ready, Left Draw, Entered Ready", Tell());
            archer.SetTrigger("Shoot");
            game.Step();
            archer.SetBool("IsDraw", false);
            game.Step(5);
            Assert.Equal("Leaving Ready, Entering Shoot, Left Ready, Entered Shoot, Shoot ends, Leaving Shoot, Entering Idle, Left Shoot, Entered Idle",
                Tell());
        }
        Assert.False(archer.GetBool("Shoot"));
    }

    [Fact]
    public void State_left_during_its_transition_is_never_entered()
    {
        var animator = Run(new StateLayer("Body")
        {
            States = [new("Idle") { Exits = [new("Wave", "Wave") { Seconds = 0.5f }] }, new("Wave")],
            FromAny = [new("Idle", "Stop") { Seconds = 0.3f }],
        });
        game.Step(2);
        Tell();
        animator.SetTrigger("Wave");
        animator.Evaluate(); // immediately, without waiting for the frame
        Assert.Equal("Leaving Idle, Entering Wave", Tell());
        game.Step();
        animator.SetTrigger("Stop");
        game.Step(6);
        Assert.Equal("Leaving Wave, Entering Idle, Left Wave, Entered Idle", Tell());
        animator.SetTrigger("Stop"); // a trigger can enter the present state again
        game.Step(5);
        Assert.Equal("Leaving Idle, Entering Idle, Entered Idle", Tell());
    }

    [Fact]
    public void Long_frames_skip_no_state()
    {
        var walk = Clips.Clips["walk"];
        var animator = Run(new StateLayer("Body") { States = [new("Walk", walk) { Speed = 5 }] });
        game.Step(20);
        var rounds = 10 / walk.Seconds;
        var steps = story.Count(static line => line == "Footstep");
        Assert.Equal(2, walk.Events.Count);
        Assert.InRange(steps, (int)(rounds * 2), (int)(rounds * 2) + 1);
    }

    [Fact]
    public void Layer_moves_only_its_own_joints_and_is_skipped_at_zero_weight()
    {
        var animator = Run(
            new StateLayer("Body") { States = [new("Idle", Still(0))] },
            new StateLayer("Arms") { Weight = 0, Mask = ["chest"], States = [new("Bow", Still(40))] });
        var figure = animator.Object.Require<Figure>();
        game.Step(2);
        Assert.Equal((0, 0), (Turned(Head), Turned(Foot)));
        Assert.DoesNotContain("Bow", Tell());
        animator.SetLayerWeight(1, 0.5f);
        game.Step();
        Assert.Equal((20, 0), (Turned(Head), Turned(Foot)));
        Assert.Equal("Entering Bow", Tell());
        animator.SetLayerWeight(1, 0);
        game.Step();
        Assert.Equal((0, 0), (Turned(Head), Turned(Foot)));
        Assert.Equal("Leaving Bow, Left Bow", Tell());

        int Turned(int joint) => (int)MathF.Round(Turn.AnglesOf(figure.Places[joint].Rotation).Y);
    }

    [Fact]
    public void Interrupted_transition_stays_smooth()
    {
        var animator = Run(new StateLayer("Body") { States = [new("Ahead", Still(0)), new("Right", Still(80)), new("Left", Still(-80))] });
        var figure = animator.Object.Require<Figure>();
        game.Step();
        animator.CrossFade("Right", 0.5f);
        game.Step(3);
        var turned = Yaw();
        Assert.InRange(turned, 30, 60);
        animator.CrossFade("Left", 0.5f);
        game.Step();
        Assert.InRange(Yaw(), turned - 15, turned);
        game.Step(4);
        Assert.Equal(-80, Yaw(), 0.1);

        float Yaw() => Turn.AnglesOf(figure.Places[Head].Rotation).Y;
    }

    [Fact]
    public void The_first_frame_shows_the_state_of_the_parameters_without_a_blend()
    {
        var animator = Run(new StateLayer("Body")
        {
            States = [new("Idle", Still(0)) { Exits = [new("Idle/Bow", TransitionCondition.Is("Weapon", 1)) { Seconds = 0.5f }] }, new("Idle/Bow", Still(80))],
        });
        animator.SetInt("Weapon", 1);
        game.Step();
        Assert.Equal(80, Turn.AnglesOf(animator.Object.Require<Figure>().Places[Head].Rotation).Y, 0.1);
    }

    [Fact]
    public void Animated_properties_return_to_their_authored_values()
    {
        Group group = new() { Alpha = 0 };
        SceneObject card = new("Card") { Active = false, Transform = { Scale = new(2) }, Components = { Placement.At(0.5f, 0, 0, 300, 400, 200), group } };
        Animator animator = new()
        {
            IgnoresTimeScale = true,
            Machine = new(new StateLayer("Panel")
            {
                States =
                [
                    new("Hidden"),
                    new("Shown")
                    {
                        Tracks =
                        [
                            new("Card", Active, 1),
                            new("Card", Scale, Curve.Straight((0, 0), (0.4f, 3))),
                            new("Card", Alpha, Curve.Straight((0, 0), (0.2f, 1))),
                            new("Card", Y, Curve.Straight((0, 300), (0.4f, 500))),
                        ],
                    },
                ],
                FromAny = [new("Shown", "Show") { Seconds = 0 }, new("Hidden", "Hide") { Seconds = 0.2f }],
            }),
        };
        game.World.Open(new("Panel") { Components = { new CanvasLayer(), animator }, Children = { card } });
        using var pause = game.Loop.Time.RequestScale(0);
        game.Step();
        Assert.False(card.Active);
        animator.SetTrigger("Show");
        game.Step(3);
        Assert.True(card.Active);
        Assert.Equal(1.5f, card.Transform.Scale.X, 0.01f);
        Assert.Equal((1f, 400f), (group.Alpha, card.Require<Placement>().Position.Y));
        game.Step(3);
        card.Transform.Scale = new(4); // other code may move what the animator holds still
        game.Step();
        Assert.Equal(4, card.Transform.Scale.X);
        animator.SetTrigger("Hide");
        game.Step(2);
        Assert.Equal(3, card.Transform.Scale.X, 0.01f); // half way from there
        game.Step(2);
        Assert.Equal((2f, 0f, false), (card.Transform.Scale.X, group.Alpha, card.Active));
    }

    [Fact]
    public void Idle_frame_allocates_nothing()
    {
        var animator = Run(
            new StateLayer("Body") { States = [new("Walk", Clips.Clips["walk"]) { Exits = [new("Walk", "Again")] }] },
            new StateLayer("Arms") { Mask = ["chest"], States = [new("Hold", Clips.Clips["bow_hold"])] });
        animator.Object.Require<Figure>().Bone(HumanBone.Head);
        game.Step(100);
        story.EnsureCapacity(1000);
        Assert.Equal(0, Allocated.By(() => game.Host.Animations.Step()));
    }

    /// <summary>A clip in which every joint is turned by the same yaw.</summary>
    private static Clip Still(float yaw)
    {
        var skeleton = Clips.Skeleton!;
        var joints = Enumerable.Range(0, skeleton.Count).ToArray();
        Quaternion[][] turns = [.. joints.Select(_ => new[] { Turn.ByAngles(0, yaw) })];
        return new($"still {yaw}", 1, skeleton, turns, [.. joints.Select(_ => new[] { Vector3.Zero })]) { Loops = true };
    }
}
