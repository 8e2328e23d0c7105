using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;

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

    /// <summary>A picture that is taken by the component beside it: a portrait, a thing that turns in the light.</summary>
    public static SceneObject Film(string name, Component camera, Placement place) => new(name)
    {
        Components = { place, new Image { KeepsShape = true, IsHitTarget = false }, camera },
    };

    /// <summary>Rays that turn slowly behind something worth looking at.</summary>
    /// <param name="seconds">For a whole turn.</param>
    public static SceneObject Sun(Placement place, Color? color = null, float alpha = 1, float seconds = 40) => new("Sun")
    {
        Components =
        {
            place,
            new Image { Picture = new SunPicture(color ?? Tone.Gold.Top), Alpha = alpha, KeepsShape = true, IsHitTarget = false },
            new Turning { Seconds = seconds },
        },
    };

    /// <summary>A skin that touches go through, to the object it belongs to.</summary>
    public static SceneObject Surface(string name, Skin skin, Placement place) => new(name)
    {
        Components = { place, new Surface { Skin = skin, IsHitTarget = false } },
    };
}
