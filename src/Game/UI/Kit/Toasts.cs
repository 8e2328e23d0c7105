using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Toasts: short messages that disappear automatically. Their width follows the text in the child "Text".</summary>
public static class Toasts
{
    public static SceneObject Note(Picture? icon, string text)
    {
        SceneObject toast = new("Toast")
        {
            Components =
            {
                new Placement { SizeDelta = new(0, 104), LeastSize = new(320, 0), Fit = Fit.Width },
                new Surface { Skin = new ToastSkin() },
                new HorizontalGroup { Padding = new(icon is null ? 48 : 26, 0, 48, 0), Spacing = 16 },
            },
        };
        if (icon is not null) toast.Children.Add(Parts.Icon("Icon", icon, Placement.Sized(84, 84)));
        toast.Children.Add(Parts.Label("Text", text, new(38) { MinSize = 24 }, new() { Fit = Fit.Both }, Color.White));
        return toast;
    }
}
