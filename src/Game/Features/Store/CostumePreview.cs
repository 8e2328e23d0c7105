using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>What lies over the fighter while he tries on a costume.</summary>
public sealed class CostumePreview : UiScreenBase
{
    public Button BuyButton { get; private set; } = null!;
    public Button CloseButton { get; private set; } = null!;

    public static SceneObject Build() => new("Preview") { Components = { Placement.Fill(), new CostumePreview() } };

    /// <param name="owned">How much the player has of what it costs.</param>
    public void Present(Costume costume, string owned)
    {
        var (items, purchase) = (CostumePreviewTemplate.BuildItems(costume), CostumePreviewTemplate.BuildPurchase(costume.Price, owned));
        Object.Children.Add(items);
        Object.Children.Add(purchase);
        (BuyButton, CloseButton) = (purchase.Find("Buy")!.Require<Button>(), items.Find("Close")!.Require<Button>());
    }
}
