using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Characters;

/// <summary>Stores a fighter's default position and rotation, and turns the fighter back to them or towards the opponent.</summary>
public sealed class CharacterTransformResetor : Component
{
    private const float TurnSeconds = 1;
    private const float SideSeconds = 5 / 9f;
    private const float StepSeconds = 0.65f;
    private const float LongestStep = 1.2f; // metres
    private const float HighestStep = 0.3f;

    [Inject] private readonly Tweens tweens = null!;
    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private Vector3 defaultPosition;
    private Quaternion defaultRotation = Quaternion.Identity;
    private Tween? turning;

    /// <summary>Moves the fighter, and stores the new place as the default.</summary>
    public void ApplyPositionOffset(Vector3 offset)
    {
        Transform.WorldPosition += offset;
        RefreshDefaultFromCurrent();
    }

    public void RefreshDefaultFromCurrent() => (defaultPosition, defaultRotation) = (Transform.Position, Transform.Rotation);

    /// <summary>Turns to a target at once; with a shoot point the rotation is exact for a shot from there.</summary>
    public void FaceTarget(Vector3 target, Transform? shootPoint)
    {
        turning?.Kill(); // a step back goes on
        if (Level(target - Transform.WorldPosition) is not { } way) return;
        Transform.WorldRotation = Turn.Towards(way);
        if (shootPoint is not null && Level(target - shootPoint.WorldPosition) is { } exact) Transform.WorldRotation = Turn.Towards(exact);
    }

    public async Task FaceTargetGradually(Vector3 target, float seconds, Transform? shootPoint)
    {
        var before = Transform.WorldRotation;
        FaceTarget(target, shootPoint);
        var wanted = Transform.WorldRotation;
        if (seconds > 0 && AngleBetween(before, wanted) >= 0.1f)
        {
            Transform.WorldRotation = before;
            turning = Transform.TurnTo(Turn.AnglesOf(wanted), seconds).With(Ease.OutQuad);
            await turning.Completion(WhileAlive);
        }
        FaceTarget(target, shootPoint); // exact from where a step back has led meanwhile
    }

    /// <summary>Returns to the default rotation and sideways position. Height and depth stay.</summary>
    public void ResetRotation()
    {
        turning = Transform.TurnLocalTo(Turn.AnglesOf(defaultRotation), TurnSeconds).With(Ease.InOutQuad);
        Transform.MoveLocalTo(defaultPosition, SideSeconds, Axes.X).With(Ease.InOutQuad);
    }

    /// <summary>Turns smoothly towards a target; to the default rotation when the target is right above or below.</summary>
    public void ResetRotationFacingTarget(Vector3 target)
    {
        tweens.Kill(Transform);
        if (Level(target - Transform.WorldPosition) is { } way) turning = Transform.TurnTo(Turn.AnglesOf(Turn.Towards(way)), TurnSeconds).With(Ease.InOutQuad);
        else ResetRotation();
    }

    /// <summary>Returns to the default position if it is only a step away and still has ground. Otherwise the small pushes of many hits would add up.</summary>
    public void StepBack()
    {
        var place = Transform.WorldPosition + (defaultPosition - Transform.Position);
        var ground = layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle);
        if (Vector3.Distance(place, Transform.WorldPosition) > LongestStep) return;
        if (physics.Raycast(place + Vector3.UnitY * HighestStep, -Vector3.UnitY, 2 * HighestStep, ground) is { Normal.Y: > 0.5f } hit)
            Transform.MoveTo(hit.Point, StepSeconds).With(Ease.InOutQuad);
    }

    protected override void OnStart() => Begin().Forget();

    private async Task Begin()
    {
        await Wait.FixedStep(WhileAlive);
        RefreshDefaultFromCurrent();
    }

    private static Vector3? Level(Vector3 way)
    {
        way.Y = 0;
        return way.LengthSquared() < 0.001f ? null : way;
    }

    private static float AngleBetween(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * 180 / MathF.PI;
}
