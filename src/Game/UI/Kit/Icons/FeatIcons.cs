using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the feats in a duel. Cool feats have a round plate, great ones a hexagon, epic ones a burst.</summary>
public static class FeatIcons
{
    private const string Arrow = "M8 43L22 43L30 46H70V34L96 50L70 66V54H30L22 57H8L14 50Z";
    private const string Boot = "M28 8H58Q62 8 62 12V48Q74 54 88 58Q96 61 96 70V78Q96 84 90 84H26Q20 84 20 78V54Q26 40 24 14Q24 8 28 8Z";

    public static readonly Icon Shooter = Cool(Relief(Red, Arrow).Turned(-45).Placed(1.1f, -13, -10), Relief(Steel, Arrow).Turned(-45).Placed(1.1f, 12, 12));
    public static readonly Icon Crippled = Cool( // plasters
        Relief(Sand, Box(0, 35, 100, 65, 15)).Turned(-45),
        Relief(Sand, Box(0, 35, 100, 65, 15)).Turned(45),
        Mark(Paper, Box(34, 34, 66, 66, 3)).Turned(45),
        Mark(Amber, "M44 42H48V46H44ZM52 42H56V46H52ZM44 54H48V58H44ZM52 54H56V58H52Z").Turned(45));
    public static readonly Icon FeetHit = Cool(
        Relief(Wood, Boot),
        Mark(DarkWood, "M20 72H96V78Q96 84 90 84H26Q20 84 20 78Z"),
        Mark(Sand, "M25 12H62V22H25Z"),
        Relief(Gold, Star(84, 30, 19)));
    public static readonly Icon RevengeHit = Cool(
        Relief(Orange, "M50 6A44 44 0 1 0 94 50H76A26 26 0 1 1 50 24V40L84 15L50 -10Z"));
    public static readonly Icon ThrowDown = Cool(
        Relief(Red, "M38 4H62V34H80Q86 34 82 40L54 68Q50 72 46 68L18 40Q14 34 20 34H38Z"),
        Relief(Sand, "M6 78Q20 70 32 78Q50 70 68 78Q80 70 94 78V90Q94 96 88 96H12Q6 96 6 90Z"));
    public static readonly Icon AngelKiller = Cool( // a feather and a halo
        Relief(White, "M22 98Q14 60 34 30Q54 4 88 8Q94 44 70 68Q54 84 32 84L28 98Z"),
        Mark(Iron, "M28 94Q34 56 74 24Q46 58 34 84Z"),
        Relief(Gold, "M26 2A26 10 0 1 0 26 22A26 10 0 1 0 26 2ZM26 8A17 4.5 0 1 1 26 16A17 4.5 0 1 1 26 8Z"));
    public static readonly Icon FirstBlood = Cool(
        Relief(Gold, Star(50, 50, 50, 0.8f, 12)),
        Mark(Red, Circle(50, 50, 31)),
        Mark(White, "M40 34L54 24H60V76H48V40L40 44Z"));

