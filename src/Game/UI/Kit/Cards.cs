using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>Cards of items. Children: "Icon", "Name", "Level", "Stars", "Bar" and, where something is new, "Badge".</summary>
public static class Cards
{
    public const float Width = 250;
    public const float Height = 330;

    public static SceneObject Item(Picture icon, string name, RarityType rarity, string level, int stars, float progress, string count)
    {
        var bar = Bars.Progress(212, 36, progress >= 1 ? Tone.Green : Tone.Gold, progress, count);
        bar.Require<Placement>().Hang(0.5f, 0, 0, 20);
        return new("Card")
        {
            Components = { Placement.Sized(Width, Height), new Baked(), new Surface { Skin = new CardSkin(rarity) } },
            Children =
            {
                Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -54, 178, 178)),
                Parts.Label("Name", name, TextStyles.Number with { Size = 36, MinSize = 20, IsCut = true }, Placement.At(0.5f, 0, 0, 62, 226, 44)),
                Parts.Label("Level", level, TextStyles.Number with { Size = 32, Side = TextSide.Left }, Placement.At(0, 1, 20, -12, 120, 42)),
                Stars(stars, 34),
                bar,
            },
        };
    }

    /// <summary>Stars in a row, at the parent's top right.</summary>
    public static SceneObject Stars(int count, float size)
    {
        SceneObject stars = new("Stars")
        {
            Components = { Placement.At(1, 1, -14, -14, 0, size), new HorizontalGroup { Spacing = -size * 0.1f, Alignment = new(1, 0.5f) } },
        };
        for (var i = 0; i < count; i++) stars.Children.Add(Parts.Icon("Star", SignIcons.Star, Placement.Sized(size, size)));
        return stars;
    }
}
