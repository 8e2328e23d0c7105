using System.Numerics;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>
/// Geometry of the tower: a spiral ramp with one storey for each rank. Positions are relative to the middle of the tower's foot, y up. At
/// the right end of a storey the ramp passes behind the tower and continues on the left of the next one.
/// </summary>
/// <param name="Ranks">Number of storeys.</param>
public sealed record RankTower(int Ranks)
{
    /// <summary>From the foot to the platform on top.</summary>
    public const float Height = 874;

    /// <summary>Half the tower's width at the foot.</summary>
    public const float Foot = 450;

    /// <summary>Perspective from above: the ratio of height to width of the ramp's circles.</summary>
    public const float Tilt = 0.17f;

    /// <summary>Top of the wall, above the last storey to leave room below the platform.</summary>
    public const float Roof = Height + 64 * Taper;

    private const float Taper = 0.56f; // width of the top as a part of the foot; storeys shrink by the same ratio
    private const float FirstStep = -0.7f; // the rank's number is on its left
    private const float LastStep = 0.9f;

    /// <summary>Ratio of each storey's height to that of the one below.</summary>
    private float Shrink => MathF.Pow(Taper, 1f / Ranks);

    /// <summary>Height after a number of ranks.</summary>
    public float HeightOf(float ranks) => Height * (1 - MathF.Pow(Shrink, ranks)) / (1 - MathF.Pow(Shrink, Ranks));

    public static float RadiusAt(float height) => Foot * (1 + (Taper - 1) * height / Height);

    /// <summary>Scale of objects at a height, relative to the foot.</summary>
    public static float ScaleAt(float height) => RadiusAt(height) / Foot;

    /// <summary>Position and scale of a climber with a progress from 0 to 1 within the rank.</summary>
    public (Vector2 At, float Scale) PlaceOf(int rank, float progress) => On(rank, MathF.Asin(FirstStep + (LastStep - FirstStep) * progress), 1.04f);

    /// <summary>Position and scale of a rank's number.</summary>
    public (Vector2 At, float Scale) PlateOf(int rank) => On(rank, -1.16f, 1.06f);

    /// <param name="angle">In radians: 0 is the middle of the front, a quarter turn its right edge.</param>
    /// <param name="reach">Radius relative to the wall; the ramp is beyond 1.</param>
    public (Vector2 At, float Scale) On(int rank, float angle, float reach)
    {
        var height = HeightOf(rank + (angle / MathF.PI + 0.5f) * 0.5f);
        var radius = RadiusAt(height) * reach;
        return (new(radius * MathF.Sin(angle), height - radius * Tilt * MathF.Cos(angle)), ScaleAt(height));
    }
}
