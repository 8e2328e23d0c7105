using System.Numerics;

namespace Farshot.Engine.Animation;

/// <summary>
/// Base of constraints that correct the pose of the figure above them after the animation: a hand reaches a grip, a chest
/// faces the enemy. Constraints run in the order of the scene tree.
/// </summary>
public abstract class PoseConstraint : Component
{
    private Figure? figure;

    /// <summary>Strength of the correction, from 0 to 1.</summary>
    public float Weight { get; set; } = 1;

    protected override void OnEnable()
    {
        figure = Object.GetInParents<Figure>() ?? throw new InvalidOperationException($"{this} stands under no figure.");
        figure.ForgetConstraints();
    }

    protected override void OnDisable() => figure?.ForgetConstraints();

    internal abstract void Apply(Figure figure, Pose pose);

    /// <summary>Position and rotation of a target in the space of the figure. A target on the figure itself is updated first.</summary>
    private protected static (Vector3 Position, Quaternion Rotation) InFigure(Figure figure, SceneObject target)
    {
        if (target.GetInParents<Socket>() is { } socket && socket.Object.Parent == figure.Object) socket.Follow(figure);
        return (figure.Transform.ToLocalPoint(target.Transform.WorldPosition),
            Quaternion.Conjugate(figure.Transform.WorldRotation) * target.Transform.WorldRotation);
    }
}
