using System.Numerics;
using System.Reflection;
using Farshot.Engine.Tweens;
using Xunit;

namespace Farshot.Engine.Tests.Tweens;

public class TweenTests
{
    private sealed class Badge : Component
    {
        public float Alpha { get; set; }
    }

    private readonly HeadlessGame game = new() { Delta = 0.05 };
    private readonly Badge badge = new();

    public TweenTests() => game.World.Open(new("Badge") { Components = { badge } });

    private Tween Fade(float to, float seconds) => Tween.To(badge, static b => b.Alpha, static (b, a) => b.Alpha = a, to, seconds);

    [Fact]
    public void Every_ease_goes_from_start_to_end()
    {
        foreach (var field in typeof(Ease).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            var ease = (Ease)field.GetValue(null)!;
            Assert.True(MathF.Abs(ease.At(0)) < 1e-5f && MathF.Abs(ease.At(1) - 1) < 1e-5f, field.Name);
            for (var t = 0f; t < 1; t += 0.01f) Assert.InRange(ease.At(t), -0.5f, 1.5f);
        }
    }

    [Fact]
    public void Fade_slows_down_towards_its_end_and_takes_its_duration() => game.Play(async () =>
    {
        var fade = Fade(1, 0.5f).Completion();
        await Wait.Seconds(0.25);
        Assert.Equal(0.64f, badge.Alpha, 0.001f); // four of ten frames are applied: this frame's tweens run later
        await Wait.Seconds(0.25);
        Assert.False(fade.IsCompleted);
        await Wait.NextFrame();
        Assert.True(fade.IsCompleted);
        Assert.Equal(1, badge.Alpha);
        Assert.Equal(0, game.Host.Tweens.Count);
    });

    [Fact]
    public void Unscaled_tweens_run_while_game_time_is_stopped() => game.Play(async () =>
    {
        using var stop = game.Loop.Time.RequestScale(0);
        var place = badge.Transform;
        _ = place.MoveTo(Vector3.One, 0.1f);
        _ = place.TurnTo(new(0, 90, 0), 0.1f).On(TweenClock.Fixed);
        await Fade(1, 0.5f).On(TweenClock.Unscaled).Completion();
        Assert.Equal((1, Vector3.Zero, 0), (badge.Alpha, place.Position, Turn.AnglesOf(place.Rotation).Y));
    });

    [Fact]
    public void Sequence_plays_its_parts_at_their_times() => game.Play(async () =>
    {
        List<string> events = [];
        var show = new Sequence();
        Action Note(string what) => () => events.Add($"{what} {show.Position:0.00}");
        show.Append(Fade(1, 0.2f).Then(Note("faded in")))
            .Join(badge.Transform.MoveTo(Vector3.UnitX, 0.1f).After(0.05f).Then(Note("moved")))
            .Wait(0.1f)
            .Call(Note("shown"))
            .Append(new Sequence().Append(Fade(0, 0.1f)).Call(Note("faded out")).Repeat(2))
            .Insert(0.1, badge.Transform.ScaleTo(2, 0.05f).Then(Note("grown")));
        await show.Completion();
        Assert.Equal(["moved 0.15", "grown 0.15", "faded in 0.20", "shown 0.30", "faded out 0.40", "faded out 0.50"], events);
    });

    [Theory]
    [InlineData(LoopMode.Restart, 3, 1)]
    [InlineData(LoopMode.BackAndForth, 3, 1)]
    [InlineData(LoopMode.BackAndForth, 2, 0)]
    [InlineData(LoopMode.AddUp, 3, 3)]
    public void Loops_end_as_their_mode_says_and_can_be_rewound(LoopMode mode, int rounds, float end) => game.Play(async () =>
    {
        foreach (var make in new Func<Tween>[] { () => Fade(1, 0.1f), () => new Sequence().Append(Fade(1, 0.1f)) })
        {
            var tween = make().Repeat(rounds, mode).Keep();
            await tween.Completion();
            Assert.Equal(end, badge.Alpha, 0.001f);
            tween.PlayBackwards();
            await tween.Completion();
            Assert.Equal(0, badge.Alpha, 0.001f);
            tween.Kill();
        }
    });

    [Fact]
    public void Skipped_sequence_ends_in_the_same_state_as_a_played_one() => game.Play(async () =>
    {
        var rewards = 0;
        var show = new Sequence().Append(Fade(1, 1)).Call(() => throw new InvalidOperationException("no reward")).Call(() => rewards++).Append(Fade(0.5f, 1));
        show.GoTo(1.5);
        Assert.Equal(0, rewards);
        show.Rewind();
        Assert.Equal(0, badge.Alpha);
        show.Play();
        await Wait.NextFrame();
        show.Complete();
        Assert.Equal((1, 0.5f, true), (rewards, badge.Alpha, show.IsKilled));
        Assert.Contains("no reward", Assert.Single(game.Errors));
    });

