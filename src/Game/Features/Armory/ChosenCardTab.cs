using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>Tab header of the item window.</summary>
public sealed class ChosenCardTab : Component
{
    public required Surface Surface { get; set; }
    public required Label Text { get; set; }

    /// <summary>Badge for an available upgrade on this tab.</summary>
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

/// <summary>Paper that continues the page for the open tab, a plain button for the other.</summary>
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
