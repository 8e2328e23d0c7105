using System.Numerics;

namespace Farshot.Engine.Animation;

/// <summary>Bends an arm or a leg so that its end comes to the target, as far as it reaches.</summary>
public sealed class ReachConstraint : PoseConstraint
{
    private const float MostStretched = 0.999f; // a limb stretched to the last millimetre snaps when it bends again

    public HumanBone Root { get; set; }
    public HumanBone Middle { get; set; }
    public HumanBone Tip { get; set; }
    public SceneObject? Target { get; set; }

    /// <summary>Where the elbow or knee points; without it the limb bends as the animation bends it.</summary>
    public SceneObject? Hint { get; set; }

    /// <summary>Also turns the tip as the target is turned.</summary>
    public bool TurnsTip { get; set; }

    internal override void Apply(Figure figure, Pose pose)
    {
        var (root, middle, tip) = (pose.Skeleton.Find(Root), pose.Skeleton.Find(Middle), pose.Skeleton.Find(Tip));
        if (Target.Live is not { } target || root < 0 || middle < 0 || tip < 0) return;
        var (goal, turn) = InFigure(figure, target);
        var (start, bend, end) = (pose.InFigure(root).Position, pose.InFigure(middle).Position, pose.InFigure(tip));
        var (upper, lower) = (Vector3.Distance(start, bend), Vector3.Distance(bend, end.Position));
        goal = Vector3.Lerp(end.Position, goal, Weight);
        var way = goal - start;
        if (way.LengthSquared() < 1e-8f) return;

        // The bend lies where the two bones meet, on the side that the hint or the animation gives.
        var length = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 1e-4f, (upper + lower) * MostStretched);
        var forward = Vector3.Normalize(way);
        var side = (Hint.Live is { } hint ? InFigure(figure, hint).Position : bend) - start;
        side -= forward * Vector3.Dot(side, forward);
        if (side.LengthSquared() < 1e-8f) side = Turn.Across(forward);
        var along = (upper * upper - lower * lower + length * length) / (2 * length);
        var newBend = start + forward * along + Vector3.Normalize(side) * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));

        pose.Turn(root, Turn.Between(bend - start, newBend - start));
        pose.Turn(middle, Turn.Between(pose.InFigure(tip).Position - newBend, start + forward * length - newBend));
        var wanted = TurnsTip ? Quaternion.Slerp(end.Rotation, turn, Weight) : end.Rotation;
        pose.Turn(tip, wanted * Quaternion.Conjugate(pose.InFigure(tip).Rotation));
    }
}
