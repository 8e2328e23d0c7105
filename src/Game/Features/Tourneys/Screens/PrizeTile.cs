using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>A prize on the result screen: a picture with a light behind it, and an amount that counts up.</summary>
public sealed class PrizeTile : Component
{
    public required Image Icon { get; set; }
    public required SimpleTextAnim Amount { get; set; }

    /// <summary>The bonus part of the amount; empty if there is none.</summary>
    public required Label Extra { get; set; }

    public static SceneObject Build()
    {
        const float Height = 290;
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var amount = Parts.Label("Amount", "", TextStyles.Golden(88), Placement.AlongBottom(96, new(0, 0, 0, 6)));
        SimpleTextAnim count = new() { Text = amount.Label, Duration = 0.55f };
        amount.Add(count);
        var extra = Parts.Label("Extra", "", TextStyles.Number with { Size = 44, Side = TextSide.Right },
            Placement.At(0, 1, -62, -24, 150, 56), Tone.Green.Top);
        return new("Prize")
        {
            Components = { Placement.Sized(330, Height), new Group(),
                new PrizeTile { Icon = icon, Amount = count, Extra = extra.Label } },
            Children =
            {
                Parts.Sun(new() { Position = new(0, 38), SizeDelta = new(Height * 1.28f) }, alpha: 0.75f, seconds: 24),
                new("Icon") { Components = { Placement.At(0.5f, 1, 0, -4, 184, 184), icon } },
                amount,
                extra,
            },
        };
    }

    /// <param name="extra">The bonus part of the amount.</param>
    public void Show(RewardOffer prize, int extra = 0)
    {
        Icon.Picture = IconTable.Find(prize.Reward.ItemId);
        Extra.Text = extra > 0 ? $"+{extra:N0}" : "";
        Count(prize.Reward.Amount);
        var twice = DoubleRewardButton.Build(prize, Count).Hang(1, 1, 80, -88);
        Object.Children.Add(twice);
    }

    private void Count(int amount) => Amount.SetValue(amount, animate: true, static number => $"{number:N0}");
}
