using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Builds list rows. Children: "Icon", "Title", "Text"; the screen adds the content on the right.</summary>
public static class Rows
{
    /// <param name="roomAtEnd">Width that the texts leave free on the right.</param>
    public static SceneObject Plain(Picture icon, string title, string text = "", float width = 760, float height = 120, bool isOwn = false,
        float roomAtEnd = 24)
    {
        var inset = height + 8;
        SceneObject row = new("Row")
        {
            Components = { Placement.Sized(width, height), new BitmapCache(), new Surface { Skin = new RowSkin(isOwn) } },
            Children = { Parts.Icon("Icon", icon, Placement.At(0, 0.5f, 16, 0, height - 24, height - 24)) },
        };
        TextStyle titleStyle = new(38) { MinSize = 24, Side = TextSide.Left };
        if (text.Length == 0)
        {
            row.Children.Add(Parts.Label("Title", title, titleStyle, Placement.Fill(new(inset, 0, roomAtEnd, 0))));
            return row;
        }
        row.Children.Add(Parts.Label("Title", title, titleStyle, Placement.Fill(new(inset, 14, roomAtEnd, height / 2 - 4))));
        TextStyle textStyle = new(29) { MinSize = 18, Side = TextSide.Left, Wraps = height >= 140 };
        row.Children.Add(Parts.Label("Text", text, textStyle, Placement.Fill(new(inset, height / 2, roomAtEnd, 14)), KitColors.SoftInk));
        return row;
    }
}
