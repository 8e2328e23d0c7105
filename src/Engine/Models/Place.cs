using System.Numerics;

namespace Farshot.Engine.Models;

/// <summary>Where a joint or a node stands relative to its parent.</summary>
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
}
