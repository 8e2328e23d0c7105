using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>A small card for one piece of a fighter's equipment: what it is, how rare, on which level, and how much it adds to his power.</summary>
public sealed class GearCard : Component
{
    public const float Width = 138;
    public const float Height = 204;

    private const float StarSize = 34;

    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly Localization texts = null!;

    public required Surface Surface { get; set; }
    public required Image Icon { get; set; }
    public required Label Level { get; set; }
    public required Label Power { get; set; }

    public static SceneObject Build()
    {
        Surface surface = new() { Skin = new CardSkin(RarityType.Uncommon), IsHitTarget = false };
        Image icon = new() { KeepsShape = true, IsHitTarget = false };
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 32, MinSize = 18 }, Placement.AlongBottom(40, new(8, 0, 8, 44)));
        var power = Parts.Label("Power", "", TextStyles.Number with { Size = 34, MinSize = 18, Side = TextSide.Left }, Placement.AlongBottom(42, new(50, 0, 6, 6)), Tone.Gold.Top);
        return new("Gear")
        {
            Components = { Placement.Sized(Width, Height), surface, new GearCard { Surface = surface, Icon = icon, Level = level.Require<Label>(), Power = power.Require<Label>() } },
            Children =
            {
                new("Icon") { Components = { Placement.At(0.5f, 1, 0, -12, 112, 112), icon } },
                level,
                Parts.Icon("Sign", StatIcons.CombatPower, Placement.At(0, 0, 10, 8, 38, 38)),
                power,
            },
        };
    }

    /// <summary>Shows an item, or hides the card when there is none.</summary>
    public async Task Show(EquipmentData? gear, bool isPlayer)
    {
        Object.Active = gear is not null;
        if (gear is null) return;
        Level.Text = texts.Format("Inventory.Lvl", gear.UpgradeLevel.ToString(CultureInfo.InvariantCulture));
        Power.Text = combat.GetCombatPower(gear, isPlayer).ToString("N0", CultureInfo.InvariantCulture);
        if (gear.Stars > 0) Object.Children.Add(Cards.Stars(gear.Stars, StarSize));
        if (await items.GetItemWithAssetsAsync(gear.ItemId) is not { } item || IsDestroyed) return;
        Surface.Skin = new CardSkin(item.Rarity);
        Icon.Picture = item.Picture;
    }
}
