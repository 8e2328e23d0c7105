using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Views;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class EffectsTests
{
    [Theory]
    [InlineData(false, 300, 1)]
    [InlineData(true, 0, 0.5f)]
    public void An_animation_of_two_groups_takes_its_exact_time_and_ends_where_it_should(bool isBackwards, float x, float scale)
    {
        using Interface ui = new();
        var tweener = Add(ui, Moving(TweenClock.Scaled));
        var ended = 0;
        ui.Game.Loop.Enter(() => tweener.Play(() => ended++, isBackwards: isBackwards));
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
        var (scaled, unscaled) = (Add(ui, Moving(TweenClock.Scaled)), Add(ui, Moving(TweenClock.Unscaled)));
        using var pause = ui.Game.Host.Time.RequestScale(0);
        ui.Game.Loop.Enter(() =>
        {
            scaled.Play();
            unscaled.Play();
        });
        ui.Game.Step(100);
        Assert.Equal((0, 300), (scaled.Transform.Position.X, unscaled.Transform.Position.X));
    }

    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, 0)]
    public void A_reward_that_flies_arrives_whole_or_holds_up_nobody(bool isClosedMeanwhile, int hits)
    {
        using Interface ui = new();
        Bowl bowl = new();
        MovingParticles particles = new() { Icon = Game.UI.Kit.Icons.CurrencyIcons.Gems, Count = 12 };
        ParticlesPlayer player = new() { MovingParticles = particles };
        SceneObject flight = new("Flight") { Active = false, Components = { Placement.At(0, 0, 100, 100, 50, 50), particles } };
        ui.Game.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer(), player }, Children = { flight, new("Bowl") { Components = { Placement.At(1, 1, 0, 0, 50, 50), bowl } } } });
        for (var time = 1; time <= 2; time++)
        {
            var playing = ui.Do(() => player.Play(bowl));
            ui.Game.Step(50);
            Assert.True(particles.IsFlying);
            if (isClosedMeanwhile) ui.Do(() => flight.Active = false);
            ui.Game.Step(80);
            Assert.True(playing.IsCompletedSuccessfully);
            Assert.Equal(hits * time, bowl.Hits);
        }
        Assert.Empty(flight.Children);
        Assert.Empty(ui.Game.Errors);
    }

    private sealed class Bowl : Component, IParticlesTarget
    {
        public int Hits { get; private set; }
        public Transform ParticlesTarget => Transform;
        public void HandleParticlesHit() => Hits++;
    }

    [Fact]
    public void Images_fly_to_their_target_and_the_next_time_from_home_again()
    {
        using Interface ui = new();
        var image = Parts.Icon("Coin", Game.UI.Kit.Icons.CurrencyIcons.Money, Placement.At(0, 0, 100, 100, 50, 50));
        var target = new SceneObject("Target") { Components = { Placement.At(1, 1, 0, 0, 50, 50) } };
        var effect = new MoveImagesEffectController { Images = [image], RangeMin = 50, RangeMax = 50, MoveTarget = target.Transform };
        SceneObject screen = new("Screen") { Components = { Placement.Fill(), new CanvasLayer(), effect }, Children = { image, target } };
        image.Active = false;
        ui.Game.Open(screen);
        for (var flight = 0; flight < 2; flight++)
        {
            var playing = ui.Do(effect.Play);
            Assert.Equal(new(100, 100), image.Transform.Placement!.Position);
            ui.Game.Step(18);
            Assert.Equal(new(50, 50), Vector2.Abs(image.Transform.Placement.Position - new Vector2(100, 100)));
            ui.Game.Step(32);
            Assert.True(playing.IsCompletedSuccessfully);
            Assert.False(image.Active);
            Assert.True(Vector3.Distance(target.Transform.WorldPosition, image.Transform.WorldPosition) < 1);
        }
    }

    [Fact]
    public void A_count_down_goes_on_in_real_seconds_and_speaks_the_players_language()
    {
        using Interface ui = new();
        using var pause = ui.Game.Host.Time.RequestScale(0);
        var text = Parts.Label("Text", "", TextStyles.Number, Placement.Fill()).Translate("TimeRemainingSeconds");
        text.Add(new TimerView { Text = text.Require<Translator>(), Duration = 3, IsCountingDown = true });
        ui.Game.Open(text);
        List<string> seen = [];
        for (var second = 0; second < 5; second++)
        {
            seen.Add(text.Require<Label>().Text);
            ui.Game.Step(60);
        }
        Assert.Equal(["3s", "2s", "1s", "0s", "0s"], seen);
    }

    private static SequenceTweener Moving(TweenClock clock) => new()
    {
        Clock = clock,
        Groups =
        [
            [
                static self =>
                {
                    self.Transform.Scale = new(0.5f);
                    return self.Transform.ScaleTo(1, 0.5f);
                },
            ],
            [static self => self.Transform.MoveLocalTo(new(300, 0, 0), 1), static self => self.Transform.TurnLocalTo(new(0, 0, 90), 0.4f)],
        ],
    };

    private static SequenceTweener Add(Interface ui, SequenceTweener tweener)
    {
        ui.Game.Open(new("Animated") { Components = { tweener } });
        return tweener;
    }
}
