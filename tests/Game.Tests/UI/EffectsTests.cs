using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Views;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class EffectsTests
{
    [Fact]
    public void What_swells_has_its_size_and_colour_again_also_when_it_is_hidden_meanwhile()
    {
        using Interface ui = new();
        Image image = new() { Picture = Game.UI.Kit.Icons.CurrencyIcons.Money };
        SwellEffect effect = new();
        var coin = ui.Game.Open(new("Coin") { Components = { Placement.Sized(50, 50), image, effect } });
        for (var time = 0; time < 2; time++)
        {
            ui.Game.Loop.Enter(() => effect.Play(seconds: 0.4f, scale: 2, tint: Color.Black));
            ui.Game.Step(6);
            ui.Game.Loop.Enter(() => effect.Play()); // once is enough
            Assert.True(coin.Transform.Scale.X > 1.1f);
            Assert.Equal(Color.Black, image.Color);
            if (time == 0) coin.Active = false;
            else ui.Game.Step(30);
            Assert.Equal((Vector3.One, Color.White), (coin.Transform.Scale, image.Color));
            coin.Active = true;
        }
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
}
