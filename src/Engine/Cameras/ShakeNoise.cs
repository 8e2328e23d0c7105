using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Shakes the picture: a hand that holds the camera at a low amplitude, a blow at a high one.</summary>
public sealed class ShakeNoise : CameraPart
{
    private const float Apart = 57.3f; // so that no two axes wander alike

    private float time;

    public override CameraStage Stage => CameraStage.Noise;

    /// <summary>Multiplies both strengths; 0 is still.</summary>
    public float Amplitude { get; set; }

    /// <summary>How many times a second it changes its way.</summary>
    public float Frequency { get; set; } = 8;

    /// <summary>How far it moves at amplitude 1, in metres, and how far it turns, in degrees.</summary>
    public Vector3 Shift { get; set; } = new(0.05f, 0.05f, 0);
    public Vector3 Angles { get; set; } = new(0.8f, 0.8f, 1.2f);

    public override void Apply(VirtualCamera camera, ref CameraState state, float delta)
    {
        if (Amplitude == 0) return;
        time += MathF.Max(0, delta) * Frequency;
        state.PositionCorrection += Vector3.Transform(Wander(0) * Shift * Amplitude, state.Rotation);
        state.RotationCorrection *= Turn.ByAngles(Wander(3) * Angles * Amplitude);
    }

    private Vector3 Wander(int axis) => new(One(axis), One(axis + 1), One(axis + 2));
    private float One(int axis) => Smooth.Noise(time + axis * Apart) * 2 - 1;
}
