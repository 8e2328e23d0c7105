using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Armory;

/// <summary>
/// Compact layout of the equipment page, for served tests: clothes on the left, weapons on the right, and a heading that stays in
/// place above the list.
/// </summary>
internal static class InventoryCompactLayout
{
    private const float LeastOfScreen = 0.25f; // for the list, however large the served distances are
    private const float EmptyImageSize = 200;
    private static readonly EquipmentSlotType[] Clothes = [EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];
    private static readonly EquipmentSlotType[] Weapons = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    /// <param name="screenHeight">In canvas units.</param>
    public static void Apply(ArmoryPage page, InventoryCompactLayoutRemoteConfig config, float screenHeight)
    {
        var power = page.TotalPower.Object.Require<Placement>();
        Placement[] left = [.. Clothes.Select(PlaceOf), power];
        Placement[] right = [.. Weapons.Select(PlaceOf)];
        for (var row = 0; row < left.Length; row++) ArmoryTemplate.Place(left[row], 0, row, config.SlotSpacing);
        for (var row = 0; row < right.Length; row++) ArmoryTemplate.Place(right[row], 1, row, config.SlotSpacing);

        var lowest = right[^1].SizeDelta.Y - right[^1].Position.Y;
        LowerPanel(page, Math.Clamp(lowest + config.PanelGap, ArmoryTemplate.HallHeight, screenHeight * (1 - LeastOfScreen)));
        FixHeading(page, config.ListTopInset);
        page.Shelf.Empty = AddEmptyImage(page.Shelf, config);

        Placement PlaceOf(EquipmentSlotType kind) => page.Worn[kind].Object.Parent!.Require<Placement>();
    }

    /// <summary>Moves the upper edge of the list, and the name field on it.</summary>
    private static void LowerPanel(ArmoryPage page, float top)
    {
        var panel = page.List.Object.Parent!.Require<Placement>();
        var name = page.PlayerName.Object.Require<Placement>();
        name.Position -= new Vector2(0, top - ArmoryTemplate.HallHeight);
        (panel.Position, panel.SizeDelta) = (new(0, -top / 2), new(0, -top));
    }

    private static void FixHeading(ArmoryPage page, float height)
    {
        var (heading, window) = (page.Shelf.Heading, page.List.Object.Require<Placement>());
        window.Object.Parent!.Children.Add(heading);
        heading.Require<Placement>().Hang(0.5f, 1, 0, -44);
        (window.Position, window.SizeDelta) = (new(0, -height / 2), new(0, -height));
        var column = page.List.Content!.Object.Require<VerticalGroup>();
        column.Padding = column.Padding with { Top = 14 }; // the cards of rare items rise above their row
    }

    private static SceneObject AddEmptyImage(GearShelf shelf, InventoryCompactLayoutRemoteConfig config)
    {
        var size = EmptyImageSize * config.EmptyImageScale;
        var image = Parts.Icon("Empty", ChestIcons.Silver, Placement.Sized(size, size));
        image.Require<Image>().Alpha = config.EmptyImageAlpha;
        shelf.Object.Parent!.Children.Add(image);
        image.SiblingIndex = shelf.Object.SiblingIndex;
        return image;
    }
}
