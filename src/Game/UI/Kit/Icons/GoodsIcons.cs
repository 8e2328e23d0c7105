using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>
/// Icons of coin and gem packs. The smallest packs use the icons of a coin, a gem or a heap of them, which other screens use as
/// well.
/// </summary>
public static class GoodsIcons
{
    private static readonly IconPaint Cloth = Of("#f0c88e", "#bd8247");

    public static readonly Icon MoneySack = new([
        Body(Cloth, "M32 30L22 7Q34 13 41 5Q50 13 59 5Q66 13 78 7L68 30Z"),
        Body(Cloth, "M33 33Q7 50 7 74Q7 96 33 96H67Q93 96 93 74Q93 50 67 33Z"),
        Mark(Of("#d49a5c", "#a56b36"), "M62 33H67Q93 50 93 74Q93 96 67 96H58Q82 88 82 68Q82 48 62 33Z"),
        Relief(Red, Box(27, 25, 73, 36, 5)),
        .. Small(CurrencyIcons.Money, 0.46f, -2, 17),
        .. Small(CurrencyIcons.Money, 0.25f, -38, 37),
        .. Small(CurrencyIcons.Money, 0.25f, 37, 37)]);
    public static readonly Icon MoneyChest = OpenChest(Of("#e0884a", "#9a5228"), Of("#c06a34", "#84411e"), Steel,
        [.. Small(CurrencyIcons.Money, 0.3f, -26, -8), .. Small(CurrencyIcons.Money, 0.3f, 26, -8), .. Small(CurrencyIcons.Money, 0.34f, 0, -16),
            .. Small(CurrencyIcons.Money, 0.3f, -14, 2), .. Small(CurrencyIcons.Money, 0.3f, 14, 2)]);
    public static readonly Icon MoneyVault = new([ // a safe with a heap of coins on top
        .. Small(CurrencyIcons.Money, 0.36f, -26, -28), .. Small(CurrencyIcons.Money, 0.36f, 26, -28), .. Small(CurrencyIcons.Money, 0.44f, 0, -30),
        Body(Of("#7f9cf0", "#4059b0"), Box(4, 32, 96, 96, 10)),
        Mark(Gold, Box(12, 39, 88, 90, 7)),
        Mark(Of("#5c78d4", "#34498f"), Box(17, 44, 83, 85, 4)),
        Relief(Gold, Circle(50, 62, 15)),
        Mark(Dark, Circle(50, 62, 9)),
        Mark(Gold, "M48 49H52V75H48ZM37 60H63V64H37Z")]);
    public static readonly Icon GemChest = OpenChest(Of("#c58cff", "#8a3be6"), Of("#9a55ea", "#6428b4"), Gold,
        [.. Small(CurrencyIcons.Gems, 0.32f, -25, -8), .. Small(CurrencyIcons.Gems, 0.32f, 25, -8), .. Small(CurrencyIcons.Gems, 0.4f, 0, -16),
            .. Small(CurrencyIcons.Gems, 0.3f, -13, 3), .. Small(CurrencyIcons.Gems, 0.3f, 13, 3)]);

    private static Icon OpenChest(IconPaint lid, IconPaint box, IconPaint trim, IEnumerable<IconPart> treasure) => new([
        Body(lid, "M6 44V32Q6 5 32 5H68Q94 5 94 32V44Z"),
        Mark(trim, "M17 9Q24 5 31 5V44H17ZM69 5Q76 5 83 9V44H69Z"),
        Mark(Of("#3a2450", "#55336e"), "M15 56V34Q15 15 34 15H66Q85 15 85 34V56Z"),
        .. treasure,
        Relief(box, "M4 52H96V86Q96 95 87 95H13Q4 95 4 86Z"),
        Mark(trim, "M17 52H31V95H17ZM69 52H83V95H69ZM4 52H96V61H4Z"),
        Relief(trim, "M40 55H60V72Q60 80 50 82Q40 80 40 72Z"),
        Mark(Brown, Circle(50, 65, 4.5f)),
        Mark(Brown, "M48 65H52L53 75H47Z")]);
}
