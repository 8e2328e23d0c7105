using System.Numerics;

namespace Farshot.Pictures;

/// <summary>A still picture of a fighter on a transparent background, rendered at one moment of an animation.</summary>
/// <param name="Body">A body of the wardrobe.</param>
/// <param name="Moment">Progress of the animation, from 0 to 1.</param>
/// <param name="Turn">In degrees; 0 faces the camera.</param>
/// <param name="Low">Lower edge of the picture, in metres.</param>
/// <param name="High">Upper edge of the picture.</param>
internal sealed record Pose(string Name, string Body, string[] Wears, string Movement, float Moment, string Face, float Turn, float Low, float High)
{
    public int Pixels { get; init; } = 512;

    private static readonly string[] Trainer = ["RelaxCargoGlassesUncommon", "RegularUniformUncommon"]; // as in the lessons

    public static readonly Pose[] All =
    [
        new("archer", "robin", ["RegularUniformUncommon", "TraditionalEnglishBowUncommon"], "bow_hold", 0.1f, "aiming", 58, -0.1f, 2) { Pixels = 1024 },
        new("rival", "mara", ["SportsUniformRare", "TraditionalEnglishBowUncommon"], "bow_hold", 0.1f, "aiming", 66, -0.1f, 2),
        new("greets", "rosa", Trainer, "hand_raise", 0.5f, "joy", 14, 0.72f, 1.95f),
        new("regrets", "rosa", Trainer, "stunned", 0.3f, "dismay", 14, 0.72f, 1.95f),
        new("cheers", "rosa", Trainer, "victory", 0.4f, "laughter", 14, 0.72f, 1.95f),
        new("explains", "rosa", Trainer, "idle", 0.1f, "smile", 20, 0.72f, 1.95f),
    ];

    public Vector3 Middle => new(0, (Low + High) / 2, 0);
}
