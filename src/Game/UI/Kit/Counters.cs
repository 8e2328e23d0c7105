using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>How much of a currency the player has, with a way to more. Children: "Icon", "Text", "More" (a button).</summary>
public static class Counters
{
    private const float Height = 64;

    public static SceneObject Currency(Picture icon, string amount, float width = 262, bool hasMore = true)
    {
        SceneObject counter = new("Counter")
        {
            Components = { Placement.Sized(width, Height), new Baked(), new Surface { Skin = new WellSkin(HasShadow: true) } },
            Children =
            {
                Parts.Label("Text", amount, TextStyles.Number with { Size = 38 }, Placement.Fill(new(54, 0, hasMore ? 54 : 20, 0))),
                Parts.Icon("Icon", icon, new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Position = new(16, 0), SizeDelta = new(88) }),
            },
        };
        if (!hasMore) return counter;
        var more = Buttons.Icon(SignIcons.Plus, Tone.Green, 54);
        more.Name = "More";
        var place = more.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = new(1, 0.5f);
        place.Position = new(-30, 0);
        counter.Children.Add(more);
        return counter;
    }
}
