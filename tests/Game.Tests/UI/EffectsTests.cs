/*
 * Checks the visual effects of the interface by running them frame by frame in a headless game and
 * comparing positions, colours, texts or pixels at chosen moments. A frame lasts about a sixtieth
 * of a second, so the frame counts follow from the durations set in each test: 30 frames are half
 * a second. Effects are started and hidden between frames, through Loop.Enter or Do. Many tests
 * run an effect twice or interrupt it, because left-over state shows only in the second run.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class EffectsTests
{
    [Fact]
    public void Swell_effect_restores_size_and_colour_even_if_hidden_meanwhile()
    {
        using Interface ui = new();
        Image image = new() { Picture = Game.UI.Kit.Icons.CurrencyIcons.Money };
        SwellEffect effect = new();
        var coin = ui.Game.Open(new("Coin") { Components = { Placement.Sized(50, 50), image, effect } });
        // The first round hides the coin after 6 of about 24 frames, the second lets the effect
        // run out. Both must end at scale one and white.
        for (var time = 0; time < 2; time++)
        {
            ui.Game.Loop.Enter(() => effect.Play(seconds: 0.4f, scale: 2, tint: Color.Black));
            ui.Game.Step(6);
            // A call during a running effect must not replace it: the default tint would otherwise
            // displace the black asserted below.
            ui.Game.Loop.Enter(() => effect.Play()); // once is enough
            Assert.True(coin.Transform.Scale.X > 1.1f);
            Assert.Equal(Color.Black, image.Color);
            if (time == 0) coin.Active = false;
            else ui.Game.Step(30);
            Assert.Equal((Vector3.One, Color.White), (coin.Transform.Scale, image.Color));
            coin.Active = true;
        }
    }

    [Fact]
    public void Property_animations_play_one_after_another_and_start_over_when_enabled_again()
    {
        using Interface ui = new();
        Image image = new() { Picture = Game.UI.Kit.Icons.CurrencyIcons.Money };
        var (starts, ends) = (0, 0);
        // The entries run in sequence, so the whole takes 0.1 + 0.5 + 0.5 = 1.1 s. Fade uses only
        // the X component, here from 0 to 1.
        UIAnimation animation = new()
        {
            Delay = 0.1f,
            Duration = 0.5f,
            Animations =
            [
                new(AnimationType.Scale, new(2), new(1)) { EaseType = Ease.Linear },
                new(AnimationType.Fade, default, Vector3.UnitX) { EaseType = Ease.Linear },
            ],
        };
        animation.OnStarted += () => starts++;
        animation.OnComplete += () => ends++;
        var coin = ui.Game.Open(new("Coin") { Components = { Placement.Sized(50, 50), image, animation } });
        for (var time = 1; time <= 2; time++)
        {
            // Checked before any frame has passed: the start values apply at once, also during the
            // delay, and OnStarted has been raised once per activation.
            Assert.Equal((2, 0, time, 0), (coin.Transform.Scale.X, image.Alpha, starts, ends));
            ui.Game.Step(22); // 0.1 s of delay, then half of the first entry
            Assert.Equal((1.5f, 0), (coin.Transform.Scale.X, image.Alpha), Near);
            // Tuple assignment runs from left to right, so the coin goes off and on again within
            // one call and no frame sees it hidden.
            if (time == 1) ui.Do(() => (coin.Active, coin.Active) = (false, true));
        }
        // 22 + 30 frames are about 0.87 s. Less the delay and the first entry, 0.27 s of the fade
        // remain, which is about half.
        ui.Game.Step(30);
        Assert.Equal((1, 0.5f), (coin.Transform.Scale.X, image.Alpha), Near);
        Assert.Equal(1, ends); // after one entry, and not for the run that was stopped
        ui.Game.Step(20);
        Assert.Equal(1, image.Alpha);

        // At 30 frames per entry a value moves by 0.033 a frame, so the tolerance covers nearly
        // two frames.
        static bool Near((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < 0.06f && MathF.Abs(a.Item2 - b.Item2) < 0.06f;
    }

    [Theory]
    [InlineData(true, "3s 2s 1s 0s")]
    [InlineData(false, "0s 1s 2s 3s")]
    public void Timer_counts_real_seconds(bool isInverted, string expected)
    {
        using Interface ui = new();
        var text = Parts.Label("Text", "", TextStyles.Number, Placement.Fill());
        text.Add(new TimerView { Text = text.Require<Label>(), LocalizationKey = "Time.Seconds", Duration = 3, InvertTimer = isInverted });
        // Game time stands still until the test ends, so a timer that followed it would never
        // leave its first number.
        using var pause = ui.Do(() => ui.Game.Get<FrameTime>().RequestScale(0));
        ui.Game.Open(text);
        List<string> seen = [];
        // 300 frames are five seconds, which also shows that the timer of three seconds stops at
        // its last number.
        for (var frame = 0; frame < 300; frame++)
        {
            ui.Game.Step();
            // Only changes are recorded, and the empty text would count as one, so the label has
            // to be filled by the first frame.
            if (seen.LastOrDefault() != text.Require<Label>().Text) seen.Add(text.Require<Label>().Text);
        }
        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>
    /// The reach is the amplitude times the missing accuracy: 40 * (1 - 0.3) = 28, and 0 for full
    /// accuracy.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 28, true)]
    [InlineData(1, 0, false)]
    public void Indicator_drifts_further_with_a_lower_accuracy(float accuracy, float reach, bool isMoving)
    {
        using Interface ui = new();
        var place = Placement.Sized(50, 50);
        ui.Game.Open(new("Sign") { Components = { place, new WobbleIndicator { Accuracy = accuracy, Amplitude = 40 } } });
        HashSet<Vector2> places = [];
        for (var frame = 0; frame < 120; frame++)
        {
            ui.Game.Step();
            Assert.True(MathF.Abs(place.Position.X) <= reach && MathF.Abs(place.Position.Y) <= reach, $"{place.Position}");
            places.Add(place.Position);
        }
        // A moving sign has a new place in nearly all 120 frames, a still one has a single place
        // throughout.
        Assert.Equal(isMoving, places.Count > 100);
    }

    [Fact]
    public void Images_fly_to_their_target_and_restart_from_their_origin()
    {
        using Interface ui = new();
        var image = Parts.Icon("Coin", Game.UI.Kit.Icons.CurrencyIcons.Money, Placement.At(0, 0, 100, 100, 50, 50));
        var target = new SceneObject("Target") { Components = { Placement.At(1, 1, 0, 0, 50, 50) } };
        // Equal limits leave no choice of distance, so the scatter can be asserted exactly. Only
        // its direction stays open, hence the absolute values below.
        var effect = new MoveImagesEffectController { Images = [image], RangeMin = 50, RangeMax = 50, MoveTarget = target.Transform };
        SceneObject screen = new("Screen") { Components = { Placement.Fill(), new CanvasLayer(), effect }, Children = { image, target } };
        image.Active = false;
        ui.Game.Open(screen);
        for (var flight = 0; flight < 2; flight++)
        {
            var playing = ui.Do(effect.Play);
            // In the second flight this proves the return to the origin, because the first one
            // left the image at the target.
            Assert.Equal(new(100, 100), image.Transform.Placement!.Position);
            ui.Game.Step(18);
            Assert.Equal(new(50, 50), Vector2.Abs(image.Transform.Placement!.Position - new Vector2(100, 100)));
            ui.Game.Step(32);
            Assert.True(playing.IsCompletedSuccessfully);
            Assert.False(image.Active);
            Assert.True(Vector3.Distance(target.Transform.WorldPosition, image.Transform.WorldPosition) < 1);
        }
    }

    [Fact]
    public void Money_flies_to_its_counter_and_a_missing_counter_does_not_block()
    {
        using Interface ui = new();
        SceneObject counter = new("Counter") { Components = { Placement.At(1, 1, 0, 0, 50, 50) } };
        ParticleController flights = new() { Money = counter.Require<Placement>() };
        ui.Game.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer(), flights }, Children = { counter } });
        // No counter is set for gems, so the task must be complete at once, or a caller awaiting
        // it would hang.
        Assert.True(ui.Do(() => flights.RunAnimation(CurrencyType.Gems, default)).IsCompleted);
        // Two flights overlap here, and each needs its own task and its own flying objects.
        var (first, second) = (ui.Do(() => flights.RunAnimation(CurrencyType.Money, default)), ui.Do(() => flights.RunAnimation(CurrencyType.Money, default)));
        ui.Game.Step(28);
        Assert.False(first.IsCompleted || second.IsCompleted);
        ui.Game.Step(4);
        Assert.True(first.IsCompleted && second.IsCompleted);
        // Whatever flew has been removed again, and only the counter is left on the screen.
        Assert.Equal([counter], flights.Object.Children);
    }

    [Fact]
    public void Flash_animation_hidden_half_way_starts_over()
    {
        using Interface ui = new();
        var shine = FlashAnimation.Build(radius: 30);
        var flash = shine.Require<FlashAnimation>();
        flash.StartDelay = 0.1f;
        flash.Duration = 0.5f;
        flash.LoopDelay = 0.5f;
        flash.Spread = 0;
        ui.Game.Open(new("Card") { Components = { Placement.Sized(400, 400), new CanvasLayer() }, Children = { shine } });
        // 6 frames of delay and 15 of the 30 frames of the sweep bring the flash to the middle.
        ui.Game.Step(21);
        var half = flash.Flash.Position.X;
        ui.Game.Loop.Enter(() => shine.Active = false);
        // Read while the card is hidden: hiding alone already puts the flash back to its start,
        // left of zero.
        var start = flash.Flash.Position.X;
        ui.Game.Loop.Enter(() => shine.Active = true);
        Assert.True(start < 0 && half > 100);
        foreach (var (frames, place) in new[] { (21, half), (60, half) }) // the next sweep comes a second later
        {
            ui.Game.Step(frames);
            Assert.Equal(place, flash.Flash.Position.X, 15f);
        }
    }

    [Fact]
    public void Counting_text_continues_from_the_displayed_number()
    {
        using Interface ui = new();
        var text = Parts.Label("Text", "", TextStyles.Number, Placement.Fill());
        SimpleTextAnim number = new() { Text = text.Require<Label>(), Duration = 1 };
        text.Add(number);
        ui.Game.Open(text);
        // Both calls fall between the same two frames, so the count to 200 has to start from the
        // 100 just set.
        ui.Game.Loop.Enter(() =>
        {
            number.SetValue(100, animate: false);
            number.SetValue(200, animate: true, static value => $"{value} m");
        });
        Assert.Equal("100 m", number.Text.Text);
        ui.Game.Step(30);
        var seen = number.Shown;
        // The range is wide because only the progress matters here, not the curve of the count.
        Assert.InRange(seen, 110, 190);
        ui.Game.Loop.Enter(() => number.SetValue(0, animate: true));
        // The new count begins at the number on display and not at the old goal of 200. The unit
        // is gone, as the format belongs to the call that passed it.
        Assert.Equal($"{seen}", number.Text.Text);
        // One frame more than the second the count takes.
        ui.Game.Step(61);
        Assert.Equal("0", number.Text.Text);
    }

    [Theory]
    [InlineData("cup", 1, 0, 540, 960)]
    [InlineData("cup", 0.56f, 0.36f, 600, 200)]
    [InlineData("heat", 1, 0.5f, 1280, 720)]
    [InlineData("pillars", 1, 0, 1600, 2400)] // larger than the file
    public void Backdrop_shows_the_same_part_of_the_photograph_after_the_window_was_resized(string name, float section, float focus, int width, int height)
    {
        using Interface ui = new();
        var canvas = ui.Game.Host.Canvas;
        var file = $"pictures/tourneys/{name}.webp";
        // The page is first shown in a small window, so the later size tests what happens to a
        // picture that was already loaded.
        canvas.Resize(270, 480);
        ui.Game.Open(new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Backdrop { File = file, Section = section, Focus = focus } } });
        ui.Game.Step(3);
        canvas.Resize(width, height);
        ui.Game.Step(3);

        using SKBitmap shown = new(width, height), expected = new(width, height);
        using (SKCanvas target = new(shown)) canvas.Draw(target);
        using (SKCanvas target = new(expected))
        using (var photograph = SKImage.FromEncodedData(AssetFolder.PathOf(file)))
        {
            // The picture must cover the window, so the larger scale wins. A picture of 1000 by
            // 1000 with section 0.5 and focus 0.5 in a window of 600 by 200 gets max(600 / 500,
            // 200 / 1000) = 1.2. It is drawn 1200 wide and high at (-300, -500): centred across,
            // while focus 0 would keep its top edge and 1 its bottom edge.
            var scale = Math.Max(width / (photograph.Width * section), height / (float)photograph.Height);
            var (wide, high) = (photograph.Width * scale, photograph.Height * scale);
            target.DrawImage(photograph, SKRect.Create((width - wide) / 2, (height - high) * focus, wide, high), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        // The two ways of scaling need not agree on each pixel, so the mean difference per byte is
        // limited to 2 of 255.
        Assert.InRange(shown.Bytes.Zip(expected.Bytes, static (a, b) => Math.Abs(a - b)).Average(), 0, 2);
    }

    [Fact]
    public void A_page_opens_without_a_photograph_that_cannot_be_read()
    {
        using Interface ui = new();
        SceneObject page = new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Backdrop { File = "pictures/none.webp" } } };
        ui.Game.Open(page);
        ui.Game.Play(() => Backdrop.WaitFor(page)); // as the pages of the menu do
        // Waiting for the picture must end despite the failure, and the failure is reported
        // exactly once, with the file name.
        Assert.Contains("none.webp", Assert.Single(ui.Game.Errors));
    }

    [Fact]
    public void Particles_fly_to_their_target_in_the_second_half_of_their_life()
    {
        using Interface ui = new();
        // Without speed of their own the particles stay at zero until the flight moves them, so X
        // shows the flight alone.
        ParticleSystem sparks = new() { Bursts = [new(3)], Lifetime = (1, 1), Speed = (0, 0) };
        MovingParticles moving = new() { FlightStart = 0.5f };
        SceneObject effect = new("Sparks") { Active = false, Components = { sparks, moving } };
        ParticlesPlayer player = new() { Particles = moving };
        ui.Game.Open(new("Scene") { Components = { player }, Children = { effect } });
        Chest chest = new(new SceneObject("Chest") { Transform = { Position = new(10, 0, 0) } }.Transform);
        // The lambda below assigns the real task. The compiler cannot see that it runs, so the
        // variable needs a value first.
        var flight = Task.CompletedTask;
        ui.Game.Loop.Enter(() => flight = player.Play(chest));

        // 45 frames would be 0.75 s, past the start of the flight at 0.5, yet nothing has moved:
        // the burst comes some 18 frames after the call, and the particles are only 0.45 s old.
        ui.Game.Step(18 + 27);
        Assert.Equal((3, 0), (sparks.Count, sparks.Particles[0].Position.X));
        // Now they are about 0.92 s old and more than half way to the chest at X = 10.
        ui.Game.Step(28);
        Assert.InRange(sparks.Particles[2].Position.X, 5, 10);
        Assert.False(flight.IsCompleted);
        ui.Game.Step(30);
        Assert.True(flight.IsCompletedSuccessfully);
        Assert.Equal(2, chest.Hits); // the last one ends the flight
        Assert.Empty(ui.Game.Errors);
    }

    private sealed class Chest(Transform place) : IParticlesTarget
    {
        public int Hits { get; private set; }
        public Transform ParticlesTarget => place;
        public void HandleParticlesHit() => Hits++;
    }
}
