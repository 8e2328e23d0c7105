using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the three kinds of weapons.</summary>
public static class WeaponIcons
{
    private static readonly IconPart[] ArrowParts =
    [
        Body(Sand, "M6 46H82V54H6Z"),
        Body(Steel, "M77 32L101 50L77 68L82 50Z"),
        Body(Red, "M0 35H17L27 45V55L17 65H0L8 50Z"),
    ];

    public static readonly Icon Arrow = new(ArrowParts);
    public static readonly Icon Bow = new(
    [
        Body(Wood, "M30 3Q36 0 42 4C90 24 90 76 42 96Q36 100 30 97Q26 92 31 88C62 68 62 32 31 12Q26 8 30 3Z"),
        Body(Paper, "M31 8H36V92H31Z"),
        .. ArrowParts,
        Mark(Gold, "M61 36Q70 50 61 64L69 67Q78 50 69 33Z"),
    ]);
    public static readonly Icon Axe = new(
        Body(Wood, "M44 4Q50 0 56 4V95Q50 100 44 95Z").Turned(38),
        Body(Steel, "M54 12C68 14 80 8 88 0C99 20 99 44 88 62C80 52 68 46 54 48Z").Turned(38),
        Body(Iron, "M46 16H35Q28 16 28 23V37Q28 44 35 44H46Z").Turned(38),
        Mark(White, "M88 0C99 20 99 44 88 62L82 56C90 40 90 22 82 6Z").Turned(38),
        Mark(Red, "M43.5 64H56.5V72H43.5ZM43.5 77H56.5V85H43.5Z").Turned(38));
    public static readonly Icon Spear = new(
        Body(Wood, "M45 28H55V98Q50 103 45 98Z").Turned(40),
        Body(Steel, "M50 -10Q72 14 63 34H37Q28 14 50 -10Z").Turned(40),
        Mark(Iron, "M50 -6Q68 15 61 34H50Z").Turned(40),
        Body(Gold, "M37 32H63V43H37Z").Turned(40),
        Mark(Blue, "M45 52H55V60H45ZM45 64H55V72H45Z").Turned(40));
}
