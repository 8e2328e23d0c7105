using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>What the player sees of his equipment: his fighter, what he wears, and the shelf with everything else.</summary>
public sealed class ArmoryPage : Component
{
    public required InputField PlayerName { get; set; }
    public required Label TotalPower { get; set; }

    /// <summary>A place for each kind of equipment; what is worn lies on it.</summary>
    public required IReadOnlyDictionary<EquipmentSlotType, SceneObject> Places { get; set; }

    /// <summary>What the player owns and does not wear.</summary>
    public required SceneObject Shelf { get; set; }

    public void ShowPower(int power) => TotalPower.Text = $"{power:N0}";

    public void ShowWorn(EquipmentSlotType kind, GearLook? look)
    {
        var place = Places[kind];
        place.Find("Gear")?.Destroy();
        if (look is not null) place.Children.Add(ArmoryTemplate.OnPlace(Card(look)));
    }

    public void ShowShelf(IEnumerable<GearLook> looks)
    {
        Shelf.Clear();
        foreach (var look in looks) Shelf.Children.Add(Card(look));
    }

    private static SceneObject Card(GearLook look)
    {
        var card = GearCards.Build();
        card.Require<GearCard>().Show(look);
        return card;
    }
}
