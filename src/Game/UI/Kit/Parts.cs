using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;

namespace Farshot.Game.UI.Kit;

/// <summary>The smallest pieces of templates.</summary>
public static class Parts
{
    /// <summary>A text. White where a style has a contour, ink where it has none, unless a colour is given.</summary>
    public static SceneObject Label(string name, string text, TextStyle style, Placement place, Color? color = null) => new(name)
    {
        Components = { place, new Label { Text = text, Style = style, Color = color ?? (style.Outline > 0 ? Color.White : KitColors.Ink) } },
    };

    public static SceneObject Icon(string name, Picture icon, Placement place) => new(name)
    {
        Components = { place, new Image { Picture = icon, KeepsShape = true, IsHitTarget = false } },
    };

    /// <summary>A skin that touches go through, to the object it belongs to.</summary>
    public static SceneObject Surface(string name, Skin skin, Placement place) => new(name)
    {
        Components = { place, new Surface { Skin = skin, IsHitTarget = false } },
    };
}
