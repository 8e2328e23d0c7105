using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>What can be earned and spent.</summary>
public static class CurrencyIcons
{
    public static readonly Icon Money = new(
        Body(Gold, Circle(50, 50, 44)),
        Mark(Amber, Circle(50, 50, 33)),
        Mark(Of("#ffd03a", "#ffb520"), Circle(50, 52, 32)),
        Mark(Of("#ee8c0a", "#d97504"), "M46 24Q50 20 54 24L72 44Q74 49 68 49H60V70Q60 74 56 74H44Q40 74 40 70V49H32Q26 49 28 44Z"),
        Mark(Of("#fff6c8", "#ffe98c"), "M15 45A36 36 0 0 1 40 15L42 21A30 30 0 0 0 21 46Z"));
    public static readonly Icon Gems = new(
        Body(Of("#3bd3ff", "#1c8cf2"), "M27 11H73Q77 11 80 14L97 37Q99 41 96 45L55 93Q50 98 45 93L4 45Q1 41 3 37L20 14Q23 11 27 11Z"),
        Mark(Of("#4cc8ff", "#2a9df2"), "M30 40L50 95L3 41Z"),
        Mark(Of("#1b7fe0", "#125fbd"), "M70 40L50 95L97 41Z"),
        Mark(Of("#c2f8ff", "#7fe8ff"), "M27 11H73L70 40H30Z"),
        Mark(Of("#8aebff", "#54d2fb"), "M27 11L30 40H3L20 14Q23 11 27 11Z"),
        Mark(Of("#45c3fa", "#2fa5ee"), "M73 11L70 40H97L80 14Q77 11 73 11Z"),
        Mark(White, "M34 17H50L46 31H33Z"));
}
