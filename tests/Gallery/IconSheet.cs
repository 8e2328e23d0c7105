using System.Reflection;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>All icons of some families.</summary>
internal static class IconSheet
{
    public static SceneObject Build(params ReadOnlySpan<Type> families)
    {
        SceneObject sheet = new("Icons")
        {
            Components = { Placement.Fill(),
                new GridGroup { CellSize = new(164), Spacing = new(6), Columns = 6, Alignment = new(0.5f, 1), Padding = new(20) } },
        };
        foreach (var family in families)
            foreach (var field in family.GetFields(BindingFlags.Public | BindingFlags.Static))
                foreach (var icon in IconsOf(field.GetValue(null)!))
                    sheet.Children.Add(new(field.Name) { Components = { new Placement(), new Image { Picture = icon } } });
        return sheet;
    }

    private static IEnumerable<Icon> IconsOf(object value) => value switch
    {
        IReadOnlyDictionary<string, Icon> table => table.Values,
        IEnumerable<Icon> list => list,
        _ => [(Icon)value],
    };
}
