using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>The arenas of the ladder, as views through a round window.</summary>
public static class ArenaIcons
{
    public static readonly Icon Beach = View(Of("#8fe4ff", "#d8f6ff"),
        Mark(Gold, Circle(68, 30, 12)),
        Mark(Of("#3fb8e8", "#1f8fd0"), "M0 58H100V80H0Z"),
        Mark(Of("#ffe9b4", "#f0c880"), "M0 76Q40 64 100 78V100H0Z"),
        Mark(Wood, "M36 84Q42 56 34 36L40 34Q50 58 46 84Z"),
        Mark(Green, "M36 36Q20 22 8 36Q24 34 36 40Q18 40 14 54Q28 42 38 40Q50 42 60 54Q58 38 40 38Q56 32 66 38Q54 20 38 36Z"));
    public static readonly Icon Forest = View(Of("#ffd9a0", "#ffb46c"),
        Mark(Of("#c46a2c", "#a04c1c"), "M0 66Q50 54 100 66V100H0Z"),
        Mark(DarkWood, "M27 56H33V80H27ZM63 50H71V86H63Z"),
        Mark(Red, "M30 20L46 44H40L50 62H10L20 44H14Z"),
        Mark(Orange, "M67 6L86 34H79L92 58H42L55 34H48Z"),
        Mark(Gold, "M67 6L76 20L67 30L58 20Z"));
    public static readonly Icon City = View(Of("#7f7ce0", "#ffb0a0"),
        Mark(Of("#5a4f9c", "#443a80"), "M8 44H28V100H8ZM70 36H92V100H70Z"),
        Mark(Of("#3f3670", "#2f2858"), "M26 28H50V100H26ZM54 50H76V100H54Z"),
        Mark(Gold, "M31 36H36V42H31ZM40 36H45V42H40ZM31 50H36V56H31ZM40 64H45V70H40ZM59 58H64V64H59ZM68 58H73V64H68ZM59 72H64V78H59Z"),
        Mark(Of("#6c5fae", "#5a4f9c"), "M0 82H100V100H0Z"));
    public static readonly Icon Desert = View(Of("#ffcf8a", "#ff9c5c"),
        Mark(Of("#e06c34", "#b8481c"), "M8 70L16 34H42L50 70ZM58 70L64 46H82L90 70Z"),
        Mark(Of("#f08c50", "#d8622c"), "M16 34H42L44 42H14ZM64 46H82L84 52H62Z"),
        Mark(Of("#f0a060", "#d87c3c"), "M0 68H100V100H0Z"),
        Mark(Green, "M50 58Q54 54 58 58V66H62V62Q66 58 68 62V70Q68 74 64 74H58V90H50V82H44Q40 82 40 78V70Q42 66 46 70V74H50Z"));
    public static readonly Icon North = View(Of("#a8d8ff", "#e4f4ff"),
        Mark(Of("#7fa4d0", "#5c80b0"), "M-4 74L32 22L56 60L70 40L104 74Z"),
        Mark(White, "M32 22L44 41L36 46L31 40L24 46L20 40ZM70 40L80 50L72 54L62 52Z"),
        Mark(White, "M0 72Q50 60 100 74V100H0Z"),
        Mark(Of("#2f8a6c", "#1c6450"), "M72 46L84 66H78L88 80H56L66 66H60Z"));
    public static readonly Icon Sky = View(Of("#6cb8ff", "#c8ecff"),
        Mark(White, "M6 34Q8 24 18 28Q26 20 34 30Q42 34 36 38H10Q4 38 6 34Z"),
        Mark(Of("#c98a54", "#8f5a34"), "M22 54H78L58 84Q50 92 42 84Z"),
        Mark(Green, "M18 50Q18 44 26 44H74Q82 44 82 50Q82 58 74 58L64 55L54 60L44 55L34 60L26 58Q18 58 18 50Z"),
        Mark(DarkWood, "M56 34H61V46H56Z"),
        Mark(Green, Circle(58, 27, 11)),
        Mark(White, "M60 86Q64 74 76 80Q90 72 96 88V100H56Z"));

    /// <summary>A round picture in a frame.</summary>
    internal static Icon View(IconPaint sky, params IconPart[] land) => new([
        Body(Sand, Circle(50, 50, 48)),
        .. land.Prepend(Mark(sky, Circle(50, 50, 50))).Select(static part => part.Placed(0.78f).Cut(Circle(50, 50, 39)))]);
}
