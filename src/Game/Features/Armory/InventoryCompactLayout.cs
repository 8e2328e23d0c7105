using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Armory;

/// <summary>Compact layout of the equipment page: applies the served distances, and adds a picture that fills the empty list.</summary>
internal static class InventoryCompactLayout
{
    private const float LeastOfScreen = 0.25f; // for the list, however large the served distances are
    private const float EmptyImageSize = 130;

    /// <param name="screenHeight">In canvas units.</param>
    public static void Apply(ArmoryPage page, InventoryCompactLayoutRemoteConfig config, float screenHeight)
    {
        foreach (var column in page.WornColumns) column.Spacing = config.SlotSpacing;
        var wornEnd = ArmoryTemplate.Top + page.WornColumns.Max(static column => column.Measure(null).Y);
        LowerPanel(page, Math.Clamp(wornEnd + config.PanelGap, ArmoryTemplate.HallHeight, screenHeight * (1 - LeastOfScreen)));

        var list = page.List.Content!.Object.Require<VerticalGroup>();
        list.Padding = list.Padding with { Top = list.Padding.Top + config.ListTopInset - ArmoryTemplate.ListTopInset };
        page.Shelf.Empty = AddEmptyImage(page.Shelf, config);
    }

    /// <summary>Moves the upper edge of the list, and the name field on it.</summary>
    private static void LowerPanel(ArmoryPage page, float top)
    {
        var panel = page.List.Object.Parent!.Require<Placement>();
        page.PlayerName.Object.Require<Placement>().Position -= new Vector2(0, top - ArmoryTemplate.HallHeight);
        (panel.Position, panel.SizeDelta) = (new(0, -top / 2), new(0, -top));
    }

    private static SceneObject AddEmptyImage(GearGrid shelf, InventoryCompactLayoutRemoteConfig config)
    {
        var size = EmptyImageSize * config.EmptyImageScale;
        var image = Parts.Icon("Empty", ChestIcons.Silver, Placement.Sized(size, size));
        image.Image.Alpha = config.EmptyImageAlpha;
        image.Children.Add(Parts.Label("Hint", "", TextStyles.Number with { Size = 36 }, Placement.At(0.5f, 0, 0, -52, 900, 48)).Translate("Armory.Empty"));
        shelf.Object.Parent!.Children.Add(image);
        image.SiblingIndex = shelf.Object.SiblingIndex;
        return image;
    }
}
