using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Controls;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Camera extension that widens the view while the player aims: the camera moves up, back and sideways, and its pitch follows the
/// aim. What lies straight ahead keeps its place in the picture.
/// </summary>
public sealed class AimCameraLift : CameraExtension
{
    private const float FocusDistance = 20; // metres ahead
    private const float LeastBlend = 0.001f;

    private BattleCameraRemoteConfig.AimSettings? settings;
    private bool isAiming;
    private float elevation;
    private float blend;
    private float blendVelocity;

    /// <summary>The present forward movement of the view, in metres.</summary>
    public float AppliedDolly => blend < LeastBlend ? 0 : blend * CurrentDolly;

    /// <summary>Camera offset for the steepest aim, relative to the fighter.</summary>
    public Vector3 Retreat => settings is null ? Vector3.Zero
        : new(settings.SideOffset, settings.Lift, settings.BaseDolly - PlayerController.MinAngle * settings.DollyPerDegree);

    private float CurrentDolly => settings is null ? 0 : settings.BaseDolly + elevation * settings.DollyPerDegree;

    /// <summary>Null leaves the view unchanged.</summary>
    public void Configure(BattleCameraRemoteConfig.AimSettings? settings) => this.settings = settings;

    /// <param name="elevation">Elevation of the aim in degrees; positive is up. The last value of an aim applies until the view has returned.</param>
    public void SetAimPose(bool isAiming, float elevation)
    {
        this.isAiming = isAiming;
        if (isAiming) this.elevation = elevation;
    }

    public override void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta)
    {
        if (stage is not CameraStage.Final || settings is null) return;
        var goal = isAiming ? 1 : 0;
        if (delta < 0) (blend, blendVelocity) = (goal, 0);
        else blend = Smooth.Damp(blend, goal, ref blendVelocity, MathF.Max(settings.SmoothTime, 0.01f), delta);
        if (blend < LeastBlend) return;

        var (lift, side) = (blend * settings.Lift, blend * settings.SideOffset);
        var right = Vector3.Transform(Vector3.UnitX, state.Rotation) with { Y = 0 };
        right = right.Length() > 1e-5f ? Vector3.Normalize(right) : Vector3.Zero;
        state.PositionCorrection += Vector3.Transform(Vector3.UnitZ, state.Rotation) * AppliedDolly + Vector3.UnitY * lift + right * side;

        var tilt = blend * (AngleTo(lift) + settings.BaseTilt + elevation * settings.TiltPerDegree);
        state.RotationCorrection *= Turn.ByAngles(tilt, -AngleTo(side));

        static float AngleTo(float aside) => MathF.Atan2(aside, FocusDistance) * 180 / MathF.PI;
    }
}
