using System.Numerics;

namespace Farshot.Engine.Models;

/// <summary>Position, rotation and scale of a joint or a node relative to its parent.</summary>
public struct Place(Vector3 position, Quaternion rotation, Vector3 scale)
{
    public Vector3 Position = position;
    public Quaternion Rotation = rotation;
    public Vector3 Scale = scale;

    public Place(Vector3 position, Quaternion rotation) : this(position, rotation, Vector3.One) { }

    public readonly Matrix4x4 ToMatrix()
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Rotation);
        if (Scale != Vector3.One) matrix = Matrix4x4.CreateScale(Scale) * matrix;
        matrix.Translation = Position;
        return matrix;
    }

    /// <summary>Converts this placement from the parent's space to that of the parent's parent.</summary>
    public readonly Place Under(in Place parent) => new(
        parent.Position + Vector3.Transform(Position * parent.Scale, parent.Rotation),
        parent.Rotation * Rotation,
        parent.Scale * Scale);

    /// <summary>Interpolates two placements; rotations take the shorter way.</summary>
    public static Place Lerp(in Place from, in Place to, float part) => new(
        Vector3.Lerp(from.Position, to.Position, part),
        Quaternion.Lerp(from.Rotation, to.Rotation, part),
        Vector3.Lerp(from.Scale, to.Scale, part));
}
