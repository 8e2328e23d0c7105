using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Bottom tab bar of the menu. The screen sets IsOpen on the TabLook of each tab.</summary>
public static class Tabs
{
    public const float Height = 182;

    internal static readonly TextStyle ClosedName = TextStyles.Number with { Size = 30 };
    internal static readonly TextStyle OpenName = TextStyles.Number with { Size = 42 };

    public static SceneObject Strip(params ReadOnlySpan<SceneObject> tabs)
    {
        SceneObject row = new("Row") { Components = { Placement.At(0.5f, 0, 0, 0, Canvas.Width, Height), new HorizontalGroup { FillsAcross = true } } };
        row.Children.AddRange(tabs);
        return new("Tabs")
        {
            Components = { Placement.AlongBottom(Height), new Surface { Skin = new TabSkin(false) } }, // as wide as the window, with the tabs in the centre
            Children = { row },
        };
    }

    public static IconTextPart Tab(Picture icon, string name, bool isOpen = false)
    {
        var raised = Parts.Surface("Raised", new TabSkin(true), Placement.Fill(new(0, -40, 0, 0)));
        raised.Require<Surface>().IsHitTarget = true; // it covers a part of the page
        var picture = Parts.Icon("Icon", icon, Placement.At(0.5f, 0, 0, 58, 104, 104));
        var label = Parts.Label("Name", name, ClosedName, Placement.AlongBottom(50, new(7, 0, 7, 16)));
        return new(name)
        {
            Components =
            {
                new Placement { SizeDelta = default, Share = 1 },
                new BitmapCache { Margin = 90 }, // a badge exceeds the open tab
                new HitArea(),
                new TabLook { IsOpen = isOpen, Raised = raised, Icon = picture.Get<Placement>(), Name = label.Label },
            },
            Children = { raised, picture, label },
        };
    }
}
