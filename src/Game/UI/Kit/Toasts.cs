using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Toasts: short messages that disappear automatically. Their width follows the text.</summary>
public static class Toasts
{
    /// <param name="title">A line above the text; null for none.</param>
    public static SceneObject Note(Picture? icon, string text, string? title = null)
    {
        SceneObject toast = new("Toast")
        {
            Components =
            {
                new Placement { SizeDelta = new(0, title is null ? 104 : 132), LeastSize = new(320, 0), Fit = Fit.Width },
                new Surface { Skin = new ToastSkin() },
                new HorizontalGroup { Padding = new(icon is null ? 48 : 26, 0, 48, 0), Spacing = 16 },
            },
        };
        if (icon is not null) toast.Children.Add(Parts.Icon("Icon", icon, Placement.Sized(84, 84)));
        var line = Parts.Label("Text", text, new(38) { MinSize = 24 }, new() { Fit = Fit.Both }, Color.White);
        toast.Children.Add(title is null ? line : new("Lines")
        {
            Components = { new Placement { Fit = Fit.Both }, new VerticalGroup { Alignment = new(0, 0.5f) } },
            Children = { Parts.Label("Title", title, TextStyles.Golden(32), new() { Fit = Fit.Both }), line },
        });
        return toast;
    }
}
