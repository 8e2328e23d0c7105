using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Aiming;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Finds the pitch with which the opponent hits, or misses so that it looks like a try. Pitches are those of his rotator in
/// degrees, negative upwards; elevations are their opposite.
/// </summary>
public sealed class EnemyAiming(BakedTrajectory trajectory, RandomSource random)
{
    private const float Tolerance = 0.005f;
    private const int MostRounds = 10;
    private const float MaxShootingAngle = 45;
    private const float MinShootingAngle = -35;
    private const float MinUsableShootingAngle = -25;
    private const float MaxOvershoot = 5; // a near miss is worth watching
    private const float MaxUndershoot = -5;
    private const float HeadShare = 0.12f; // with those that strike it by chance, one hit in six; they count twice

    // Heights above the feet of the target, and the place before them at which a shot is too short.
    private const float TopOffset = 1.5f; // the middle of the forehead
    private const float NeckOffset = 0.85f; // above it the arms are, and the head as he bends
    private const float BottomOffset = 0.6f; // further down an arrow may pass between the legs
    private const float OverheadOffset = 2;
    private const float LegsOffset = 0.45f; // toes reach that far

    private Transform rotator = null!;

    /// <summary>Metres a second with which the present weapon shoots.</summary>
    public float Speed { get; set; } = ShootingConstants.ShootingSpeed;

    public void Init(Transform rotator) => this.rotator = rotator;

    /// <summary>A pitch that strikes the body, and now and then the head.</summary>
    public float FindHitAngleFromTrajectory(Transform shootPoint, Vector3 target, float fallbackAngle, bool sparesHead = false)
    {
        var isHead = !sparesHead && random.Unit() < HeadShare;
        var top = FindAngle(shootPoint, target + Vector3.UnitY * (isHead ? TopOffset : NeckOffset));
        var bottom = isHead ? top : FindAngle(shootPoint, target + Vector3.UnitY * BottomOffset);
        if (top is { } high && bottom is { } low) return random.Range(high, low);
        Log.Error("Can not find hit trajectory. Top hit is null.");
        return fallbackAngle;
    }

    /// <summary>A pitch that goes over the head or falls short of the feet.</summary>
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

    /// <summary>Still higher than the pitch that just goes over the target.</summary>
    public float RandomizeOvershootAngle(float pitch) => -random.Range(-pitch, Math.Clamp(MaxOvershoot - pitch, MinShootingAngle, MaxShootingAngle));

    /// <summary>Still lower than the pitch that just falls short.</summary>
    public float RandomizeUndershootAngle(float pitch) => -random.Range(Math.Clamp(MaxUndershoot - pitch, MinShootingAngle, MaxShootingAngle), -pitch);

    /// <summary>
    /// The shoot point moves as the rotator turns, so the search goes on until both agree. It leaves the rotator turned. Null
    /// without a table of angles.
    /// </summary>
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

    /// <summary>Into the ground or far overhead, for want of anything better.</summary>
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
