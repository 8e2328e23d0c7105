using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Views;

/// <summary>Shows how much there is of an item, or of a reward.</summary>
public sealed class UniversalDataAmountView : DataAmountView
{
    public override void Initialize(object? data)
    {
        LastData = data;
        Show(data switch
        {
            IAttributable item when item.GetAttribute<DynamicsTag, AmountAttribute>() is { Value: not 0 and var amount } => amount,
            IAttributable item => item.GetAttribute<StaticsTag, AmountAttribute>()?.Value ?? 0,
            ItemReward reward => reward.Amount,
            _ => 0,
        });
    }
}
