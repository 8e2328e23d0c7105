using Farshot.Game.Core;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Items.Views;

/// <summary>What was staked: only money and headshot points can be. Others write the amount.</summary>
public sealed class ItemsBetAmountView : DataAmountView
{
    /// <summary>Tells by how much the stake was multiplied; it goes with the view.</summary>
    public required StickerPresenter BettingSticker { get; set; }

    public override void Initialize(object? data)
    {
        if (data is Item { Id: Constants.Currencies.Money or Constants.Currencies.HeadshotScore }) LastData = data;
    }

    protected override void OnDisable() => BettingSticker.Object.Active = false;
}
