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

    public required Ware Ware { get; set; }
    public required SceneObject Picture { get; set; }
    public required IconTextButton Price { get; set; }

    /// <summary>Only on chests.</summary>
    public Button? Info { get; set; }

    /// <summary>Null where the button shows the remaining time.</summary>
    public Label? Clock { get; set; }

    /// <summary>The place of the sale, for analytics.</summary>
    public string Place { get; set; } = Placements.Store;

    protected override void OnCreate()
    {
        Price.Look.IsUsable = Ware.CanBeTaken;
        Price.Button.OnPointerClick += () => Buy().Forget();
        Info?.OnPointerClick += () => chests.Show(Ware.Chest!);
        if (Ware.Until is { } end) (Clock ?? Price.Label).Object.Add(new OfferClock(end));
    }

    private async Task Buy()
    {
        if (Ware.CanBeTaken) await purchases.Sell(Ware.Offer, new(Place), Picture);
    }
}
