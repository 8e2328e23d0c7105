using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Counters: dark pills with a number or a time. Children: "Icon", "Text" and, if more can be bought, the button "More".</summary>
public static class Counters
{
    private const float Height = 64;

    /// <summary>A pill whose width follows its text, for a timer or a small price.</summary>
    public static SceneObject Pill(Picture icon, string text, float height = 48) => new("Pill")
    {
        Components =
        {
            new Placement { SizeDelta = new(0, height), Fit = Fit.Width },
            new Surface { Skin = new WellSkin(), IsHitTarget = false },
            new HorizontalGroup { Padding = new(4, 0, height * 0.4f, 0), Spacing = 6 },
        },
        Children =
        {
            Parts.Icon("Icon", icon, Placement.Sized(height * 1.1f, height * 1.1f)),
            Parts.Label("Text", text, TextStyles.Number with { Size = height * 0.66f }, new() { Fit = Fit.Both }),
        },
    };

    public static SceneObject Currency(Picture icon, string amount, float width = 262, bool hasMore = true)
    {
        SceneObject counter = new("Counter")
        {
            Components = { Placement.Sized(width, Height), new BitmapCache(), new Surface { Skin = new WellSkin(HasShadow: true) } },
            Children =
            {
                Parts.Label("Text", amount, TextStyles.Number with { Size = 38, MinSize = 18 }, Placement.Fill(new(60, 0, hasMore ? 64 : 20, 0))),
                Parts.Icon("Icon", icon, Placement.Around(0, 0.5f, 16, 0, 88)),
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
