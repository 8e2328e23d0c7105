using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Aiming;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Calculates the opponent's pitch for a hit or a plausible miss. Pitches are rotator angles in degrees, negative is up; elevations
/// have the opposite sign.
/// </summary>
public sealed class EnemyAiming(BakedTrajectory trajectory, RandomSource random)
{
    private const float Tolerance = 0.005f;
    private const int MostRounds = 10;
    private const float MaxShootingAngle = 45;
    private const float MinShootingAngle = -35;
    private const float MinUsableShootingAngle = -25;
    private const float MaxOvershoot = 10; // degrees
    private const float MaxUndershoot = -10;

    // Target heights above the feet, and the distance in front of them at which a shot is too short.
    private const float TopOffset = 1.5f; // the middle of the forehead
    private const float BottomOffset = 0.6f; // the thighs
    private const float OverheadOffset = 2;
    private const float LegsOffset = 0.3f;

    private Transform rotator = null!;

    /// <summary>Launch speed of the present weapon, in metres a second.</summary>
    public float Speed { get; set; } = ShootingConstants.ShootingSpeed;

    public void Init(Transform rotator) => this.rotator = rotator;

    /// <summary>Pitch for a hit at a random height of the body.</summary>
    public float FindHitAngleFromTrajectory(Transform shootPoint, Vector3 target, float fallbackAngle)
    {
        var top = FindAngle(shootPoint, target + Vector3.UnitY * TopOffset);
        var bottom = FindAngle(shootPoint, target + Vector3.UnitY * BottomOffset);
        if (top is { } high && bottom is { } low) return random.Range(high, low);
        Log.Error("Can not find hit trajectory. Top hit is null.");
        return fallbackAngle;
    }

    /// <summary>Pitch for a shot over the head or short of the feet.</summary>
    public float FindMissAngleFromTrajectory(Transform shootPoint, Vector3 target)
    {
        if (random.Range(0, 2) == 0 && FindAngle(shootPoint, target + Vector3.UnitY * OverheadOffset) is { } over)
            return RandomizeOvershootAngle(over);
        var back = (shootPoint.WorldPosition - target) with { Y = 0 };
        var before = back.Length() > 1e-5f ? Vector3.Normalize(back) * LegsOffset : Vector3.Zero;
        if (FindAngle(shootPoint, target + before) is { } under)
            return RandomizeUndershootAngle(under);
        Log.Error("Can not find trajectory. All results are null.");
        return FallbackMissAngle();
    }

    /// <summary>Random pitch above the one that just passes over the target.</summary>
    public float RandomizeOvershootAngle(float pitch) => -random.Range(-pitch, Math.Clamp(MaxOvershoot - pitch, MinShootingAngle, MaxShootingAngle));

    /// <summary>Random pitch below the one that just falls short.</summary>
    public float RandomizeUndershootAngle(float pitch) => -random.Range(Math.Clamp(MaxUndershoot - pitch, MinShootingAngle, MaxShootingAngle), -pitch);

    /// <summary>Iterative, since the shoot point moves with the rotator. Leaves the rotator turned. Null without a table of angles.</summary>
    public float? FindAngle(Transform shootPoint, Vector3 target)
    {
        if (GetExpectedAngle(rotator.WorldPosition, target) is not { } elevation) return null;
        SetLocalRotation(-elevation);
        for (var round = 0; round < MostRounds; round++)
        {
            elevation = GetExpectedAngle(shootPoint.WorldPosition, target)!.Value;
            if (MathF.Abs(GetLocalRotation() + elevation) < Tolerance) break;
            SetLocalRotation(-elevation);
        }
        return -elevation;
    }

    /// <summary>Random pitch far too low or far too high.</summary>
    private float FallbackMissAngle() =>
        random.Range(0, 2) == 0 ? -random.Range(MinShootingAngle, MinUsableShootingAngle) : -random.Range(40, MaxShootingAngle);

    private float? GetExpectedAngle(Vector3 from, Vector3 to) =>
        trajectory.GetAngle(new Vector2(to.X - from.X, to.Z - from.Z).Length(), to.Y - from.Y, Speed);

    private void SetLocalRotation(float pitch)
    {
        var angles = Turn.AnglesOf(rotator.Rotation);
        rotator.Rotation = Turn.ByAngles(pitch, angles.Y, angles.Z);
    }

    private float GetLocalRotation() => Turn.AnglesOf(rotator.Rotation).X;
}
