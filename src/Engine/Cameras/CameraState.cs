using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Position, rotation and lens of a virtual camera in one frame.</summary>
public struct CameraState
{
    /// <summary>Position and rotation without corrections, from which the next frame continues.</summary>
    public Vector3 Position;
    public Quaternion Rotation;

    /// <summary>Corrections by shakes and extensions, for this frame only.</summary>
    public Vector3 PositionCorrection;
    public Quaternion RotationCorrection;

    public float FieldOfView;
    public float Near;
    public float Far;

    public readonly Vector3 FinalPosition => Position + PositionCorrection;
    public readonly Quaternion FinalRotation => Rotation * RotationCorrection;
}
