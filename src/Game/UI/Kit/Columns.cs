using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Vertical scroll lists.</summary>
public static class Columns
{
    /// <summary>Attached to the parent's upper edge with its full width; the height follows the content.</summary>
    public static SceneObject Build(string name, float spacing = 0, Padding padding = default) => new(name)
    {
        Components =
        {
            new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
            new VerticalGroup { Spacing = spacing, Padding = padding },
        },
    };

    /// <summary>The viewport of a column. Its <see cref="ScrollView"/> moves the column.</summary>
    /// <param name="isOnPaper">Rows at both ends fade into the sheet behind the list instead of being cut.</param>
    public static SceneObject Window(SceneObject column, Placement place, float radius = 0, bool isOnPaper = false)
    {
        ScrollView list = new() { Content = column.Require<Placement>() };
        SceneObject rows = new("Rows") { Components = { Placement.Fill(), new Mask { Radius = radius } }, Children = { column } };
        SceneObject window = new("Window") { Components = { place, new HitArea(), list }, Children = { rows } };
        if (isOnPaper)
        {
            window.Children.Add(new("Ends") // slightly larger: rows would show in the half pixels at the edges of the list
            {
                Components = { Placement.Fill(new(-1)), new Mask { Radius = radius + 1 } },
                Children = { ListEnd.Build(list, isTop: true), ListEnd.Build(list, isTop: false) },
            });
        }
        return window;
    }

    extension(SceneObject list)
    {
        /// <summary>Removes all content.</summary>
        public void Clear()
        {
            foreach (var old in list.Children.ToArray()) old.Destroy();
        }
    }
}
