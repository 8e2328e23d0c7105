using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Where a virtual camera stands and looks in one frame.</summary>
public struct CameraState
{
    /// <summary>Where it stands and looks by itself. The next frame goes on from here.</summary>
    public Vector3 Position;
    public Quaternion Rotation;

    /// <summary>What a shake or an extension adds for this frame only.</summary>
    public Vector3 PositionCorrection;
    public Quaternion RotationCorrection;

    public float FieldOfView;
    public float Near;
    public float Far;

    public readonly Vector3 FinalPosition => Position + PositionCorrection;
    public readonly Quaternion FinalRotation => Rotation * RotationCorrection;

    /// <summary>Between two states. It turns like a head, never over the shoulder, and keeps the horizon level where both do.</summary>
    public static CameraState Lerp(in CameraState from, in CameraState to, float part)
    {
        if (part == 0) return from;
        if (part == 1) return to;
        var (start, end) = (Turn.AnglesOf(from.FinalRotation), Turn.AnglesOf(to.FinalRotation));
        return new()
        {
            Position = Vector3.Lerp(from.FinalPosition, to.FinalPosition, part),
            Rotation = Turn.ByAngles(start.X + (end.X - start.X) * part, Way(start.Y, end.Y), Way(start.Z, end.Z)),
            RotationCorrection = Quaternion.Identity,
            FieldOfView = float.Lerp(from.FieldOfView, to.FieldOfView, part),
            Near = float.Lerp(from.Near, to.Near, part),
            Far = float.Lerp(from.Far, to.Far, part),
        };

        float Way(float start, float end) => start + MathF.IEEERemainder(end - start, 360) * part;
    }
}
