namespace Farshot.Engine.Animation;

/// <summary>A number on a scene object that an animator can move. Components add their own with <see cref="Of"/>.</summary>
public sealed class Channel(Func<SceneObject, float> read, Action<SceneObject, float> write)
{
    public static readonly Channel X = new(static o => o.Transform.Position.X, static (o, x) => o.Transform.Position = o.Transform.Position with { X = x });
    public static readonly Channel Y = new(static o => o.Transform.Position.Y, static (o, y) => o.Transform.Position = o.Transform.Position with { Y = y });
    public static readonly Channel Z = new(static o => o.Transform.Position.Z, static (o, z) => o.Transform.Position = o.Transform.Position with { Z = z });

    /// <summary>The same size in every direction.</summary>
    public static readonly Channel Scale = new(static o => o.Transform.Scale.X, static (o, size) => o.Transform.Scale = new(size));

    /// <summary>The turn in the plane of the screen, in degrees, against the clock.</summary>
    public static readonly Channel Roll = new(static o => Turn.AnglesOf(o.Transform.Rotation).Z, static (o, angle) => o.Transform.Rotation = Turn.ByAngles(0, 0, angle));

    /// <summary>The object is on above 0, so it appears as soon as a transition towards it begins.</summary>
    public static readonly Channel Active = new(static o => o.Active ? 1 : 0, static (o, value) => o.Active = value > 0);

    public static readonly Channel ConstraintWeight = Of<PoseConstraint>(static c => c.Weight, static (c, weight) => c.Weight = weight);

    public static Channel Of<T>(Func<T, float> read, Action<T, float> write) where T : class =>
        new(target => read(target.Require<T>()), (target, value) => write(target.Require<T>(), value));

    internal float Read(SceneObject target) => read(target);
    internal void Write(SceneObject target, float value) => write(target, value);
}