    [Fact]
    public void Overshooting_ease_also_applies_to_a_sequence() => game.Play(async () =>
    {
        var highest = 0f;
        var pop = new Sequence().Append(badge.Transform.ScaleTo(2, 0.5f)).With(Ease.OutBack);
        pop.Updated += () => highest = Math.Max(highest, badge.Transform.Scale.X);
        await pop.Completion();
        Assert.InRange(highest, 2.05f, 2.15f);
        Assert.Equal(2, badge.Transform.Scale.X, 0.001f);
    });

    [Fact]
    public void Tweens_end_with_their_target_and_with_their_owner()
    {
        Task? flow = null;
        game.Play(async () =>
        {
            Badge owner = new();
            badge.Object.Add(owner);
            _ = Fade(1, 9).While(owner);
            new Sequence().Append(badge.Transform.ScaleTo(2, 9)).Wait(1).Call(() => badge.Transform.Object.Require<Badge>());
            flow = Fade(1, 9).Completion(badge.WhileAlive);
            await Wait.NextFrame();
            owner.Enabled = false;
            await Wait.Seconds(0.1);
            Assert.Equal(2, game.Host.Tweens.Count);
            badge.Object.Destroy();
            await Wait.Seconds(0.1);
        });
        Assert.True(flow!.IsCanceled);
        Assert.Equal(0, game.Host.Tweens.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Punch_and_shake_end_at_the_start_position() => game.Play(async () =>
    {
        var place = badge.Transform;
        place.Position = Vector3.UnitX;
        Func<Tween>[] moves =
        [
            () => place.PunchPosition(Vector3.UnitY, 0.4f), () => place.PunchRotation(new(0, 0, 30), 0.4f), () => place.PunchScale(Vector3.One, 0.4f),
            () => place.ShakePosition(Vector3.One, 0.4f), () => place.ShakeRotation(new(0, 20, 0), 0.4f), () => place.ShakeScale(Vector3.One, 0.4f),
        ];
        foreach (var move in moves)
        {
            var farthest = 0f;
            var tween = move();
            tween.Updated += () => farthest = Math.Max(farthest, Distance());
            await tween.Completion();
            Assert.InRange(farthest, 0.1f, 2);
            Assert.Equal(0, Distance(), 0.001f);
        }

        float Distance() => (place.Position - Vector3.UnitX).Length() + (place.Scale - Vector3.One).Length() + (place.Forward - Vector3.UnitZ).Length()
            + (place.Up - Vector3.UnitY).Length();
    });

    [Fact]
    public void Rotation_tween_can_exceed_a_full_turn() => game.Play(async () =>
    {
        var place = badge.Transform;
        place.Rotation = Turn.ByAngles(0, 90, 0);
        (TurnMode Mode, float Middle, float End)[] cases =
            [(TurnMode.Shortest, 45, 0), (TurnMode.Exact, -135, 0), (TurnMode.AddInWorld, -90, 90), (TurnMode.AddLocally, -90, 90)];
        foreach (var (mode, middle, end) in cases)
        {
            place.Rotation = Turn.ByAngles(0, 90, 0);
            var turn = place.TurnLocalTo(new(0, 360, 0), 1, mode).With(Ease.Linear).Keep();
            turn.GoTo(0.5);
            Assert.Equal(middle, Turn.AnglesOf(place.Rotation).Y, 0.01f);
            turn.Complete();
            Assert.Equal(end, Turn.AnglesOf(place.Rotation).Y, 0.01f);
            turn.Kill();
        }
        await Wait.NextFrame();
    });

    [Fact]
    public void Endless_tweens_and_sounds_allocate_nothing()
    {
        game.Loop.Enter(() =>
        {
            Fade(1, 0.3f).Repeat(mode: LoopMode.BackAndForth);
            badge.Transform.ShakePosition(Vector3.One, 0.3f).Repeat();
            new Sequence().Append(badge.Transform.ScaleTo(2, 0.2f)).Join(badge.Transform.TurnTo(new(0, 90, 0), 0.2f)).Repeat();
            game.Host.Mixer.Play("menu");
            game.Host.Gamepads.Pulse(1, 1, 100);
            game.Host.Pointers.Press(0, Vector2.One);
        });
        game.Step(60);
        Assert.Equal(0, Allocated.By(() => game.Step(60)));
    }
}
