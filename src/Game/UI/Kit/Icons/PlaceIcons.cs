using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the main menu's tabs and their features.</summary>
public static class PlaceIcons
{
    public static readonly Icon Duel = new(
        Body(Red, Circle(48, 52, 43)),
        Mark(Paper, Circle(48, 52, 32)),
        Mark(Blue, Circle(48, 52, 21)),
        Mark(Gold, Circle(48, 52, 10)),
        Body(DarkWood, "M44 51L80 15L86 21L50 57Q45 56 44 51Z"),
        Body(Green, "M74 12L88 -1L90 9L100 11L87 25H77Z"));
    public static readonly Icon Shop = new(
        Body(Of("#ffedcc", "#f2cc90"), "M12 42H88V87Q88 94 81 94H19Q12 94 12 87Z"),
        Mark(Violet, "M24 94V66Q24 61 29 61H44Q49 61 49 66V94Z"),
        Mark(Sky, Box(58, 62, 79, 79, 3)),
        Body(Red, "M16 8H84L98 38Q98 53 86 53Q76 53 74 45Q71 53 62 53Q53 53 50 45Q47 53 38 53Q29 53 26 45Q24 53 14 53Q2 53 2 38Z"),
        Mark(Paper, "M34 8H50V42Q48 53 38 53Q28 52 26 43ZM66 8H84L98 38Q98 53 86 53Q76 53 74 43Z"));
    public static readonly Icon Settings = new(Body(Steel, Gear(50, 50, 47)), Mark(Dark, Circle(50, 50, 15)));
    public static readonly Icon Tasks = new(
        Body(Wood, Box(12, 8, 88, 95, 9)),
        Mark(Paper, Box(21, 18, 79, 86, 3)),
        Body(Gold, Box(36, 3, 64, 19, 4)),
        Mark(Green, "M27 37L32 32L37 37L46 27L51 32L37 47ZM27 64L32 59L37 64L46 54L51 59L37 74Z"),
        Mark(Sand, "M56 35H73V43H56ZM56 62H73V70H56Z"));
    public static readonly Icon Gift = new(
        Body(Violet, "M11 44H89V87Q89 95 81 95H19Q11 95 11 87Z"),
        Body(Of("#c590ff", "#8f50e2"), Box(4, 28, 96, 48, 5)),
        Mark(Gold, Box(41, 28, 59, 95)),
        Body(Gold, "M50 28C40 1 13 4 19 19C23 29 40 29 50 28C60 29 77 29 81 19C87 4 60 1 50 28Z"),
        Mark(Amber, Circle(50, 27, 7)));
    public static readonly Icon Crown = new(
        Body(Gold, "M6 27Q8 19 15 24L32 42L45 12Q50 4 55 12L68 42L85 24Q92 19 94 27L87 82Q86 89 78 89H22Q14 89 13 82Z"),
        Mark(Amber, "M14 73H86L85 82Q84 89 78 89H22Q16 89 15 82Z"),
        Mark(Red, Circle(50, 58, 8)),
        Mark(Sky, Circle(28, 62, 5)),
        Mark(Sky, Circle(72, 62, 5)));
    public static readonly Icon Shield = new(
        Body(Blue, "M50 4L91 16V46C91 70 73 88 50 97C27 88 9 70 9 46V16Z"),
        Mark(Of("#9fe0ff", "#5cbcf8"), "M50 17L21 25V46C21 64 33 77 50 85Z"),
        Mark(Of("#2f86e0", "#1a62b8"), "M50 17L79 25V46C79 64 67 77 50 85Z"));
    public static readonly Icon Trophy = new(
        Body(Amber, "M22 18H10Q3 18 5 28Q9 52 34 56L32 45Q18 42 16 29H24ZM78 18H90Q97 18 95 28Q91 52 66 56L68 45Q82 42 84 29H76Z"),
        Body(Amber, Box(42, 58, 58, 80)),
        Body(Violet, Box(23, 76, 77, 95, 6)),
        Body(Gold, "M24 6H76Q81 6 81 11V30C81 55 67 68 50 68C33 68 19 55 19 30V11Q19 6 24 6Z"),
        Mark(Of("#fff8d4", "#ffeb96"), "M29 13H38V34Q39 47 47 57Q31 52 29 30Z"),
        Mark(Amber, Star(55, 33, 14)));
    public static readonly Icon Armory = new([.. WeaponIcons.Bow.Parts]);
    public static readonly Icon Globe = new(
        Body(Blue, Circle(50, 50, 43)),
        Mark(Green, "M22 24Q38 14 50 22Q54 34 42 38Q44 50 32 52Q16 46 14 38Q16 30 22 24ZM58 44Q74 38 84 48Q86 62 74 78Q62 84 60 70Q50 58 58 44ZM66 14Q78 18 84 28Q74 34 66 26Z"));
    public static readonly Icon Ring = new( // a tournament's ring, seen from the stands
        Body(Navy, "M6 66L22 40H78L94 66V82Q94 88 88 88H12Q6 88 6 82Z"),
        Mark(Paper, "M14 66L26 47H74L86 66Z"),
        Body(Red, Box(8, 16, 16, 72, 3)),
        Body(Red, Box(84, 16, 92, 72, 3)),
        Mark(Gold, "M16 24H84V30H16ZM16 40H84V46H16Z"));
}
