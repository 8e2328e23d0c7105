using System.Numerics;

namespace Farshot.Game.Features.Headshot;

/// <summary>
/// The way up: a ramp that winds round a tower, one storey for each rank. Places are measured from the middle of the tower's
/// foot, y up. Whoever comes to the right end of a storey goes round behind the tower and appears on the left of the next.
/// </summary>
public static class RankTower
{
    public const int Ranks = 10;

    /// <summary>From the foot to the platform on top.</summary>
    public const float Height = 874;

    /// <summary>Half the tower's width below.</summary>
    public const float Foot = 450;

    /// <summary>One looks down on the ramp a little: how high its circles look beside their width.</summary>
    public const float Tilt = 0.17f;

    /// <summary>The wall goes on above the last storey, so that there is room below the platform.</summary>
    public const float Roof = Height + 64 * Taper;

    private const float Taper = 0.56f; // how wide the top is, as a part of the foot; storeys get lower in the same way
    private const float FirstStep = -0.7f; // left of it stands the rank's number
    private const float LastStep = 0.9f;

    /// <summary>How much lower each storey is than the one below.</summary>
    private static readonly float Shrink = MathF.Pow(Taper, 1f / Ranks);

    /// <summary>The height at which so many ranks are climbed.</summary>
    public static float HeightOf(float ranks) => Height * (1 - MathF.Pow(Shrink, ranks)) / (1 - MathF.Pow(Shrink, Ranks));

    public static float RadiusAt(float height) => Foot * (1 + (Taper - 1) * height / Height);

    /// <summary>How large things look at a height, beside those at the foot.</summary>
    public static float ScaleAt(float height) => RadiusAt(height) / Foot;

    /// <summary>Where somebody stands who has come so far in his rank, from 0 to 1, and how large he looks there.</summary>
    public static (Vector2 At, float Scale) PlaceOf(int rank, float progress) => On(rank, MathF.Asin(FirstStep + (LastStep - FirstStep) * progress), 1.04f);

    /// <summary>Where the number of a rank hangs.</summary>
    public static (Vector2 At, float Scale) PlateOf(int rank) => On(rank, -1.16f, 1.06f);

    /// <param name="angle">0 is the middle of the front, a quarter turn its right edge.</param>
    /// <param name="reach">1 is the wall; the ramp lies outside it.</param>
    public static (Vector2 At, float Scale) On(int rank, float angle, float reach)
    {
        var height = HeightOf(rank + (angle / MathF.PI + 0.5f) * 0.5f);
        var radius = RadiusAt(height) * reach;
        return (new(radius * MathF.Sin(angle), height - radius * Tilt * MathF.Cos(angle)), ScaleAt(height));
    }
}
