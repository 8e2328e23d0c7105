using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Flags of the game's languages, by language code.</summary>
public static class FlagIcons
{
    private static readonly IconPaint Flat = Of("#ffffff", "#f2f2f6");
    private static readonly IconPaint Crimson = Of("#e8404c", "#cc2a3a");
    private static readonly IconPaint Royal = Of("#2f5fc4", "#1f4498");

    public static readonly IReadOnlyDictionary<string, Icon> All = new Dictionary<string, Icon>
    {
        ["EN"] = Flag(Royal,
            Mark(Flat, "M0 8L8 0L100 92L92 100ZM92 0L100 8L8 100L0 92Z"),
            Mark(Crimson, "M0 3L3 0L100 97L97 100ZM97 0L100 3L3 100L0 97Z"),
            Mark(Flat, "M38 0H62V38H100V62H62V100H38V62H0V38H38Z"),
            Mark(Crimson, "M43 0H57V43H100V57H57V100H43V57H0V43H43Z")),
        ["HE"] = Flag(Flat,
            Mark(Royal, "M0 16H100V28H0ZM0 72H100V84H0Z"),
            Mark(Royal, "M50 32L66 60H34ZM50 39L40 56H60ZM50 68L34 40H66ZM50 61L60 44H40Z")),
        ["AR"] = Flag(Of("#2fae5c", "#1c8444"),
            Mark(Flat, "M56 26A25 25 0 1 0 56 74A20 20 0 1 1 56 26Z"),
            Mark(Flat, Star(64, 50, 12))),
        ["ZH-CN"] = Flag(Crimson, Mark(Gold, Star(32, 40, 18)), Mark(Gold, Star(58, 24, 6)), Mark(Gold, Star(68, 36, 6)), Mark(Gold, Star(68, 52, 6)),
            Mark(Gold, Star(58, 64, 6))),
        ["FR"] = Flag(Flat, Mark(Royal, "M0 0H34V100H0Z"), Mark(Crimson, "M66 0H100V100H66Z")),
        ["DE"] = Flag(Crimson, Mark(Ink, "M0 0H100V34H0Z"), Mark(Gold, "M0 66H100V100H0Z")),
        ["ID"] = Flag(Flat, Mark(Crimson, "M0 0H100V50H0Z")),
        ["IT"] = Flag(Flat, Mark(Of("#2fae5c", "#1c8444"), "M0 0H34V100H0Z"), Mark(Crimson, "M66 0H100V100H66Z")),
        ["JA"] = Flag(Flat, Mark(Crimson, Circle(50, 50, 25))),
        ["KO"] = Flag(Flat,
            Mark(Royal, Circle(50, 50, 21)),
            Mark(Crimson, "M29 50A21 21 0 0 1 71 50A10.5 10.5 0 0 1 50 50A10.5 10.5 0 0 0 29 50Z"),
            Mark(Ink, "M16 30L28 18L31 21L19 33ZM21 35L33 23L36 26L24 38ZM72 18L84 30L81 33L69 21ZM67 23L79 35L76 38L64 26ZM16 70L28 82L31 79L19 67ZM21 65L33 77L36 74L24 62ZM72 82L84 70L81 67L69 79ZM67 77L79 65L76 62L64 74Z")),
        ["PT"] = Flag(Crimson, Mark(Of("#2fae5c", "#1c8444"), "M0 0H40V100H0Z"), Mark(Gold, Circle(40, 50, 17)), Mark(Crimson, Circle(40, 50, 11)),
            Mark(Flat, Circle(40, 50, 6))),
        ["RU"] = Flag(Royal, Mark(Flat, "M0 0H100V34H0Z"), Mark(Crimson, "M0 66H100V100H0Z")),
        ["ES"] = Flag(Gold, Mark(Crimson, "M0 0H100V26H0ZM0 74H100V100H0Z"), Mark(Crimson, Box(28, 40, 42, 60, 4))),
        ["TH"] = Flag(Royal, Mark(Flat, "M0 18H100V34H0ZM0 66H100V82H0Z"), Mark(Crimson, "M0 0H100V18H0ZM0 82H100V100H0Z")),
        ["ZH-TW"] = Flag(Crimson, Mark(Royal, "M0 0H54V52H0Z"), Mark(Flat, Star(32, 30, 17, 0.6f, 12))),
    };

    private static Icon Flag(IconPaint field, params IconPart[] signs) => ArenaIcons.View(field, signs);
}
