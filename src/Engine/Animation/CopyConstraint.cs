/*
 * Pulls one joint toward a target object, in proportion to Weight, while the figure solves. The
 * rotation goes first, then the position, both written to the joint's local placement before the
 * matrices are computed.
 */
using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>Gives a bone the place of another object, its rotation, or both.</summary>
public sealed class CopyConstraint : PoseConstraint
{
    public HumanBone Bone { get; set; }
    public SceneObject? Target { get; set; }
    public bool CopiesPosition { get; set; }
    public bool CopiesRotation { get; set; }

    internal override void Apply(Figure figure, Pose pose)
    {
        if (Target.Live is not { } target || pose.Skeleton.Find(Bone) is not (>= 0 and var joint)) return;
        var (position, rotation) = InFigure(figure, target);
        var now = pose.InFigure(joint);
        if (CopiesRotation) pose.Turn(joint, Quaternion.Slerp(now.Rotation, rotation, Weight) * Quaternion.Conjugate(now.Rotation));
        if (!CopiesPosition) return;
        // The blend runs in the figure's space, so the parent's offset, rotation and scale are
        // undone to get a local position.
        var above = pose.Skeleton.Parents[joint] is >= 0 and var parent ? pose.InFigure(parent) : new Place(Vector3.Zero, Quaternion.Identity);
        var moved = Vector3.Lerp(now.Position, position, Weight) - above.Position;
        pose.Local[joint].Position = Vector3.Transform(moved, Quaternion.Conjugate(above.Rotation)) / above.Scale;
    }
}
