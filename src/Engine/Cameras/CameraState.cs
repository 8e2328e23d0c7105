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
}
