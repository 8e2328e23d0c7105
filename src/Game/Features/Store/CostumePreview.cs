using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>The interface over the preview of a costume.</summary>
public sealed class CostumePreview : UiScreenBase
{
    /// <summary>Null if the costume is not for sale here.</summary>
    public Button? BuyButton { get; private set; }
    public Button CloseButton { get; private set; } = null!;

    public static SceneObject Build() => new("Preview") { Components = { Placement.Fill(), new CostumePreview() } };

    /// <param name="currency">Id of the currency whose balance is shown beside the price; null for none.</param>
    public void Present(Costume costume, string? currency = null)
    {
        var (items, close) = CostumePreviewTemplate.BuildItems(costume);
        Object.Children.Add(items);
        CloseButton = close;
        if (costume.Price is null) return;
        var (purchase, buy) = CostumePreviewTemplate.BuildPurchase(costume.Price, currency);
        Object.Children.Add(purchase);
        BuyButton = buy;
    }
}
