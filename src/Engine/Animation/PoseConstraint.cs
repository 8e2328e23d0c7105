using System.Numerics;

namespace Farshot.Engine.Animation;

/// <summary>
/// Corrects the pose of the figure above it after the animation: a hand that must reach a grip, a chest that must face the
/// enemy. Constraints run in the order of the scene tree.
/// </summary>
public abstract class PoseConstraint : Component
{
    private Figure? figure;

    /// <summary>How much of the correction is made, from 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    protected override void OnEnable()
    {
        figure = Object.GetInParents<Figure>() ?? throw new InvalidOperationException($"{this} stands under no figure.");
        figure.ForgetConstraints();
    }

    protected override void OnDisable() => figure?.ForgetConstraints();

    internal abstract void Apply(Figure figure, Pose pose);

    /// <summary>Where a target stands in the figure. One that hangs on the figure itself is first brought up to date.</summary>
    private protected static (Vector3 Position, Quaternion Rotation) InFigure(Figure figure, SceneObject target)
    {
        if (target.GetInParents<Socket>() is { } socket && socket.Object.Parent == figure.Object) socket.Follow(figure);
        return (figure.Transform.ToLocalPoint(target.Transform.WorldPosition),
            Quaternion.Conjugate(figure.Transform.WorldRotation) * target.Transform.WorldRotation);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    private protected static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var along = Vector3.Dot(from, to);
        if (along < -0.9999f) // straight back: any axis across will do
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Across(from)), MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + along));
    }

    /// <summary>Some direction at a right angle to another.</summary>
    private protected static Vector3 Across(Vector3 way) => Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
}
