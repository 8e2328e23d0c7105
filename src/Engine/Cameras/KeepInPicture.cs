namespace Farshot.Engine.Cameras;

/// <summary>Camera extension that limits the rotation, so that a second target stays in the picture while the camera looks at the first.</summary>
public sealed class KeepInPicture : CameraExtension
{
    public required SceneObject Target { get; set; }

    /// <summary>Smallest distance of the target from the edges, as a share of the picture's width and height.</summary>
    public float Margin { get; set; } = 0.15f;

    public override void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta)
    {
        if (stage is not CameraStage.Aim || Target.Live is not { } target) return;
        var (angles, wanted) = (Turn.AnglesOf(state.Rotation), Turn.AnglesOf(Turn.Towards(target.Transform.WorldPosition - state.Position)));
        var pitch = Limit(angles.X - wanted.X, camera.HalfSize.Y);
        var yaw = Limit(angles.Y - wanted.Y, camera.HalfSize.X);
        state.Rotation = Turn.ByAngles(wanted.X + pitch, wanted.Y + yaw);
    }

    private float Limit(float angle, float half)
    {
        var most = MathF.Atan((1 - 2 * Margin) * half) * 180 / MathF.PI;
        return Math.Clamp(MathF.IEEERemainder(angle, 360), -most, most);
    }
}
