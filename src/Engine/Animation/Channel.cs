namespace Farshot.Engine.Animation;

/// <summary>A numeric property of a scene object that an animator can drive. Components add their own with <see cref="Of"/>.</summary>
public sealed class Channel(Func<SceneObject, float> read, Action<SceneObject, float> write)
{
    public static readonly Channel ConstraintWeight = Of<PoseConstraint>(static c => c.Weight, static (c, weight) => c.Weight = weight);

    public static Channel Of<T>(Func<T, float> read, Action<T, float> write) where T : class =>
        new(target => read(target.Require<T>()), (target, value) => write(target.Require<T>(), value));

    internal float Read(SceneObject target) => read(target);
    internal void Write(SceneObject target, float value) => write(target, value);
}
