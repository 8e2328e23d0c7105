using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The pictures of the items of one place, on cards.</summary>
internal static class ItemSheet
{
    public static SceneObject Build(EquipmentSlotType slot)
    {
        SceneObject sheet = new("Items")
        {
            Components = { Placement.Fill(), new GridGroup { CellSize = new(Cards.Width, Cards.Height), Spacing = new(14, 40), Columns = 4, Alignment = new(0.5f, 1), Padding = new(0, 30) } },
        };
        foreach (var item in new Wardrobe().Looks.Where(look => look.Value.Slot == slot).Select(static look => look.Key))
        {
            var rarity = item.Contains("Uncommon") || item.StartsWith("Lifeguard") ? RarityType.Uncommon : item.Contains("Rare") || item.EndsWith("02") ? RarityType.Rare : RarityType.Epic;
            var picture = PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item)));
            sheet.Children.Add(Cards.Item(picture, item, rarity, "Lv 4", (int)rarity, 0.4f, "8/20"));
        }
        return sheet;
    }
}
