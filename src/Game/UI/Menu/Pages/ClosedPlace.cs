using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Loading;

namespace Farshot.Game.UI.Menu.Pages;

/// <summary>A page of the menu whose doors are still shut: it says what will be there.</summary>
public static class ClosedPlace
{
    /// <param name="name">The key of the place's name.</param>
    /// <param name="text">The key of what will be found there.</param>
    public static SceneObject Build(MainMenuViewBase view, Picture icon, string name, string text)
    {
        var sign = Panels.Popup("", 860, 760, hasClose: false);
        sign.Find("Ribbon")!.Translate(name);
        var content = sign.Find("Content")!;
        content.Children.Add(Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -20, 300, 300)));
        content.Children.Add(Parts.Label("Text", "", TextStyles.Body with { Size = 42 }, Placement.AlongTop(130, new(30, 340, 30, 0))).Translate(text));
        content.Children.Add(Parts.Label("Later", "", TextStyles.Body with { Size = 38 }, Placement.AlongBottom(70, new(30, 0, 30, 20)), KitColors.SoftInk).Translate("HomeScreen.OpensLater"));
        return new(view.GetType().Name)
        {
            Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() }, view },
            Children = { sign },
        };
    }
}
