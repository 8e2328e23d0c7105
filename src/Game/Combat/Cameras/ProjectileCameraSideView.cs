using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Camera extension that shows a shot from the side at a steady height, and returns behind it before the impact. The impact is
/// predicted once, at the beginning of the flight.
/// </summary>
public sealed class ProjectileCameraSideView : CameraExtension
{
    private BattleCameraRemoteConfig.FlightSettings? settings;
    private float startDolly;
    private SceneObject? follow;
    private bool isPredicted;
    private float? pathLeft; // null without a predicted impact
    private Vector3 lastPosition;
    private float weight, weightVelocity;
    private float height, heightVelocity;

    /// <summary>Call it before the camera follows a new shot.</summary>
    /// <param name="startDolly">Forward movement of the view while aiming; the flight continues from there.</param>
    public void Begin(BattleCameraRemoteConfig.FlightSettings? settings, float startDolly) =>
        (this.settings, this.startDolly, follow) = (settings, startDolly, null);

    public override void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta)
    {
        if (stage is not CameraStage.Body || settings is null || camera.Follow.Live is not { } target) return;
        var isNew = target != follow;
        if (isNew) BeginFlight(target, state.Position.Y);
        if (isPredicted) pathLeft -= Vector3.Distance(lastPosition, target.Transform.WorldPosition);
        else PredictPath(target);
        lastPosition = target.Transform.WorldPosition;

        var wanted = WantedWeight();
        weight = isNew || delta < 0 || settings.ReturnSmoothTime <= 0
            ? wanted : Smooth.Damp(weight, wanted, ref weightVelocity, settings.ReturnSmoothTime, delta);
        height = delta < 0 || settings.HeightDamping <= 0
            ? state.Position.Y : Smooth.Damp(height, state.Position.Y, ref heightVelocity, settings.HeightDamping, delta);

        var ahead = target.Transform.Forward with { Y = 0 };
        if (ahead.LengthSquared() < 1e-4f) ahead = Vector3.Transform(Vector3.UnitZ, state.Rotation) with { Y = 0 };
        ahead = ahead.Length() > 1e-5f ? Vector3.Normalize(ahead) : Vector3.Zero;
        var aside = Vector3.Cross(Vector3.UnitY, ahead);
        state.Position += weight * (settings.SideOffset * aside + startDolly * ahead + Vector3.UnitY * (height - state.Position.Y));
    }

    private void BeginFlight(SceneObject target, float y)
    {
        (follow, isPredicted, pathLeft) = (target, false, null);
        (weightVelocity, heightVelocity, height) = (0, 0, y);
    }

    /// <summary>Weight of the side view: from 1 down to 0, the place behind the projectile.</summary>
    private float WantedWeight()
    {
        if (settings!.ReturnDistance <= 0 || pathLeft is not { } left) return 1;
        var end = Math.Clamp(settings.ReturnEndDistance, 0, MathF.Max(0, settings.ReturnDistance - 0.01f));
        return Smooth.Step((MathF.Max(left, 0) - end) / (settings.ReturnDistance - end));
    }

    private void PredictPath(SceneObject target)
    {
        if (target.Get<FlightAnchor>() is not { Projectile: { IsFly: true } projectile } anchor || projectile.Velocity.LengthSquared() < 1) return;
        isPredicted = true;
        pathLeft = anchor.PredictImpact()?.Path;
    }
}
