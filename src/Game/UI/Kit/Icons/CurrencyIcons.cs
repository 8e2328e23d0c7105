using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of currencies, points and tokens.</summary>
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

    /// <summary>More money for every win.</summary>
    public static readonly Icon MoneyIncrease = new([.. Money.Parts.Select(static part => part.Placed(0.84f, -8, 8)), .. Small(SignIcons.Up, 0.5f, 26, -22)]);

    /// <summary>A card of an item; ten make its next star.</summary>
    public static readonly Icon Card = new(
        Body(Violet, Box(30, 10, 88, 90, 9)).Turned(10),
        Body(Of("#7fc4ff", "#2f86e8"), Box(12, 8, 72, 92, 9)).Turned(-6),
        Mark(Of("#d6f0ff", "#a8dcff"), Box(19, 16, 65, 84, 5)).Turned(-6),
        Mark(Gold, Star(42, 50, 23)).Turned(-6));
    public static readonly Icon GloryPoints = new( // a medal on a ribbon
        Body(Red, "M20 4H46L58 46H34Z"),
        Body(Of("#ff9a8c", "#ee5a60"), "M80 4H54L42 46H66Z"),
        Body(Gold, Circle(50, 66, 30)),
        Mark(Amber, Circle(50, 66, 22)),
        Mark(Of("#fff0a0", "#ffd24a"), Star(50, 67, 18)));
    public static readonly Icon LeaguePoints = new( // wings round a star
        Body(Steel, "M38 30Q20 10 0 14Q2 26 12 32Q4 34 4 38Q8 48 20 50Q14 53 16 58Q26 70 42 62Z"),
        Body(Steel, "M38 30Q20 10 0 14Q2 26 12 32Q4 34 4 38Q8 48 20 50Q14 53 16 58Q26 70 42 62Z").Mirrored(),
        Body(Violet, Polygon(50, 48, 34, 6)),
        Mark(Gold, Star(50, 50, 23)));
    public static readonly Icon TaskPoints = new( // a stamp for something done
        Body(Teal, Star(50, 50, 49, 0.86f, 12)),
        Mark(Of("#0f8f86", "#0a6f70"), Circle(50, 50, 33)),
        Mark(Of("#fff7c0", "#ffd640"), Star(50, 52, 27, 0.54f)));
    public static readonly Icon SurvivalEnergy = new( // a full battery
        Body(Iron, Box(36, 4, 64, 18, 4)),
        Body(Dark, Box(20, 14, 80, 96, 11)),
        Mark(Green, Box(28, 22, 72, 88, 6)),
        Mark(Of("#fff6b0", "#ffe14a"), "M56 28L34 58H48L43 82L67 50H53L58 30Z"));
    public static readonly Icon SurvivalKeys = new(
        Body(Gold, "M44 42L52 34L94 76Q96 78 95 82L92 92Q91 94 88 94L80 93L79 84L70 84V75L61 75Z"),
        Body(Gold, Circle(32, 30, 27)),
        Mark(Dark, Circle(27, 25, 9)),
        Mark(Of("#fff6c8", "#ffe98c"), "M11 32A22 22 0 0 1 26 10L28 15A17 17 0 0 0 16 32Z"));
    public static readonly Icon SurvivalTrophy = new(
        Body(Iron, "M22 60H78V94H22Z"),
        Mark(Steel, "M16 56H84V66H16Z"),
        Body(Steel, Box(14, 52, 86, 66, 4)),
        Body(Steel, Box(14, 84, 86, 97, 4)),
        Body(Gold, Star(50, 26, 27)),
        Mark(Dark, "M32 70H36V82H32ZM48 70H52V82H48ZM64 70H68V82H64Z"));
    public static readonly Icon HeadshotScore = new( // a helmet of bone in the rings of a target
        Body(Of("#fff6e2", "#ecd6b2"), Circle(50, 50, 47)),
        Mark(Of("#8f4cf5", "#5f22cc"), Circle(50, 50, 39)),
        Mark(Of("#fff6e2", "#ecd6b2"), Circle(50, 50, 31)),
        Mark(Of("#a565ff", "#7635e2"), Circle(50, 50, 24)),
        Relief(Of("#c694ff", "#8a48f0"), "M42 22Q38 4 58 5Q80 8 79 36Q79 44 75 48Q74 28 58 26Z"),
        Relief(Of("#ffffff", "#ecd9b8"), "M26 50Q26 23 50 23Q74 23 74 50V69Q74 77 67 78L58 80V63H42V80L33 78Q26 77 26 69Z"),
        Mark(Ink, "M32 47Q50 42 68 47V54Q62 60 54 57V80H46V57Q38 60 32 54Z"),
        Mark(Of("#b47aff", "#8a48f0"), "M26 44Q50 32 74 44V38Q50 26 26 38Z"));
    public static readonly Icon TournamentPoints = new( // a comet
        Body(Orange, "M96 4Q60 8 40 26Q20 42 14 62L40 88Q60 80 74 62Q92 40 96 4Z"),
        Mark(Gold, "M80 20Q58 26 46 40Q34 52 30 66L38 72Q52 66 62 54Q76 40 80 20Z"),
        Body(Gold, Star(30, 70, 29, 0.54f, 5, 20)),
        Mark(Of("#fff8d0", "#ffefa0"), Star(30, 70, 14, 0.54f, 5, 20)));
    public static readonly Icon RingToken = new( // entry to the ring
        Body(Navy, Polygon(50, 50, 47, 8, 22.5f)),
        Mark(Of("#6fa8ff", "#3f78d8"), Polygon(50, 50, 36, 8, 22.5f)),
        Mark(Gold, "M22 36H78V42H22ZM22 48H78V54H22ZM22 60H78V66H22Z"),
        Relief(Red, Box(24, 28, 33, 74, 3)),
        Relief(Red, Box(67, 28, 76, 74, 3)));
    public static readonly Icon NoAds = new([
        .. SignIcons.Video.Parts.Select(static part => part.Placed(0.86f)),
        Relief(Red, "M50 3A47 47 0 1 0 50 97A47 47 0 1 0 50 3ZM50 14A36 36 0 0 1 71 21L21 71A36 36 0 0 1 50 14ZM79 29A36 36 0 0 1 29 79Z")]);
}
