using System.Numerics;

namespace Farshot.Engine.Animation;

/// <summary>
/// Inverse kinematics for aiming: turns a chain of bones towards a target, each by its share. The animation is made for a
/// target straight ahead: an archer who stands sideways keeps that stance and only leans and twists with the aim. With
/// <see cref="FacesTarget"/> the last bone looks exactly at the target, whatever the animation does: for a head.
/// </summary>
public sealed class AimConstraint : PoseConstraint
{
    /// <summary>From the root to the tip: spine, chest, upper chest; or neck, head.</summary>
    public HumanBone[] Chain { get; set; } = [];

    public SceneObject? Target { get; set; }

    public bool FacesTarget { get; set; }

    /// <summary>Largest rotation of the whole chain, in degrees.</summary>
    public float MostAngle { get; set; } = 180;

    internal override void Apply(Figure figure, Pose pose)
    {
        if (Target.Live is not { } target || Chain.Length == 0 || pose.Skeleton.Find(Chain[^1]) is not (>= 0 and var tip)) return;
        var way = InFigure(figure, target).Position - pose.InFigure(tip).Position;
        if (way.LengthSquared() < 1e-6f) return;
        var ahead = FacesTarget ? Vector3.Transform(FacingAtRest(pose, tip), pose.InFigure(tip).Rotation) : Vector3.UnitZ;
        var turn = Turn.Between(ahead, way);
        var angle = 2 * MathF.Acos(Math.Clamp(turn.W, -1, 1)) * 180 / MathF.PI;
        var share = Weight * MathF.Min(1, MostAngle / MathF.Max(angle, 1e-3f)) / Chain.Length;
        var part = Quaternion.Slerp(Quaternion.Identity, turn, share);
        foreach (var bone in Chain)
            if (pose.Skeleton.Find(bone) is >= 0 and var joint) pose.Turn(joint, part);
    }

    /// <summary>The direction in which the figure looks in its rest pose, in the space of a joint.</summary>
    private static Vector3 FacingAtRest(Pose pose, int joint)
    {
        var facing = Vector3.UnitZ;
        var rest = pose.Skeleton.Rest;
        var turn = rest[joint].Rotation;
        for (var parent = pose.Skeleton.Parents[joint]; parent >= 0; parent = pose.Skeleton.Parents[parent]) turn = rest[parent].Rotation * turn;
        return Vector3.Transform(facing, Quaternion.Conjugate(turn));
    }
}
