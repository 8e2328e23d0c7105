using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>The head of a page. It stands out while the page is open.</summary>
public sealed class ChosenCardTab : Component
{
    public required Surface Surface { get; set; }
    public required Label Text { get; set; }

    /// <summary>Says that this page has something to be had.</summary>
    public required SceneObject Mark { get; set; }

    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            Surface.Skin = new ChosenCardTabSkin(value);
            Text.Color = value ? KitColors.Ink : Color.White;
        }
    }
}

/// <summary>Paper that the open page goes on from, or a quiet key.</summary>
public sealed record ChosenCardTabSkin(bool IsOpen) : Skin
{
    public override void Draw(Painter painter, float width, float height)
    {
        if (IsOpen)
        {
            painter.Box(0, 0, width, height + 20, 30, KitColors.Sand);
            painter.Box(5, 5, width - 10, height + 20, 26, KitColors.White);
            return;
        }
        painter.Box(0, 8, width, height - 8, 30, Tone.Dusk.Top, Tone.Dusk.Bottom);
        painter.Rim(0, 8, width, height - 8, 30, 4, KitColors.White.WithAlpha(0.4f));
    }
}
