using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>
/// A camera setup for a <see cref="CameraDirector"/>: a target to follow, a target to look at, a lens. Of all enabled ones the
/// one activated last is live. Without a body and an aim it shows the world from its object's place.
/// </summary>
public sealed class VirtualCamera : Component
{
    private const int CutRounds = 4; // body and aim depend on each other: after a cut they must agree in the first frame

    [Inject] private readonly CameraList cameras = null!;

    private bool hasPast;
    private long lastFrame;
    private CameraState state;

    public SceneObject? Follow { get; set; }
    public SceneObject? LookAt { get; set; }

    /// <summary>The object that the picture is about. Set it when Follow is only a guide point.</summary>
    public SceneObject? Subject { get => field.Live ?? Follow; set; }

    /// <summary>From the lower edge of the picture to the upper one, in degrees.</summary>
    public float FieldOfView { get; set; } = 50;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;

    /// <summary>As of the last frame in which the camera was visible.</summary>
    public ref readonly CameraState State => ref state;

    /// <summary>Half the picture's width and height, a metre before the camera.</summary>
    public Vector2 HalfSize
    {
        get
        {
            var half = MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(half * cameras.ScreenSize.X / cameras.ScreenSize.Y, half);
        }
    }

    /// <summary>Jumps to its goal in the next frame, without damping.</summary>
    public void ForgetPast() => hasPast = false;

    protected override void OnEnable() => cameras.Add(this);
    protected override void OnDisable() => cameras.Remove(this);

    /// <summary>Also runs while the object is switched off, as long as a blend away from it lasts.</summary>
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
