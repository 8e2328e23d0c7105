using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// A camera setup for a <see cref="CameraDirector"/>: a target to follow, a target to look at, a lens. Of all enabled ones the
/// one activated last is live. Without a body and an aim it shows the world from its object's place.
/// </summary>
public sealed class VirtualCamera : Component
{
    private const int CutRounds = 4; // body and aim depend on each other: they are repeated after a cut, so that the first frame is right

    [Inject] private readonly CameraList cameras = null!;

    private bool hasPast;
    private long lastFrame;
    private CameraState state;

    public SceneObject? Follow { get; set; }
    public SceneObject? LookAt { get; set; }

    /// <summary>The object in the picture. Only needed when <see cref="Follow"/> is a mere guide point.</summary>
    public SceneObject? Subject { get => field.Live ?? Follow; set; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 50;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;

    /// <summary>The state of the last frame in which the camera was visible.</summary>
    public ref readonly CameraState State => ref state;

    /// <summary>Half the width and height of the picture at a distance of one metre.</summary>
    public Vector2 HalfSize
    {
        get
        {
            var half = MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(half * cameras.ScreenSize.X / cameras.ScreenSize.Y, half);
        }
    }

    /// <summary>Cuts to the goal in the next frame, without damping.</summary>
    public void ForgetPast() => hasPast = false;

    protected override void OnEnable() => cameras.Add(this);
    protected override void OnDisable() => cameras.Remove(this);

    /// <summary>Also called for a disabled camera while the director blends away from it.</summary>
    internal void Step(float delta, long frame)
    {
        if (frame == lastFrame || IsDestroyed) return;
        lastFrame = frame;
        if (!hasPast) delta = -1;
        hasPast = true;
        state = new()
        {
            Position = Transform.WorldPosition,
            Rotation = Transform.WorldRotation,
            RotationCorrection = Quaternion.Identity,
            FieldOfView = FieldOfView,
            Near = Near,
            Far = Far,
        };
        for (var round = delta < 0 ? CutRounds : 1; round > 0; round--)
        {
            Run(CameraStage.Body, delta);
            Run(CameraStage.Aim, delta);
        }
        Run(CameraStage.Noise, delta);
        Run(CameraStage.Final, delta);
        Transform.WorldPosition = state.Position;
        Transform.WorldRotation = state.Rotation;
    }

    private void Run(CameraStage stage, float delta)
    {
        foreach (var component in Object.Components)
            if (component is CameraPart { Enabled: true, IsDestroyed: false } part && part.Stage == stage) part.Apply(this, ref state, delta);
        foreach (var component in Object.Components)
            if (component is CameraExtension { Enabled: true, IsDestroyed: false } extension) extension.AfterStage(this, stage, ref state, delta);
    }
}
