using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Something that was won: a picture in its own light, and below it a number that counts up.</summary>
public sealed class PrizeTile : Component
{
    private const float CountSeconds = 0.55f;

    private int shown;

    public required Image Icon { get; set; }
    public required Label Amount { get; set; }

    /// <summary>How much of it came on top; empty for nothing.</summary>
    public required Label Extra { get; set; }

    public static SceneObject Build(float width = 330, float height = 290)
    {
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var amount = Parts.Label("Amount", "", TextStyles.Golden(88), Placement.AlongBottom(96, new(0, 0, 0, 6)));
        var extra = Parts.Label("Extra", "", TextStyles.Number with { Size = 44, Side = TextSide.Right },
            Placement.At(0, 1, -62, -24, 150, 56), Tone.Green.Top);
        return new("Prize")
        {
            Components = { Placement.Sized(width, height), new Group(),
                new PrizeTile { Icon = icon, Amount = amount.Require<Label>(), Extra = extra.Require<Label>() } },
            Children =
            {
                Parts.Sun(new() { Position = new(0, 38), SizeDelta = new(height * 1.28f) }, alpha: 0.75f, seconds: 24),
                new("Icon") { Components = { Placement.At(0.5f, 1, 0, -4, 184, 184), icon } },
                amount,
                extra,
            },
        };
    }

    /// <param name="extra">How much of it came on top.</param>
    public void Show(ItemReward prize, int extra = 0)
    {
        Icon.Picture = IconTable.Find(prize.ItemId);
        Extra.Text = extra > 0 ? $"+{extra:N0}" : "";
        Count(prize.Amount);
        var twice = DoubleButton.Build(new(prize, Multiplier: 2), Count);
        twice.Require<Placement>().Hang(1, 1, 80, -88);
        Object.Children.Add(twice);
    }

    private void Count(int amount) =>
        Tween.To(this, static tile => tile.shown, static (tile, to) => tile.Write((int)Math.Round(to)), (double)amount, CountSeconds).With(Ease.OutCubic)
            .While(this);

    private void Write(int amount)
    {
        shown = amount;
        Amount.Text = $"{amount:N0}";
    }
}
