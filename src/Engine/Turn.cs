using System.Numerics;

namespace Farshot.Engine;

/// <summary>Rotation helpers for the left-handed world, in degrees: yaw turns to the right, pitch looks down, roll leans to the left.</summary>
public static class Turn
{
    private const float ToRadians = MathF.PI / 180;

    public static Quaternion ByAngles(float pitch, float yaw, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(yaw * ToRadians, pitch * ToRadians, roll * ToRadians);

    public static Quaternion ByAngles(Vector3 angles) => ByAngles(angles.X, angles.Y, angles.Z);

    /// <summary>The rotation without roll that looks in a direction; none if the direction has no length.</summary>
    public static Quaternion Towards(Vector3 direction)
    {
        var flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        if (flat < 1e-6f && MathF.Abs(direction.Y) < 1e-6f) return Quaternion.Identity;
        var yaw = flat < 1e-6f ? 0 : MathF.Atan2(direction.X, direction.Z);
        return Quaternion.CreateFromYawPitchRoll(yaw, -MathF.Atan2(direction.Y, flat), 0);
    }

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var along = Vector3.Dot(from, to);
        if (along < -0.9999f) // opposite directions: any perpendicular axis is right
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Across(from)), MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + along));
    }

    /// <summary>A direction perpendicular to another.</summary>
    public static Vector3 Across(Vector3 way) => Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);

    /// <summary>Pitch, yaw and roll of a rotation, each from -180 to 180 degrees.</summary>
    public static Vector3 AnglesOf(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var flat = MathF.Sqrt(m.M31 * m.M31 + m.M33 * m.M33);
        var pitch = MathF.Atan2(-m.M32, flat);
        var isSteep = flat < 1e-3f; // looking straight up or down, yaw and roll cannot be distinguished
        var yaw = isSteep ? MathF.Atan2(-m.M13, m.M11) : MathF.Atan2(m.M31, m.M33);
        var roll = isSteep ? 0 : MathF.Atan2(m.M12, m.M22);
        return new Vector3(pitch, yaw, roll) / ToRadians;
    }
}