    public static readonly Icon Stun = Great(
        Relief(Sky, "M50 12A38 38 0 1 0 88 50H76A26 26 0 1 1 50 24Q66 24 66 40A16 16 0 1 1 34 50H44A6 6 0 1 0 54 42Q54 36 50 36Z"),
        Relief(Gold, Star(80, 20, 20)),
        Relief(Gold, Star(16, 78, 16)));
    public static readonly Icon KneeHit = Great( // a bent leg, struck at the knee
        Relief(Skin, "M46 34L78 38L64 82H40Z"),
        Relief(Green, "M0 6H58Q84 8 80 32L76 48L44 44L46 34H0Z"),
        Relief(Wood, "M39 70H67V98H8Q6 84 22 83Q36 82 39 70Z"),
        Relief(Gold, Star(76, 24, 25)));
    public static readonly Icon PrecisionStrike = Great(Small(StatIcons.Accuracy, 1.06f));
    public static readonly Icon DamageDealer = Great( // a fist
        Relief(Skin, "M16 34Q16 22 28 22Q32 14 42 18Q50 10 58 18Q68 14 72 22Q86 24 86 38V58Q86 80 64 82H40Q14 80 14 54Z"),
        Mark(Of("#d98f58", "#c47a44"), "M33 24H37V42H33ZM52 21H56V42H52ZM70 25H74V42H70Z"),
        Relief(Skin, "M16 40Q30 36 48 42Q58 46 54 56Q50 62 40 58Q28 54 16 56Z"),
        Relief(Red, Box(30, 80, 76, 97, 5)));
    public static readonly Icon Pinhead = Great( // a pin with a face
        Relief(Iron, "M46 56H54L51 99H49Z"),
        Relief(Red, Circle(50, 34, 32)),
        Mark(Ink, Ellipse(40, 30, 4, 6)),
        Mark(Ink, Ellipse(60, 30, 4, 6)),
        Mark(White, "M38 42Q50 52 62 42Q58 56 50 56Q42 56 38 42Z"));
    public static readonly Icon HeartBreaker = Great(
        [.. Small(SignIcons.Heart, 1.04f), Relief(Paper, "M52 20L38 44L54 52L42 88L66 48L50 40L60 20Z")]);
    public static readonly Icon Underdog = Great( // a paw
        Relief(Sand, "M50 42Q68 42 78 64Q86 86 66 88Q56 84 50 84Q44 84 34 88Q14 86 22 64Q32 42 50 42Z"),
        Relief(Sand, Ellipse(16, 42, 11, 15)),
        Relief(Sand, Ellipse(37, 22, 11, 16)),
        Relief(Sand, Ellipse(63, 22, 11, 16)),
        Relief(Sand, Ellipse(84, 42, 11, 15)));
    public static readonly Icon Berserk = Great( // fire
        Relief(Orange, "M50 -2Q54 14 72 28Q92 46 86 70Q78 98 50 98Q22 98 14 70Q10 50 24 36Q28 46 34 48Q30 20 50 -2Z"),
        Mark(Gold, "M52 36Q56 48 66 56Q76 68 68 80Q62 92 50 92Q36 92 31 80Q28 68 36 58Q40 64 44 64Q42 48 52 36Z"),
        Mark(Of("#fff8d0", "#ffefa0"), "M50 66Q60 76 56 84Q50 92 44 84Q42 76 50 66Z"));

