using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>Speech bubble for a reward on a progress bar, pointing at its position. Gold while the reward can be claimed.</summary>
public sealed class RewardBubble : Component
{
    private const float Gap = 47; // from the centre of the bar to the bubble

    public enum State { Ahead, Ready, Taken }

    public required Surface Bubble { get; set; }
    public required Image Icon { get; set; }
    public required Label Amount { get; set; }
    public required SceneObject Tick { get; set; }

    /// <summary>Only visible while the reward can be claimed.</summary>
    public required SceneObject Light { get; set; }
    public required SceneObject Call { get; set; }
    public required Button Button { get; set; }
    public required bool IsBelow { get; set; }

    /// <summary>A child of the bar. The icon is beside the amount, or above it in a narrow bubble.</summary>
    /// <param name="share">Position on the bar, from 0 to 1.</param>
    /// <param name="call">Localization key of the label on a reward that can be claimed.</param>
    public static SceneObject Build(float share, string call, bool isBelow = false, bool isNarrow = false)
    {
        var (width, height, side) = (isNarrow ? 118 : 172, isNarrow ? 138 : 104, isBelow ? -1 : 1);
        var light = Parts.Sun(Placement.Sized(300, 300), seconds: 12);
        var bubble = Parts.Surface("Bubble", new BubbleSkin(State.Ahead, isBelow), Placement.Fill());
        var icon = Parts.Icon("Icon", CurrencyIcons.Money, isNarrow ? Placement.At(0.5f, 1, 0, -4, 92, 92) : Placement.At(0, 0.5f, 6, 0, 84, 84));
        var amount = Parts.Label("Amount", "", TextStyles.Number with { Size = 38, MinSize = 20 }, isNarrow
            ? Placement.AlongBottom(46, new(6, 0, 6, 4)) : Placement.Fill(new(86, 0, 12, 0)));
        var tick = Parts.Icon("Tick", SignIcons.Check, Placement.Around(1, 1, -10, -10, 62));
        var words = Plates.Build("Call", Tone.Red, Placement.At(0.5f, isBelow ? 0 : 1, 0, side * 32, isNarrow ? width + 6 : width - 8, 54)).Translate(call);
        words.Add(new HitArea()); // the label exceeds the bubble, and players tap it
        Button button = new();
        return new("Reward")
        {
            Components =
            {
                new Placement
                {
                    AnchorMin = new(share, 0.5f),
                    AnchorMax = new(share, 0.5f),
                    Position = new(0, side * (Gap + height / 2)),
                    SizeDelta = new(width, height),
                },
                new HitArea(),
                button,
                new RewardBubble
                {
                    Bubble = bubble.Require<Surface>(),
                    Icon = icon.Image,
                    Amount = amount.Label,
                    Tick = tick,
                    Light = light,
                    Call = words,
                    Button = button,
                    IsBelow = isBelow,
                },
            },
            Children = { light, bubble, icon, amount, tick, words },
        };
    }

    public void Show(Picture reward, string amount, State state)
    {
        Icon.Picture = reward;
        Amount.Text = amount;
        Bubble.Skin = new BubbleSkin(state, IsBelow);
        Tick.Active = state is State.Taken;
        Light.Active = Call.Active = Button.IsInteractable = state is State.Ready;
        Icon.Alpha = Amount.Alpha = state is State.Taken ? 0.7f : 1;
    }

    private sealed record BubbleSkin(State State, bool IsBelow) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var tone = State switch { State.Ready => Tone.Gold, State.Taken => Tone.Green, _ => Tone.Dusk };
            var (tip, root) = IsBelow ? (-20, 12) : (height + 20, height - 12);
            using var pin = SKPath.ParseSvgPathData($"M{width / 2 - 20} {root}L{width / 2} {tip}L{width / 2 + 20} {root}Z");
            painter.Shadow(4, 10, width - 8, height, 34, 16, KitColors.Shade.WithAlpha(0.4f));
            painter.Outline(pin, 10, KitColors.Ink);
            painter.Box(-5, -5, width + 10, height + 10, 39, KitColors.Ink);
            painter.Shape(pin, IsBelow ? tone.Top : tone.Bottom);
            painter.Box(0, 0, width, height, 34, tone.Top, tone.Bottom);
            painter.Rim(0, 0, width, height, 34, 5, Color.White.WithAlpha(0.5f));
        }
    }
}
