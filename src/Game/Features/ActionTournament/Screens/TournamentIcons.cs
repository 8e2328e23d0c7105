using Farshot.Game.UI.Kit.Icons;
using static Farshot.Game.UI.Kit.Icons.IconPaint;
using static Farshot.Game.UI.Kit.Icons.IconPart;
using static Farshot.Game.UI.Kit.Icons.IconShapes;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Icons of the points and shards in both tournament types.</summary>
public static class TournamentIcons
{
    /// <summary>Points for damage: a comet.</summary>
    public static readonly Icon DamagePoints = new([.. CurrencyIcons.TournamentPoints.Parts]);

    /// <summary>Points for accuracy: a golden star on a blue target.</summary>
    public static readonly Icon AimPoints = new(
        Body(Navy, Circle(50, 50, 46)),
        Mark(Sky, Circle(50, 50, 37)),
        Mark(Blue, Circle(50, 50, 27)),
        Relief(Gold, Star(50, 53, 34, 0.5f)),
        Mark(Of("#fff8d0", "#ffefa0"), Star(50, 53, 16, 0.5f)));

    /// <summary>Emblem of the accuracy tournament, in its own colours.</summary>
    public static readonly Icon AimEmblem = new(
        Body(Navy, Circle(50, 50, 46)),
        Mark(Paper, Circle(50, 50, 36)),
        Mark(Blue, Circle(50, 50, 25)),
        Mark(Paper, Circle(50, 50, 12)),
        Relief(Gold, "M66 -4L36 46H54L42 92L80 36H60L78 -4Z"));

    public static readonly Icon EmberShard = Shard(Of("#ffb04a", "#ff5a2a"), Of("#ffe08a", "#ff9a3c"), Of("#e03a3a", "#a81c3c"));
    public static readonly Icon SkyShard = Shard(Of("#5cc4ff", "#2a78e8"), Of("#d4f6ff", "#7fd4ff"), Of("#2450b8", "#1a2f86"));

    /// <summary>A crystal shard with three faces.</summary>
    private static Icon Shard(IconPaint face, IconPaint light, IconPaint shade) => new(
        Body(face, "M58 2L84 34L66 92L40 98L18 62L32 20Z"),
        Mark(light, "M58 2L32 20L18 62L46 50Z"),
        Mark(shade, "M46 50L66 92L40 98L18 62Z"),
        Mark(White, "M52 10L38 21L33 36L48 24Z"));
}