    public static readonly Icon Survivor = Epic(
        [.. Small(SignIcons.Heart, 1.02f), Relief(Sand, Box(20, 42, 80, 62, 10)).Turned(-30), Mark(Paper, Box(39, 44, 61, 60, 2)).Turned(-30)]);
    public static readonly Icon FlawlessKill = Epic(Small(PlaceIcons.Shield, 1), [Mark(White, Star(50, 48, 32, 0.26f, 4))]);
    public static readonly Icon DoubleHeadshot =
        Epic(Helmet(Blue).Select(static part => part.Placed(0.76f, 18, -10)), Helmet(Red).Select(static part => part.Placed(0.76f, -16, 14)));
    public static readonly Icon Assassination = Epic(
        Relief(Steel, "M50 -4L64 22V62H36V22Z").Turned(45),
        Mark(Iron, "M50 0L62 24V62H50Z").Turned(45),
        Relief(Gold, Box(20, 60, 80, 72, 5)).Turned(45),
        Relief(Violet, Box(41, 70, 59, 96, 6)).Turned(45));
    public static readonly Icon Bullseye = Epic( // an eye with a target
        Relief(White, "M2 50Q26 14 50 14Q74 14 98 50Q74 86 50 86Q26 86 2 50Z"),
        Mark(Red, Circle(50, 50, 27)),
        Mark(White, Circle(50, 50, 18)),
        Mark(Red, Circle(50, 50, 9)));
    public static readonly Icon SkullCrusher = Epic([.. Small(SignIcons.Skull, 1.02f), Mark(Ink, "M54 4L44 18L56 24L48 36L62 22L52 17L60 5Z")]);
    public static readonly Icon Marksman = Epic( // an apple, hit
        Relief(Red, "M50 28Q66 16 82 26Q96 40 86 66Q74 96 50 90Q26 96 14 66Q4 40 18 26Q34 16 50 28Z"),
        Mark(Of("#ffb4a8", "#ff8c80"), "M20 44Q20 32 32 30Q26 40 28 52Z"),
        Relief(Wood, "M47 28Q46 14 54 4L60 8Q54 16 54 28Z"),
        Relief(Green, "M58 14Q70 0 86 6Q80 20 60 20Z"),
        Relief(Steel, Arrow).Turned(-20).Placed(1.06f, 0, 8));
    public static readonly Icon EyeCandy = Epic(
        Relief(Pink, "M28 50L2 30Q-2 50 2 70ZM72 50L98 30Q102 50 98 70Z"),
        Relief(Pink, Circle(50, 50, 29)),
        Mark(White, "M50 21Q62 30 58 44Q54 50 50 50Q40 40 50 21ZM79 50Q70 62 56 58Q50 54 50 50Q60 40 79 50ZM50 79Q38 70 42 56Q46 50 50 50Q60 60 50 79ZM21 50Q30 38 44 42Q50 46 50 50Q40 60 21 50Z"));
    public static readonly Icon Pusher = Epic( // a push with the flat hand
        Relief(Skin, "M24 46V22Q24 14 31 14Q38 14 38 22V10Q38 2 45 2Q52 2 52 10V8Q52 1 59 1Q66 1 66 9V16Q66 9 73 9Q80 9 80 17V62Q80 92 52 94Q34 94 26 80L8 58Q4 50 10 47Q16 44 24 52Z"),
        Mark(Of("#d98f58", "#c47a44"), "M37 20H40V46H37ZM51 14H54V46H51ZM65 18H68V46H65Z"));

    public static readonly Icon Headshot = Epic(Helmet(Red), [Relief(Gold, Star(78, 20, 24))]);
    public static readonly Icon Sidewinder = Great(
        Relief(Green, "M8 96Q2 60 30 54Q60 50 60 36H44L68 2L96 36H80Q78 70 40 74Q26 78 28 96Z"));

    private static Icon Cool(params IconPart[] figure) =>
        new([Body(Blue, Circle(50, 50, 48)), Mark(Of("#8fd4ff", "#4ca6f4"), Circle(50, 50, 39)), .. Inside(figure)]);
    private static Icon Great(params IEnumerable<IconPart> figure) =>
        new([Body(Violet, Polygon(50, 50, 51, 6)), Mark(Of("#dcbcff", "#a26cf0"), Polygon(50, 50, 41, 6)), .. Inside(figure)]);
    private static Icon Epic(params IEnumerable<IconPart> figure) =>
        new([Body(Amber, Star(50, 50, 52, 0.86f, 10)), Mark(Of("#ffe780", "#ffbe38"), Circle(50, 50, 40)), .. Inside(figure)]);
    private static Icon Epic(IEnumerable<IconPart> figure, IEnumerable<IconPart> more) => Epic(figure.Concat(more));

    private static IEnumerable<IconPart> Inside(IEnumerable<IconPart> figure) => figure.Select(static part => part.Placed(0.68f));

    private static IconPart[] Helmet(IconPaint plume) =>
    [
        Relief(plume, "M44 16Q40 -4 62 -6Q92 -2 90 34Q78 16 56 20Z"),
        Relief(Steel, "M14 46Q14 12 50 12Q86 12 86 46V82Q86 90 78 90H22Q14 90 14 82Z"),
        Mark(Ink, "M24 46H76V58Q68 62 56 60V84H44V60Q32 62 24 58Z"),
        Mark(Gold, "M14 32Q50 22 86 32V40Q50 30 14 40Z"),
    ];
}
