using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the chests, which differ in shape as well as in colour.</summary>
public static class ChestIcons
{
    private static readonly IconPaint Lid = Of("#e5934e", "#b9642f");
    private static readonly IconPaint Planks = Of("#c9743a", "#9a4d24");

    public static readonly Icon Silver = Chest(Of("#a9bcd6", "#7288a8"), Of("#8298b8", "#56698a"), Of("#f4f8fd", "#c3d0e0"), Iron);
    public static readonly Icon GoldChest = new([
        .. Chest(Of("#ffe06a", "#ffb01e"), Of("#ffc23a", "#ee8a0c"), Red, Of("#e2404a", "#b02636")).Parts,
        Relief(Of("#fff6c8", "#ffdf5a"), Star(50, 22, 12))]);

    /// <summary>With wings and a crown.</summary>
    public static readonly Icon Super = new([
        Body(Steel, "M14 44Q-8 34 -10 8Q4 10 12 20Q8 8 14 2Q28 12 28 34Z"),
        Body(Steel, "M14 44Q-8 34 -10 8Q4 10 12 20Q8 8 14 2Q28 12 28 34Z").Mirrored(),
        .. Chest(Of("#c58cff", "#8a3be6"), Of("#9a55ea", "#6428b4"), Gold, Amber).Parts,
        Body(Gold, "M30 14L26 -8L40 2L50 -14L60 2L74 -8L70 14Z"),
        Mark(Red, Circle(50, 3, 5))]);

    /// <summary>Earned by wins: round, with a laurel wreath.</summary>
    public static readonly Icon Win = new(
        Body(Green, "M6 50Q6 8 50 8Q94 8 94 50Z"),
        Body(Of("#5fc838", "#2f8f1c"), "M6 46H94V66Q94 94 66 94H34Q6 94 6 66Z"),
        Mark(Gold, Box(6, 42, 94, 53)),
        Relief(Gold, Circle(50, 50, 17)),
        Mark(White, "M42 50L47 55L59 43L64 48L47 65L37 55Z"),
        Mark(Of("#d8f7b0", "#a6e66c"), "M18 34Q24 18 42 15L43 21Q30 24 24 36Z"));

    /// <summary>Earned at the next level.</summary>
    public static readonly Icon Level = new([
        .. Chest(Of("#74c6ff", "#2f86e8"), Of("#4da2f0", "#1f62b8"), Steel, Iron).Parts,
        Relief(Gold, "M50 6L66 20H57V32H43V20H34Z")]);

    /// <summary>The three chests of the survival arena: wood with nails, iron with rivets, gold.</summary>
    public static readonly Icon Survival1 = new(
        Body(DarkWood, Box(6, 8, 94, 92, 5)),
        Mark(Planks, "M14 14H31V86H14ZM34 14H49V86H34ZM52 14H66V86H52ZM69 14H86V86H69Z"),
        Relief(Lid, "M14 22L24 14L86 78L76 86Z"),
        Relief(Lid, Box(8, 10, 92, 25, 3)),
        Relief(Lid, Box(8, 75, 92, 90, 3)),
        Mark(Steel, "M14 15H20V21H14ZM80 15H86V21H80ZM14 80H20V86H14ZM80 80H86V86H80Z"));
    public static readonly Icon Survival2 = new(
        Body(Dark, "M36 22V14Q36 6 44 6H56Q64 6 64 14V22H56V14H44V22Z"),
        Body(Of("#7f9a6c", "#4f6a44"), Box(5, 20, 95, 92, 10)),
        Mark(Of("#a3bb8c", "#7f9a6c"), Box(5, 20, 95, 44, 9)),
        Mark(Dark, Box(5, 42, 95, 50)),
        Relief(Steel, Box(22, 36, 36, 60, 4)),
        Relief(Steel, Box(64, 36, 78, 60, 4)),
        Mark(Of("#dfe8d0", "#c4d2b0"), Star(50, 71, 12)));
    public static readonly Icon Survival3 = new([
        Body(Dark, "M8 38L22 16H78L92 38V84Q92 92 84 92H16Q8 92 8 84Z"),
        Mark(Gold, "M8 38H92V50H8Z"),
        Mark(Ink, "M14 38H24L14 50H8V45ZM36 38H46L34 50H24ZM58 38H68L56 50H46ZM80 38H90L78 50H68Z"),
        Mark(Violet, "M26 22H74L82 34H18Z"),
        Relief(Gold, Polygon(50, 66, 21, 6)),
        .. Small(SignIcons.Skull, 0.26f, 0, 16)]);

    private static Icon Chest(IconPaint lid, IconPaint box, IconPaint trim, IconPaint trimShade) => new(
        Body(box, "M8 44H92V85Q92 93 84 93H16Q8 93 8 85Z"),
        Body(lid, "M8 47V36Q8 12 32 12H68Q92 12 92 36V47Z"),
        Mark(trim, "M19 16Q25 12 32 12V93H19ZM68 12Q75 12 81 16V93H68Z"),
        Mark(trimShade, "M29 12H32V93H29ZM78 14L81 16V93H78Z"),
        Mark(trim, Box(8, 42, 92, 53)),
        Mark(trimShade, Box(8, 50, 92, 53)),
        Relief(trim, "M39 36H61V57Q61 66 50 68Q39 66 39 57Z"),
        Mark(Brown, Circle(50, 48, 5)),
        Mark(Brown, "M48 48H52L54 60H46Z"));
}
