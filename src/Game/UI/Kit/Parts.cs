using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Kit;

/// <summary>An object with a text: a label, a plate, a ribbon.</summary>
public class TextPart(string name) : SceneObject(name)
{
    public Label Label => RequireInTree<Label>();

    /// <summary>The key of the text, after <see cref="Translation.Translate"/>.</summary>
    public Translator Translator => RequireInTree<Translator>();
}

/// <summary>An object with an icon and a text: a counter, a tab, a row.</summary>
public class IconTextPart(string name) : TextPart(name)
{
    public Image Icon => RequireInTree<Image>();
}

/// <summary>An object with a picture: an icon, a portrait.</summary>
public class ImagePart(string name) : SceneObject(name)
{
    public Image Image => RequireInTree<Image>();
}

/// <summary>Builds the basic parts of templates.</summary>
public static class Parts
{
    /// <summary>A text label. Without a colour it is white for styles with an outline, and ink for all others.</summary>
    public static TextPart Label(string name, string text, TextStyle style, Placement place, Color? color = null) => new(name)
    {
        Components = { place, new Label { Text = text, Style = style, Color = color ?? (style.Outline > 0 ? Color.White : KitColors.Ink) } },
    };

    public static ImagePart Icon(string name, Picture? icon, Placement place) => new(name)
    {
        Components = { place, new Image { Picture = icon, KeepsShape = true, IsHitTarget = false } },
    };

    /// <summary>An image rendered by the camera component on the same object: a portrait, a rotating object.</summary>
    public static SceneObject Film(string name, Component camera, Placement place) => new(name)
    {
        Components = { place, new Image { KeepsShape = true, IsHitTarget = false }, camera },
    };

    /// <summary>Slowly rotating rays behind a highlighted object.</summary>
    /// <param name="seconds">Duration of a full turn.</param>
    public static SceneObject Sun(Placement place, Color? color = null, float alpha = 1, float seconds = 40) => new("Sun")
    {
        Components =
        {
            place,
            new Image { Picture = new SunPicture(color ?? Tone.Gold.Top), Alpha = alpha, KeepsShape = true, IsHitTarget = false },
            UIAnimation.Spin(seconds),
        },
    };

    /// <summary>A skin without hit testing: touches reach the object that it belongs to.</summary>
    public static SceneObject Surface(string name, Skin skin, Placement place) => new(name)
    {
        Components = { place, new Surface { Skin = skin, IsHitTarget = false } },
    };
}
