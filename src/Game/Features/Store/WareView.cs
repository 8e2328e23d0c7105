using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Items.Chests;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Handles purchases of the ware on the same object, shows the contents of a chest, and counts down the time.</summary>
public sealed class WareView : Component
{
    [Inject] private readonly OfferPurchaseFlow purchases = null!;
    [Inject] private readonly IChestInformation chests = null!;

    private SceneObject price = null!;

    public required Ware Ware { get; set; }

    /// <summary>The place of the sale, for analytics.</summary>
    public string Place { get; set; } = Placements.Store;

    protected override void OnCreate()
    {
        price = Object.Find("Price")!;
        price.Require<ButtonLook>().IsUsable = Ware.CanBeTaken;
        price.Require<Button>().OnPointerClick += () => Buy().Forget();
        Object.Find("Info")?.Require<Button>().OnPointerClick += () => chests.Show(Ware.Chest!);
        if (Ware.Until is { } end) (Object.Find("Clock/Text") ?? price.Find("Face/Text")!).Add(new OfferClock(end));
    }

    private async Task Buy()
    {
        if (Ware.CanBeTaken) await purchases.Sell(Ware.Offer, new(Place), Object.Find("Picture")!);
    }
}
