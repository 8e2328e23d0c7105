using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Renders the children of its object into a texture for the interface: a fighter in the armory, a face, an item. It has its own
/// light, and is placed far from the world and other studios.
/// </summary>
public sealed class Studio : Component
{
    [Inject] private readonly Stage stage = null!;
    [Inject] private readonly FrameTime time = null!;

    private Camera? camera;
    private bool isTaken;
    private bool isEven;

    /// <summary>The render texture. Its creator disposes it.</summary>
    public required CameraTexture Picture { get; set; }

    /// <summary>Position and target of the camera, in local space; subjects face +z.</summary>
    public Vector3 Eye { get; set; } = new(0.5f, 1.3f, 4.2f);
    public Vector3 Target { get; set; } = new(0, 0.92f, 0);
    public float FieldOfView { get; set; } = 30;

    public Light Light { get; set; } = new()
    {
        Direction = new(0.45f, 0.62f, 0.62f),
        Sun = new(2.1f, 1.8f, 1.45f),
        Above = new(0.55f, 0.62f, 0.85f),
        Below = new(0.48f, 0.36f, 0.34f),
        Rim = new(1.6f, 1.4f, 1.2f),
        RimPower = 1.2f,
    };

    /// <summary>Renders one picture and stops, until <see cref="Retake"/> is called.</summary>
    public bool IsStill { get; set; }

    /// <summary>Renders in every second frame only, which is enough for figures that stand still.</summary>
    public bool IsCalm { get; init; }

    /// <summary>Renders nothing yet, as while a figure takes its pose.</summary>
    public bool IsWaiting { get; set; }

    public void Retake() => isTaken = false;

    protected override void OnCreate()
    {
        Transform.WorldPosition = stage.FreeStudioPlace();
        isEven = IsCalm && stage.IsNextCalmStudioEven();
        camera = new() { Target = Picture, FieldOfView = FieldOfView, Near = 0.05f, Far = 30, Background = Color.Clear, Enabled = !IsWaiting };
        Object.Children.Add(new("Camera") { Components = { camera, new Surroundings { Light = Light, Fog = Fog.None, WindStrength = 0 } } });
        Aim(); // may be drawn before the next update
    }

    protected override void OnEnable() => Retake();

    protected override void OnLateUpdate()
    {
        camera!.Enabled = !IsWaiting && (!isTaken || !IsStill && (!IsCalm || time.Frame % 2 == 0 == isEven));
        isTaken = true;
        Aim();
    }

    private void Aim()
    {
        camera!.Target = Picture;
        camera.FieldOfView = FieldOfView;
        camera.Transform.Position = Eye;
        camera.Transform.Rotation = Turn.Towards(Target - Eye);
    }
}
