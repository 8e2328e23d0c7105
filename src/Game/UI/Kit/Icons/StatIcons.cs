using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the items' characteristics.</summary>
public static class StatIcons
{
    public static readonly Icon CombatPower =
        new(Body(Gold, "M58 2Q63 -2 66 4Q68 7 66 11L55 38H82Q92 38 87 47L43 97Q37 103 33 97Q31 94 32 90L42 58H18Q8 58 13 49Z"));
    public static readonly Icon Damage = new( // a blade
        Body(Steel, "M84 4H94Q98 4 98 8V18L50 66L36 52Z"),
        Mark(White, "M90 8L42 58L36 52L84 4Z"),
        Body(Gold, "M22 46Q26 42 30 46L56 72Q60 76 56 80Q52 84 48 80L22 54Q18 50 22 46Z"),
        Body(Wood, "M28 64L38 74L20 92Q14 96 8 92Q6 86 10 82Z"));
    public static readonly Icon Health = new([.. SignIcons.Heart.Parts, Mark(White, "M44 40H56V50H66V62H56V72H44V62H34V50H44Z")]);
    public static readonly Icon Accuracy = new(
        Body(Paper, Circle(50, 50, 36)),
        Mark(Red, Circle(50, 50, 27)),
        Mark(Paper, Circle(50, 50, 18)),
        Mark(Red, Circle(50, 50, 8)),
        Body(Dark, Box(45, 2, 55, 26, 3)),
        Body(Dark, Box(45, 74, 55, 98, 3)),
        Body(Dark, Box(2, 45, 26, 55, 3)),
        Body(Dark, Box(74, 45, 98, 55, 3)));
    public static readonly Icon SkillChance = new( // a die with a star
        Body(Violet, "M44 6Q50 2 56 6L90 24Q94 27 94 31V69Q94 73 90 76L56 94Q50 98 44 94L10 76Q6 73 6 69V31Q6 27 10 24Z"),
        Mark(Of("#d7b4ff", "#b784fa"), "M44 6Q50 2 56 6L90 24L50 46L10 24Z"),
        Mark(Of("#8b4ee0", "#6a30ba"), "M50 46L92 25Q94 28 94 31V69Q94 73 90 76L56 94L50 97Z"),
        Mark(Gold, Star(50, 25, 12)),
        Mark(Gold, Star(28, 62, 15)),
        Mark(White, Circle(62, 66, 5)),
        Mark(White, Circle(81, 52, 5)));
}
