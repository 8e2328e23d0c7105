using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Things below each other, of which one sees a part and scrolls to the others.</summary>
public static class Columns
{
    /// <summary>Hangs from its parent's upper edge, as wide as it, and grows with what is put into it.</summary>
    public static SceneObject Build(string name, float spacing = 0, Padding padding = default) => new(name)
    {
        Components =
        {
            new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
            new VerticalGroup { Spacing = spacing, Padding = padding },
        },
    };

    /// <summary>The window through which a column is seen. Its <see cref="ScrollView"/> moves the column.</summary>
    public static SceneObject Window(SceneObject column, Placement place, float radius = 0) => new("Window")
    {
        Components = { place, new HitArea(), new Mask { Radius = radius }, new ScrollView { Content = column.Require<Placement>() } },
        Children = { column },
    };

    extension(SceneObject list)
    {
        /// <summary>Takes out everything that was put in.</summary>
        public void Clear()
        {
            foreach (var old in list.Children.ToArray()) old.Destroy();
        }
    }
}
