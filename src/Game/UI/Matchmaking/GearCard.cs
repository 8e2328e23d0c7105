using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Texts;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>A small card for one piece of a fighter's equipment: what it is, how rare, on which level.</summary>
public sealed class GearCard : Component
{
    public const float Width = 138;
    public const float Height = 168;

    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly Localization texts = null!;

    public required Surface Surface { get; set; }
    public required Image Icon { get; set; }
    public required Label Level { get; set; }

    public static SceneObject Build()
    {
        Surface surface = new() { Skin = new CardSkin(RarityType.Uncommon), IsHitTarget = false };
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 34, MinSize = 20 }, Placement.AlongBottom(46, new(8, 0, 8, 4)));
        return new("Gear")
        {
            Components = { Placement.Sized(Width, Height), surface, new GearCard { Surface = surface, Icon = icon, Level = level.Require<Label>() } },
            Children = { new("Icon") { Components = { Placement.At(0.5f, 1, 0, -12, 112, 112), icon } }, level },
        };
    }

    /// <summary>Shows an item, or hides the card when there is none.</summary>
    public async Task Show(EquipmentData? gear)
    {
        Object.Active = gear is not null;
        if (gear is null) return;
        Level.Text = texts.Format("Inventory.Lvl", gear.UpgradeLevel.ToString(CultureInfo.InvariantCulture));
        if (await items.GetItemWithAssetsAsync(gear.ItemId) is not { } item || IsDestroyed) return;
        Surface.Skin = new CardSkin(item.Rarity);
        Icon.Picture = item.Picture;
    }
}
