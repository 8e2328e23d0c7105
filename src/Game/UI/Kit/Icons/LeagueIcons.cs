using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>
/// Crests of the leagues, in ascending order. Each of the four metals has a shield of its own shape and colour, with three
/// grades: one, two and three arrowheads, the second with arrows behind the shield, the third with wings and a crown.
/// </summary>
public static class LeagueIcons
{
    private const int Grades = 3;

    private static readonly Metal[] Metals =
    [
        new( // a round shield of bronze
            Of("#ffb885", "#b4531c"), Of("#b9542f", "#7c2c1a"), Of("#93391f", "#5c1d12"), Of("#fff0dc", "#ffc490"),
            Circle(50, 50, 46), Circle(50, 50, 34)),
        new( // a knight's shield of silver
            Of("#ffffff", "#9fb2cc"), Of("#5a9af0", "#2c62bc"), Of("#3c78d4", "#1f4a98"), Of("#ffffff", "#dbe7f6"),
            "M50 2L91 12V48C91 72 74 89 50 99C26 89 9 72 9 48V12Z", "M50 15L80 23V48C80 66 67 78 50 86C33 78 20 66 20 48V23Z"),
        new( // a shield of gold with horns
            Of("#fff08a", "#f5960a"), Of("#ff5c68", "#c4203a"), Of("#dc3248", "#96142c"), Of("#fffbd0", "#ffdc50"),
            "M50 8Q68 14 94 0Q86 18 90 44C92 72 74 89 50 100C26 89 8 72 10 44Q14 18 6 0Q32 14 50 8Z",
                "M50 20Q64 25 78 20Q77 32 79 46C80 65 67 78 50 87C33 78 20 65 21 46Q23 32 22 20Q36 25 50 20Z"),
        new( // a cut stone, set in platinum
            Of("#f0ffff", "#62c4ea"), Of("#b878ff", "#6a2ad0"), Of("#8c44f0", "#4c16a8"), Of("#ffffff", "#c8f4ff"),
            "M28 2H72L99 32Q100 36 98 39L55 98Q50 103 45 98L2 39Q0 36 1 32Z", "M34 14H66L86 35L50 86L14 35Z"),
    ];

    public static readonly IReadOnlyList<Icon> All =
        [.. Enumerable.Range(0, Metals.Length * Grades).Select(static league => Crest(Metals[league / Grades], league % Grades + 1))];

    private static Icon Crest(Metal metal, int grade)
    {
        List<IconPart> parts = [];
        if (grade == 2) parts.AddRange([.. Arrow(metal, -45), .. Arrow(metal, 45)]);
        if (grade == 3)
        {
            var wing = Body(metal.Rim, "M30 34Q8 26 -13 0Q-20 18 -8 30Q-17 30 -17 35Q-12 48 2 50Q-7 53 -5 57Q8 72 30 66Z");
            parts.AddRange([wing, wing.Mirrored(), Body(Gold, "M27 18L22 -12L38 -1L50 -20L62 -1L78 -12L73 18Z"), Mark(Red, Circle(50, -3, 5))]);
        }
        parts.Add(Body(metal.Rim, metal.Outer));
        if (grade > 1) parts.Add(Relief(metal.Rim, metal.Outer)); // separates it from the shapes behind it
        parts.Add(Mark(metal.Field, metal.Inner));
        parts.Add(Mark(metal.Shade, "M50 0H100V100H50Z").Cut(metal.Inner));
        parts.AddRange(Heads(grade).Select(head => Mark(metal.Heads, head).Cut(metal.Inner)));
        return new(parts);
    }

    /// <summary>Arrowheads above each other, pointing up.</summary>
    private static IEnumerable<string> Heads(int count)
    {
        var (thick, step) = count switch { 1 => (19f, 0f), 2 => (14f, 21f), _ => (10.5f, 16f) };
        var top = 47 - (thick + (count - 1) * step + 14) / 2;
        for (var i = 0; i < count; i++)
        {
            var y = top + i * step;
            yield return $"M50 {y}L71 {y + 16}V{y + 16 + thick}L50 {y + thick}L29 {y + 16 + thick}V{y + 16}Z";
        }
    }

    private static IconPart[] Arrow(Metal metal, float degrees) =>
    [
        Body(Wood, Box(45, -14, 55, 114)).Turned(degrees),
        Body(metal.Rim, "M50 -36L67 -2L50 -10L33 -2Z").Turned(degrees),
        Body(metal.Field, "M38 96L50 104L62 96V122L50 130L38 122Z").Turned(degrees),
    ];

    /// <param name="Rim">The material of the shield.</param>
    /// <param name="Field">The enamel on the lit side; the other side uses Shade.</param>
    /// <param name="Heads">The arrowheads on the shield.</param>
    private sealed record Metal(IconPaint Rim, IconPaint Field, IconPaint Shade, IconPaint Heads, string Outer, string Inner);
}
