using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>
/// The badges of the leagues, from the lowest. Every third league has a grander shape; in between, the stars count up.
/// </summary>
public static class LeagueIcons
{
    private static readonly (IconPaint Face, IconPaint Edge)[] Metals =
    [
        (Of("#d99a62", "#a05c2c"), Of("#8a4c22", "#5f3015")), // wood
        (Of("#b8c0cc", "#7f8a9c"), Of("#6c7688", "#4a5264")), // stone
        (Of("#f0a06a", "#c4602c"), Of("#a34a1e", "#743010")), // copper
        (Of("#a8b8cc", "#6a7f9c"), Of("#56687f", "#3c4a60")), // iron
        (Of("#f4f8fd", "#b4c4d8"), Of("#8fa2bc", "#64778f")), // silver
        (Of("#ffe98a", "#ffb426"), Of("#e0840c", "#a85c04")), // gold
        (Of("#7ff0b4", "#1fae6c"), Of("#148a54", "#0c5e38")), // emerald
        (Of("#7cc4ff", "#2468e0"), Of("#1c4cae", "#122f74")), // sapphire
        (Of("#ff9a9a", "#dc2848"), Of("#a81834", "#700c20")), // ruby
        (Of("#d4a4ff", "#7a34dc"), Of("#5a1fae", "#3a1078")), // amethyst
        (Of("#d8fbff", "#5cd4f4"), Of("#2aa0d0", "#14709c")), // diamond
        (Of("#fff2a8", "#ff8a3c"), Of("#c42c6c", "#6c1478")), // the sun itself
    ];

    public static readonly IReadOnlyList<Icon> All = [.. Enumerable.Range(0, Metals.Length).Select(Badge)];

    private static Icon Badge(int league)
    {
        var (face, edge) = Metals[league];
        var (rank, stars) = (league / 3, league % 3 + 1);
        List<IconPart> parts = [];
        if (rank >= 2)
        {
            var wing = Body(rank == 2 ? Steel : Gold, "M36 34Q18 20 -8 16Q-8 30 2 38Q-4 40 -4 44Q0 56 14 58Q8 62 12 68Q24 78 40 72Z");
            parts.AddRange([wing, wing.Mirrored()]);
        }
        if (rank >= 1) parts.Add(Body(edge, "M24 66L6 96L22 94L32 104L44 76ZM76 66L94 96L78 94L68 104L56 76Z"));
        if (rank == 3) parts.Add(Body(Gold, "M28 14L24 -12L39 -2L50 -18L61 -2L76 -12L72 14Z"));
        var (outer, inner) = rank == 0
            ? (Circle(50, 50, 42), Circle(50, 50, 31))
            : ("M50 4L88 14V48C88 70 72 84 50 94C28 84 12 70 12 48V14Z", "M50 16L77 23V48C77 64 66 74 50 82C34 74 23 64 23 48V23Z");
        parts.Add(Body(edge, outer));
        parts.Add(Mark(face, inner));
        parts.Add(Mark(White, "M31 30Q38 22 50 21V26Q40 28 34 36Z"));
        float[] places = stars switch { 1 => [50], 2 => [39, 61], _ => [32, 50, 68] };
        foreach (var x in places) parts.Add(Relief(Gold, Star(x, x == 50 && stars == 3 ? 46 : 52, stars == 1 ? 19 : stars == 2 ? 13 : 11)));
        return new(parts);
    }
}
