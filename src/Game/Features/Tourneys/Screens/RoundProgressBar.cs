using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Progress bar of the rounds, with the cup at its end. Won rounds are ticked, the next one is golden.</summary>
public sealed class RoundProgressBar : Component
{
    private const float Width = 920;
    private const float Height = 210;
    private const float StepSize = 132;
    private const float CupSize = 176;

    private static readonly TextStyle Number = TextStyles.Title with { Size = 76 };

    [Inject] private readonly SoundManager sounds = null!;

    private readonly List<(SceneObject Disc, SceneObject Number, SceneObject Tick)> steps = [];
    private readonly List<Surface> lines = [];
    private int won;

    public static SceneObject Build() => new("Way")
    {
        Components = { Placement.Sized(Width, Height), new Group(), new Surface { Skin = new GlassSkin(Tone.Gold, 60), IsHitTarget = false }, new RoundProgressBar() },
    };

    /// <param name="won">Rounds that the player has won, including the last one.</param>
    public void Show(int won, int rounds)
    {
        this.won = won;
        Object.Clear();
        steps.Clear();
        lines.Clear();
        var gap = (Width - StepSize - 90) / rounds;
        for (var i = 0; i < rounds; i++)
        {
            Surface fill = new() { Skin = new LineSkin(), FillFrom = FillFrom.Left, FillAmount = i < won - 1 ? 1 : 0, IsHitTarget = false };
            lines.Add(fill);
            Object.Children.Add(new("Line")
            {
                Components = { new Placement { Position = new(XOf(i + 0.5f), 0), SizeDelta = new(gap, 26) },
                    new Surface { Skin = new WellSkin(), IsHitTarget = false } },
                Children = { new("Fill") { Components = { Placement.Fill(new(0, 4)), fill } } },
            });
        }
        for (var i = 0; i < rounds; i++)
        {
            var number = Parts.Label("Number", $"{i + 1}", Number, Placement.Fill());
            var tick = Parts.Icon("Tick", SignIcons.Check, Placement.Sized(92, 92));
            SceneObject step = new("Round")
            {
                Components = { new Placement { Position = new(XOf(i), 0), SizeDelta = new(StepSize) }, new Surface { IsHitTarget = false } },
                Children = { number, tick },
            };
            steps.Add((step, number, tick));
            Object.Children.Add(step);
            Mark(i, i < won - 1 ? Tone.Green : i == won - 1 ? Tone.Gold : Tone.Dusk);
        }
        Object.Children.Add(Parts.Icon("Cup", PlaceIcons.Trophy, new() { Position = new(XOf(rounds), 18), SizeDelta = new(CupSize) }));

        float XOf(float step) => (step - rounds / 2f) * gap;
    }

    /// <summary>Animates the step to the next round after a win.</summary>
    public async Task Advance()
    {
        Mark(won - 1, Tone.Green);
        Punch(won - 1);
        await Wait.Seconds(0.15, cancel: WhileAlive);
        await lines[won - 1].FillTo(1, 0.3f).With(Ease.InQuad).Completion(WhileAlive);
        Mark(won, Tone.Gold);
        Punch(won);
    }

    private void Mark(int round, Tone tone)
    {
        if (round >= steps.Count) return;
        steps[round].Disc.Require<Surface>().Skin = new DiscSkin(tone);
        (steps[round].Number.Active, steps[round].Tick.Active) = (tone != Tone.Green, tone == Tone.Green);
    }

    private void Punch(int round)
    {
        if (round >= steps.Count) return;
        sounds.Play("reward_appear");
        steps[round].Disc.PlayMotion("prize_leap");
        StarSparks.Burst(steps[round].Disc, 420);
    }

    private sealed record LineSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, height / 2, Tone.Gold.Top, Tone.Gold.Bottom);
    }
}
