using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Titles on a ribbon.</summary>
public static class Ribbons
{
    /// <summary>The title of a page, across its upper edge.</summary>
    public static TextPart Title(string key, Tone tone) => new("Ribbon")
    {
        Components = { Placement.At(0.5f, 1, 0, -70, 900, 190), new Surface { Skin = new RibbonSkin(tone), IsHitTarget = false } },
        Children = { Parts.Label("Title", "", TextStyles.Golden(104), Placement.Fill(new(100, 4, 100, 36))).Translate(key) },
    };

    /// <summary>An event's emblem and name, for pages without room for a large title.</summary>
    public static TextPart Event(string key, Picture emblem, Tone tone) => new("Ribbon")
    {
        Components = { Placement.At(0.5f, 1, 0, -22, 690, 150), new Surface { Skin = new RibbonSkin(tone), IsHitTarget = false } },
        Children =
        {
            Parts.Label("Title", "", TextStyles.Golden(74), Placement.Fill(new(216, 0, 92, 28))).Translate(key),
            Parts.Icon("Emblem", emblem, Placement.At(0, 0.5f, 72, 12, 142, 142)),
        },
    };
}
