using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of arenas: landscapes in a round frame.</summary>
public static class ArenaIcons
{
    public static readonly Icon Beach = View(Of("#8fe4ff", "#d8f6ff"),
        Mark(Gold, Circle(68, 30, 12)),
        Mark(Of("#3fb8e8", "#1f8fd0"), "M0 58H100V80H0Z"),
        Mark(Of("#ffe9b4", "#f0c880"), "M0 76Q40 64 100 78V100H0Z"),
        Mark(Wood, "M36 84Q42 56 34 36L40 34Q50 58 46 84Z"),
        Mark(Green, "M36 36Q20 22 8 36Q24 34 36 40Q18 40 14 54Q28 42 38 40Q50 42 60 54Q58 38 40 38Q56 32 66 38Q54 20 38 36Z"));

    /// <summary>A round picture in a frame.</summary>
    internal static Icon View(IconPaint sky, params IconPart[] land) => new([
        Body(Sand, Circle(50, 50, 48)),
        .. land.Prepend(Mark(sky, Circle(50, 50, 50))).Select(static part => part.Placed(0.78f).Cut(Circle(50, 50, 39)))]);
}
