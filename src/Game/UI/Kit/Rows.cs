using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>A list row with an icon, a title and, on request, a text below it.</summary>
public sealed class ListRow() : IconTextPart("Row")
{
    public TextPart? Text { get; init; }
}

/// <summary>Builds list rows. The screen adds the content on the right.</summary>
public static class Rows
{
    /// <param name="roomAtEnd">Width that the texts leave free on the right.</param>
    public static ListRow Plain(Picture icon, string title, string text = "", float width = 760, float height = 120, bool isOwn = false,
        float roomAtEnd = 24)
    {
        var inset = height + 8;
        TextStyle textStyle = new(29) { MinSize = 18, Side = TextSide.Left, Wraps = height >= 140 };
        ListRow row = new()
        {
            Components = { Placement.Sized(width, height), new BitmapCache(), new Surface { Skin = new RowSkin(isOwn) } },
            Children =
            {
                Parts.Icon("Icon", icon, Placement.At(0, 0.5f, 16, 0, height - 24, height - 24)),
                Parts.Label("Title", title, new(38) { MinSize = 24, Side = TextSide.Left },
                    Placement.Fill(text.Length == 0 ? new(inset, 0, roomAtEnd, 0) : new(inset, 14, roomAtEnd, height / 2 - 4))),
            },
            Text = text.Length == 0 ? null : Parts.Label("Text", text, textStyle, Placement.Fill(new(inset, height / 2, roomAtEnd, 14)), KitColors.SoftInk),
        };
        if (row.Text is not null) row.Children.Add(row.Text);
        return row;
    }
}
