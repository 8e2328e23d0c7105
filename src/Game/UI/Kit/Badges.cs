using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Notification badges on the corner of an object. Their width follows the text.</summary>
public static class Badges
{
    /// <summary>Placed on the parent's top right corner.</summary>
    public static TextPart OnCorner(string text, float size = 48) => new("Badge")
    {
        Components =
        {
            new Placement
            {
                AnchorMin = new(1),
                AnchorMax = new(1),
                Pivot = new(1, 0.6f),
                Position = new(18, -4),
                SizeDelta = new(size),
                LeastSize = new(size),
                Fit = Fit.Width,
            },
            new Surface { Skin = new BadgeSkin(), IsHitTarget = false },
            new HorizontalGroup { Padding = new(size * 0.28f, 0) },
        },
        Children = { Parts.Label("Text", text, new(size * 0.7f), new() { Fit = Fit.Both }, Color.White) },
    };
}
