using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The crests of the leagues, in the size of their screen and of a line of text, on light and dark backgrounds.</summary>
internal static class CrestSheet
{
    public static SceneObject Build()
    {
        SceneObject sheet = new("Crests") { Components = { Placement.Fill(), new VerticalGroup { Spacing = 30, Padding = new(20) } } };
        foreach (var (size, isDark) in ((float, bool)[])[(240, false), (120, true), (72, false), (48, true), (48, false)])
        {
            var columns = size > 200 ? 4 : 12;
            SceneObject grid = new("Grid")
            {
                Components =
                {
                    new Placement { SizeDelta = new(1040, 0), Fit = Fit.Height },
                    new GridGroup { CellSize = new(size), Spacing = new(size > 200 ? 16 : size > 100 ? -34 : 16), Columns = columns, Padding = new(12) },
                },
            };
            if (isDark) grid.Add(new Surface { Skin = new WellSkin(30) });
            for (var i = 0; i < LeagueIcons.All.Count; i++)
                grid.Children.Add(Parts.Icon("Crest", LeagueIcons.All[columns == 4 ? i % 4 * 3 + i / 4 : i], Placement.Sized(size, size)));
            sheet.Children.Add(grid);
        }
        return sheet;
    }
}
