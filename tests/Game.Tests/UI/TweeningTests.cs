using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class TweeningTests
{
    [Theory]
    [InlineData(false, 300, 1)]
    [InlineData(true, 0, 0.5f)]
    public void An_animation_of_two_groups_takes_its_exact_time_and_ends_where_it_should(bool isBackwards, float x, float scale)
    {
        using Interface ui = new();
        var tweener = Add(ui, Moving());
        var ended = 0;
        ui.Game.Loop.Enter(() => new SequenceTweenerReference(tweener, Reverse: isBackwards).Play(() => ended++));
        ui.Game.Step(89); // half a second, then a whole one
        Assert.Equal((0, true), (ended, tweener.IsPlaying));
        ui.Game.Step();
        Assert.Equal((1, false), (ended, tweener.IsPlaying));
        Assert.Equal((x, scale), (tweener.Transform.Position.X, tweener.Transform.Scale.X));
    }

    [Fact]
    public void While_time_stands_still_only_what_does_not_follow_it_moves()
    {
        using Interface ui = new();
        var (scaled, unscaled) = (Add(ui, Moving()), Add(ui, Moving(TweenClock.Unscaled)));
        using var pause = ui.Game.Host.Time.RequestScale(0);
        ui.Game.Loop.Enter(() =>
        {
            scaled.Play();
            unscaled.Play();
        });
        ui.Game.Step(100);
        Assert.Equal((0, 300), (scaled.Transform.Position.X, unscaled.Transform.Position.X));
    }

    [Fact]
    public void It_goes_on_where_it_was_paused_and_begins_anew_after_its_end()
    {
        using Interface ui = new();
        var tweener = Add(ui, Moving());
        List<string> news = [];
        tweener.OnStarted += () => news.Add("start");
        tweener.OnPause += () => news.Add("pause");
        tweener.OnComplete += () =>
        {
            news.Add("complete");
            if (news.Count(static line => line == "complete") == 1) tweener.Play();
        };
        ui.Game.Loop.Enter(tweener.Play);
        ui.Game.Step(60);
        ui.Game.Loop.Enter(tweener.Pause);
        ui.Game.Step(100);
        Assert.Equal(2 / 3.0, tweener.Progress, 0.001);
        ui.Game.Loop.Enter(tweener.Play);
        ui.Game.Step(31 + 15);
        Assert.Equal(0, tweener.Transform.Position.X, 0.001); // the second run is still in its first group
        ui.Game.Step(100);
        Assert.Equal(["start", "pause", "complete", "start", "complete"], news);
    }

    [Fact]
    public void A_glow_pulses_until_it_is_stopped()
    {
        using Interface ui = new();
        var tweener = Add(ui, new() { Loops = Tween.Endless, LoopMode = LoopMode.BackAndForth, Groups = [[new ScaleTweenClip { Start = Vector3.One, Finish = new Vector3(2), Duration = 0.5f }]] });
        ui.Game.Loop.Enter(tweener.Play);
        foreach (var size in new[] { 2, 1, 2, 1 })
        {
            ui.Game.Step(30);
            Assert.Equal(size, tweener.Transform.Scale.X, 0.1f);
        }
        ui.Game.Loop.Enter(tweener.Kill);
        Assert.False(tweener.IsPlaying);
    }

    [Fact]
    public void With_nothing_to_play_whoever_waits_goes_on_at_once()
    {
        using Interface ui = new();
        var tweener = Add(ui, new() { Groups = [[new MoveTweenClip { Mute = true }, new MoveTweenClip { Axis = Axes.None, Duration = 0 }]] });
        var ended = 0;
        ui.Game.Loop.Enter(() =>
        {
            new SequenceTweenerReference(tweener).Play(() => ended++);
            new SequenceTweenerReference(tweener, Reverse: true).Play(() => ended++);
        });
        Assert.Equal(2, ended);
    }

    /// <summary>The seconds that a clip of one second takes with a delay of half a second.</summary>
    [Theory]
    [InlineData(null, 1.5)]
    [InlineData(3, 6)]
    [InlineData(Tween.Endless, 2)] // what comes after it must come one day
    public void A_clip_that_repeats_waits_before_and_after_each_round(int? loops, double seconds)
    {
        using Interface ui = new();
        var tweener = Add(ui, new() { Groups = [[new MoveTweenClip { Delay = 0.5f, Loops = loops }]] });
        ui.Game.Loop.Enter(tweener.Play);
        Assert.Equal(seconds, tweener.Duration, 0.001);
    }

    [Fact]
    public void Clips_write_only_what_they_are_told_to_and_start_at_once()
    {
        using Interface ui = new();
        var tweener = Add(ui, new());
        var (link, self) = (new SceneObject("Link") { Transform = { Position = new(7, 8, 9) } }, tweener.Transform);
        self.Position = new(1, 2, 3);
        self.Rotation = Turn.ByAngles(10, 20, 0);
        tweener.Groups =
        [
            [
                new MoveTweenClip { Start = new Vector3(5), Finish = link.Transform, Axis = Axes.Y },
                new RotateTweenClip { Start = VectorField.Current, Finish = new Vector3(0, 90, 0), Axis = Axes.Y },
                new ScaleTweenClip { DirectCurve = Curve.Straight((0, 0), (0.5f, 1.2f), (1, 1)) },
            ],
        ];
        ui.Game.Loop.Enter(tweener.Play);
        Assert.Equal(new(1, 5, 3), self.Position);
        ui.Game.Step(30);
        Assert.Equal(1.2f, self.Scale.X, 0.01f);
        ui.Game.Step(31);
        Assert.Equal((new(1, 8, 3), Vector3.One), (self.Position, self.Scale));
        Assert.True(Vector3.Distance(new(10, 90, 0), Turn.AnglesOf(self.Rotation)) < 0.1f);
    }

    [Fact]
    public void A_template_says_what_fades_when_it_appears()
    {
        using Interface ui = new();
        var label = Parts.Label("Text", "Hit!", TextStyles.Title, Placement.Fill(), new Color(1, 0, 0, 0.3f));
        SequenceTweener tweener = new() { WhenEnabled = TweenCommandType.Restart, WhenDestroyed = TweenCommandType.Complete, Groups = [[new FadeTweenClip { Target = label.Require<Label>(), Duration = 0.5f }]] };
        label.Add(tweener);
        ui.Game.Open(label);
        for (var time = 0; time < 2; time++)
        {
            Assert.Equal(new Color(1, 0, 0, 1), label.Require<Label>().Color);
            ui.Game.Step(31);
            Assert.Equal(new Color(1, 0, 0, 0), label.Require<Label>().Color);
            ui.Game.Loop.Enter(() => (label.Active, label.Active) = (false, true));
        }
        var ended = 0;
        tweener.OnComplete += () => ended++;
        ui.Game.Loop.Enter(label.Destroy);
        ui.Game.Step();
        Assert.Equal(1, ended);
        Assert.Empty(ui.Game.Errors);
    }

    private static SequenceTweener Moving(TweenClock clock = TweenClock.Scaled) => new()
    {
        Clock = clock,
        Groups =
        [
            [new ScaleTweenClip { Start = new Vector3(0.5f), Finish = Vector3.One, Duration = 0.5f }],
            [new MoveTweenClip { Finish = new Vector3(300, 0, 0) }, new RotateTweenClip { Finish = new Vector3(0, 0, 90), Duration = 0.4f }],
        ],
    };

    private static SequenceTweener Add(Interface ui, SequenceTweener tweener)
    {
        ui.Game.Open(new("Animated") { Components = { tweener } });
        return tweener;
    }
}
