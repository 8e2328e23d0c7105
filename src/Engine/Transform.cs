using System.Numerics;

namespace Farshot.Engine;

/// <summary>
/// Position, rotation and scale of a scene object, relative to its parent and in the world.
/// Left-handed: x right, y up, z forward; a positive pitch looks down.
/// </summary>
public sealed class Transform(SceneObject owner)
{
    private bool isStale = true;
    private Vector3 position;

    public SceneObject Object => owner;

    /// <summary>Computes the position of an interface object; null in the world.</summary>
    public Layout? Layout { get; internal set; }

    public Vector3 Position
    {
        get
        {
            Layout?.Settle();
            return position;
        }
        set
        {
            Layout?.Settle();
            Place(value);
            Layout?.Follow(value);
        }
    }

    public Quaternion Rotation { get; set { field = value; Invalidate(); Layout?.OnMoved(); } } = Quaternion.Identity;
    public Vector3 Scale { get; set { field = value; Invalidate(); Layout?.OnMoved(); } } = Vector3.One;

    /// <summary>Number of changes of this placement or of a parent's, for detecting movements.</summary>
    public int Version { get; private set; }

    /// <summary>The matrix from the space of this object to the world.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            Layout?.Settle();
            if (!isStale) return field;
            var local = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(position);
            field = owner.Parent is { } parent ? local * parent.Transform.ToWorld : local;
            isStale = false;
            return field;
        }
    }

    public Vector3 WorldPosition
    {
        get => ToWorld.Translation;
        set => Position = owner.Parent is { } parent ? parent.Transform.ToLocalPoint(value) : value;
    }

    public Quaternion WorldRotation
    {
        get => owner.Parent is { } parent ? Quaternion.Normalize(parent.Transform.WorldRotation * Rotation) : Rotation;
        set => Rotation = owner.Parent is { } parent ? Quaternion.Normalize(Quaternion.Conjugate(parent.Transform.WorldRotation) * value) : value;
    }

    /// <summary>The scale in the world; exact unless a parent is both rotated and scaled unevenly.</summary>
    public Vector3 WorldScale => owner.Parent is { } parent ? parent.Transform.WorldScale * Scale : Scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, WorldRotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, WorldRotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, WorldRotation);
    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(WorldRotation));

    /// <summary>Converts a point from the world to the space of this object. The object's own position if it has no size.</summary>
    public Vector3 ToLocalPoint(Vector3 world) => Matrix4x4.Invert(ToWorld, out var toLocal) ? Vector3.Transform(world, toLocal) : Vector3.Zero;

    /// <summary>Rotates the object towards a point of the world, without roll.</summary>
    public void LookAt(Vector3 point) => WorldRotation = Turn.Towards(point - WorldPosition);

    internal Vector3 SettledPosition => position;

    internal void Place(Vector3 local)
    {
        position = local;
        Invalidate();
    }

    internal void Invalidate()
    {
        Version++;
        isStale = true;
        foreach (var child in owner.Children) child.Transform.Invalidate();
    }

    internal void CopyFrom(Transform other) => (Position, Rotation, Scale) = (other.Position, other.Rotation, other.Scale);
}
