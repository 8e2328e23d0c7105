using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Items.Views;

/// <summary>Progress bar of an item's cards towards the next star. Green, with a star, when there are enough.</summary>
public sealed class CardCount : Component
{
    private const float GrowDelay = 0.5f;
    private const float GrowSeconds = 0.5f;

    public required BarFill Fill { get; set; }
    public required Label Text { get; set; }
    public required Image Sign { get; set; }

    /// <summary>Replaces the text when there is no next star.</summary>
    public required SceneObject Max { get; set; }

    public static SceneObject Build(float width, float height)
    {
        var bar = Bars.Progress(width, height, Tone.Blue, 0);
        var sign = Parts.Icon("Sign", CurrencyIcons.Card, Placement.Around(0, 0.5f, 10, 2, height * 1.5f));
        var max = Parts.Label("Max", "", bar.Label.Style, Placement.Fill(new(height / 2, 0))).Translate("Upgrade.Max");
        max.Active = false;
        bar.Children.AddRange(max, sign);
        bar.Add(new CardCount { Fill = bar.Fill, Text = bar.Label, Sign = sign.Image, Max = max });
        return bar;
    }

    /// <summary>Animates the bar, after a pause in which the player can read the old value.</summary>
    public void Grow(int before, int now, int needed)
    {
        Show(before, needed);
        Tween.Run(this, (count, part) => count.Show(before + (int)MathF.Round((now - before) * part), needed), GrowSeconds).After(GrowDelay).While(this);
    }

    /// <param name="needed">The number of cards for the next star; 0 when there is none.</param>
    public void Show(int cards, int needed)
    {
        var (isLast, isEnough) = (needed == 0, needed > 0 && cards >= needed);
        Fill.Tone = isEnough ? Tone.Green : isLast ? Tone.Gold : Tone.Blue;
        Fill.FillAmount = isLast ? 1 : Math.Clamp(cards / (float)needed, 0, 1);
        Sign.Picture = isEnough ? SignIcons.Star : CurrencyIcons.Card;
        (Text.Object.Active, Max.Active) = (!isLast, isLast);
        Text.Text = $"{cards}/{needed}";
    }
}
