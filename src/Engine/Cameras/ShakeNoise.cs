using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>Camera shake: a hand-held camera at a low amplitude, an impact at a high one.</summary>
public sealed class ShakeNoise : CameraPart
{
    private const float Apart = 57.3f; // offset between the axes, so that they move independently
    private const float Frequency = 8; // changes of direction per second

    private static readonly Vector3 Shift = new(0.05f, 0.05f, 0); // metres at amplitude 1
    private static readonly Vector3 Angles = new(0.8f, 0.8f, 1.2f); // degrees

    private float time;

    public override CameraStage Stage => CameraStage.Noise;

    /// <summary>Factor for both strengths; 0 disables the shake.</summary>
    public float Amplitude { get; set; }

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
