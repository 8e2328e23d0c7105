using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of buttons and labels.</summary>
public static class SignIcons
{
    private const string Cross = "M42 10H58Q62 10 62 14V38H86Q90 38 90 42V58Q90 62 86 62H62V86Q62 90 58 90H42Q38 90 38 86V62H14Q10 62 10 58V42Q10 38 14 38H38V14Q38 10 42 10Z";
    private const string Arrow = "M14 46Q10 50 14 54L48 86Q56 92 56 80V66H84Q90 66 90 60V40Q90 34 84 34H56V20Q56 8 48 14Z";
    private const string Loudspeaker = "M10 36H26L48 16Q54 11 54 20V80Q54 89 48 84L26 64H10Q5 64 5 59V41Q5 36 10 36Z";

    public static readonly Icon Plus = new(Body(White, Cross));
    public static readonly Icon Close = new(Body(White, Cross).Turned(45));
    public static readonly Icon Check = new(Body(White, "M11 54Q8 51 11 48L20 39Q23 36 26 39L42 55L75 19Q78 16 81 19L90 28Q93 31 90 34L46 81Q42 85 38 81Z"));
    public static readonly Icon Back = new(Body(White, Arrow));
    public static readonly Icon Forward = new(Body(White, Arrow).Turned(180));
    public static readonly Icon Up = new(Body(Green, Arrow).Turned(90));
    public static readonly Icon Down = new(Body(Red, Arrow).Turned(270));
    public static readonly Icon Info = new(Body(Blue, Circle(50, 50, 42)), Mark(White, Circle(50, 29, 8)), Mark(White, Box(42, 42, 58, 78, 6)));
    public static readonly Icon Question = new(
        Body(Blue, Circle(50, 50, 42)),
        Mark(White, "M32 40Q32 20 51 20Q70 20 70 37Q70 47 60 53Q57 55 57 61H43Q42 49 51 44Q56 41 56 37Q56 32 51 32Q46 32 45 40Z"),
        Mark(White, Circle(50, 74, 8)));
    public static readonly Icon Lock = new(
        Body(Iron, "M24 48V32Q24 7 50 7Q76 7 76 32V48H62V32Q62 20 50 20Q38 20 38 32V48Z"),
        Body(Gold, Box(13, 42, 87, 92, 11)),
        Mark(Brown, Circle(50, 62, 7.5f)),
        Mark(Brown, "M47 62H53L57 80H43Z"));
    public static readonly Icon Star = new(Body(Gold, Star(50, 54, 49, 0.54f)), Mark(Of("#fff8d0", "#ffefa0"), "M50 17L59 40L50 46Z"));
    public static readonly Icon EmptyStar = new(Body(Dark, Star(50, 54, 49, 0.54f)));
    public static readonly Icon Clock =
        new(Body(Paper, Circle(50, 50, 42)), Mark(Ink, "M46 22Q50 18 54 22V48L71 58Q72 63 67 65L46 54Z"), Mark(Red, Circle(50, 51, 6)));
    public static readonly Icon Heart = new(
        Body(Red, "M50 91C8 65 3 45 7 29C13 8 40 8 50 28C60 8 87 8 93 29C97 45 92 65 50 91Z"),
        Mark(Of("#ffd8d2", "#ffb4ac"), "M19 37C20 24 32 20 38 24C30 27 26 35 26 44Z"));
    public static readonly Icon Music = new(
        Body(White, "M34 16Q34 11 39 10L83 3Q88 2 88 8V70H74V24L48 28V82H34Z"),
        Body(White, Ellipse(32, 80, 18, 14)),
        Body(White, Ellipse(72, 70, 18, 14)));
    public static readonly Icon Sound = new(
        Body(White, Loudspeaker),
        Body(White, "M64 32Q76 50 64 68L72 74Q90 50 72 26Z"));
    public static readonly Icon Vibration = new(
        Body(Dark, "M36 29H64Q75 29 77 44L82 68Q83 81 73 81Q67 81 63 73L60 67H40L37 73Q33 81 27 81Q17 81 18 68L23 44Q25 29 36 29Z"),
        Mark(White, "M33 41H39V47H45V53H39V59H33V53H27V47H33Z"),
        Mark(Sky, Circle(61, 54, 4.5f)),
        Mark(Red, Circle(69, 45, 4.5f)),
        Body(White, "M13 27Q1 50 13 73L7 78Q-7 50 7 22Z"),
        Body(White, "M87 27Q99 50 87 73L93 78Q107 50 93 22Z"));
    public static readonly Icon Video = new(
        Body(Dark, Box(6, 20, 94, 82, 12)),
        Mark(White, "M16 28H26V36H16ZM16 46H26V54H16ZM16 64H26V72H16ZM74 28H84V36H74ZM74 46H84V54H74ZM74 64H84V72H74Z"),
        Mark(Gold, "M38 34Q38 30 42 32L66 48Q69 51 66 54L42 70Q38 72 38 68Z"));
    public static readonly Icon NoSignal = new(
        Body(White, "M4 40Q50 0 96 40L84 53Q50 24 16 53Z"),
        Body(White, "M24 62Q50 40 76 62L64 74Q50 62 36 74Z"),
        Body(White, Circle(50, 84, 8)),
        Body(Red, "M12 14L22 6L90 84L80 93Z"));
    public static readonly Icon Retry = new(Body(White, "M50 8A42 42 0 1 0 92 50H75A25 25 0 1 1 50 25V40L84 18L50 -4Z").Placed(0.92f, 0, 3));
    /// <summary>A finger that touches the screen; its tip is at the top, left of the centre.</summary>
    public static readonly Icon Finger = new(
        Body(White, "M40 96Q20 82 13 64Q9 55 17 52Q25 50 31 60L34 64V14Q34 5 42 5Q50 5 50 14V42Q52 36 58 37Q65 38 65 46Q68 41 74 43Q80 45 80 52Q83 49 88 52Q92 55 92 62V74Q90 94 72 96Z"),
        Mark(IconPaint.Iron, "M50 46H53V62H50ZM65 50H68V64H65ZM80 56H83V68H80Z"));
    public static readonly Icon Pen = new(
        Body(Gold, "M62 16L84 38L38 84L16 62Z"),
        Body(Paper, "M16 62L38 84L10 92Q6 93 7 89Z"),
        Body(Red, "M70 8Q74 4 78 8L92 22Q96 26 92 30L84 38L62 16Z"),
        Mark(Ink, "M11 78L22 89L10 92Q6 93 7 89Z"));
    public static readonly Icon Person = new(
        Body(Blue, "M10 94Q8 58 50 58Q92 58 90 94Z"),
        Body(Skin, Circle(50, 32, 25)),
        Body(Wood, "M23 34Q20 4 50 4Q80 4 77 34Q66 18 44 22Q30 24 23 34Z"));
    public static readonly Icon Skull = new(
        Body(Paper, "M50 6Q90 6 90 44Q90 62 76 70V84Q76 92 68 92H32Q24 92 24 84V70Q10 62 10 44Q10 6 50 6Z"),
        Mark(Ink, Ellipse(33, 46, 11, 13)),
        Mark(Ink, Ellipse(67, 46, 11, 13)),
        Mark(Ink, "M50 58L57 70H43Z"),
        Mark(Ink, "M38 80H42V92H38ZM48 80H52V92H48ZM58 80H62V92H58Z"));
}
