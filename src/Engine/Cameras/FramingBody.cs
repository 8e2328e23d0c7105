using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// Moves the camera without a rotation until the target is at a given position of the picture. With a second target it frames the middle
/// between both, at a distance that shows both.
/// </summary>
public sealed class FramingBody : CameraPart
{
    private const float Fill = 0.7f; // share of the picture that two targets may fill
    private const float Damping = 0.3f; // seconds of lag

    private Vector3 point;
    private Vector3 velocity;
    private float distance;
    private float distanceVelocity;

    public override CameraStage Stage => CameraStage.Body;

    public SceneObject? Second { get; set; }

    /// <summary>Position of the target in the picture: 0 is the left and the upper edge, 1 the right and the lower one.</summary>
    public float ScreenX { get; set; } = 0.5f;
    public float ScreenY { get; set; } = 0.5f;

    public float Distance { get; set; } = 8;

    /// <summary>Offset of the framed point, in the target's axes.</summary>
    public Vector3 TargetOffset { get; set; }

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (camera.Follow.Live is not { } target) return;
        var goal = target.Transform.WorldPosition + target.Transform.ToWorldDirection(TargetOffset);
        var goalDistance = Distance;
        if (Second.Live is { } second)
        {
            var half = (second.Transform.WorldPosition - goal) / 2;
            goal += half;
            goalDistance = MathF.Max(Distance, RoomFor(Vector3.Transform(half, Quaternion.Conjugate(state.Rotation)), camera.HalfSize * Fill));
        }
        point = delta < 0 ? goal : Smooth.Damp(point, goal, ref velocity, Damping, delta);
        distance = delta < 0 ? goalDistance : Smooth.Damp(distance, goalDistance, ref distanceVelocity, Damping, delta);
        if (delta < 0) (velocity, distanceVelocity) = (Vector3.Zero, 0);

        var place = new Vector2(2 * ScreenX - 1, 1 - 2 * ScreenY) * camera.HalfSize * distance;
        state.Position = point - Vector3.Transform(new(place, distance), state.Rotation);
    }

    /// <summary>The distance at which two points with these offsets from the middle fit into the picture.</summary>
    private static float RoomFor(Vector3 half, Vector2 halfSize) =>
        MathF.Max(MathF.Abs(half.X) / halfSize.X, MathF.Abs(half.Y) / halfSize.Y) + MathF.Abs(half.Z);
}
