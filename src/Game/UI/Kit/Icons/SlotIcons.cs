using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Icons of the equipment slots except weapons.</summary>
public static class SlotIcons
{
    public static readonly Icon Uniform = new(
        Body(Green, "M34 8L12 18Q6 21 4 28L0 50L18 55L22 42V90Q22 95 28 95H72Q78 95 78 90V42L82 55L100 50L96 28Q94 21 88 18L66 8Q50 20 34 8Z"),
        Mark(Of("#5cc23a", "#2f8f1c"), "M50 15Q58 15 66 8L88 18L78 42V95H50Z"),
        Mark(Wood, Box(22, 68, 78, 78)),
        Relief(Gold, Box(42, 65, 58, 81, 3)),
        Mark(Red, "M34 8Q50 20 66 8L70 16Q50 34 30 16Z"));
    public static readonly Icon Glasses = new(
        Body(Dark, "M4 30H96Q98 30 97 36L93 56Q89 74 72 74Q56 74 53 54Q50 48 47 54Q44 74 28 74Q11 74 7 56L3 36Q2 30 4 30Z"),
        Mark(Of("#8fe4ff", "#2f8fe8"), "M13 39H42Q42 65 28 65Q16 65 14 50Z"),
        Mark(Of("#8fe4ff", "#2f8fe8"), "M58 39H87L86 50Q84 65 72 65Q58 65 58 39Z"),
        Mark(White, "M19 42H28L20 54ZM64 42H73L65 54Z"));
}
