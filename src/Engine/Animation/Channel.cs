using System.Numerics;
using Farshot.Engine.Canvas;

namespace Farshot.Engine.Animation;

/// <summary>A numeric property of a scene object that an animator can drive. Components add their own with <see cref="Of"/>.</summary>
public sealed class Channel(Func<SceneObject, float> read, Action<SceneObject, float> write)
{
    /// <summary>Where the object is, on the interface or in the world.</summary>
    public static readonly Channel Y = new(static o => PlaceOf(o).Y, static (o, y) => MoveTo(o, PlaceOf(o) with { Y = y }));

    /// <summary>The same size in every direction.</summary>
    public static readonly Channel Scale = new(static o => o.Transform.Scale.X, static (o, size) => o.Transform.Scale = new(size));

    /// <summary>How opaque an interface object is: with all it holds when it has a group, otherwise its own picture or text.</summary>
    public static readonly Channel Alpha = new(
        static o => o.Get<Group>() is { } group ? group.Alpha : o.Require<Graphic>().Alpha,
        static (o, alpha) =>
        {
            if (o.Get<Group>() is { } group) group.Alpha = alpha;
            else o.Require<Graphic>().Alpha = alpha;
        });

    /// <summary>The object is on above 0, so it appears as soon as a transition towards it begins.</summary>
    public static readonly Channel Active = new(static o => o.Active ? 1 : 0, static (o, value) => o.Active = value > 0);

    public static readonly Channel ConstraintWeight = Of<PoseConstraint>(static c => c.Weight, static (c, weight) => c.Weight = weight);

    public static Channel Of<T>(Func<T, float> read, Action<T, float> write) where T : class =>
        new(target => read(target.Require<T>()), (target, value) => write(target.Require<T>(), value));

    internal float Read(SceneObject target) => read(target);
    internal void Write(SceneObject target, float value) => write(target, value);

    private static Vector2 PlaceOf(SceneObject target) => target.Transform.Placement?.Position ?? target.Transform.Position.AsVector2();

    private static void MoveTo(SceneObject target, Vector2 place)
    {
        if (target.Transform.Placement is { } placement) placement.Position = place;
        else target.Transform.Position = new(place, target.Transform.Position.Z);
    }
}
