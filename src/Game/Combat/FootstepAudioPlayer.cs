using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat;

/// <summary>Footstep effects of a fighter, for steps and jumps: sound and dust depend on the surface. It belongs on the fighter's root.</summary>
public sealed class FootstepAudioPlayer : Component, IJumpListener
{
    private const string FootstepEventName = "Footstep";
    private const string DefaultSurface = "grass";
    private const float RayStart = 0.5f; // metres above the feet
    private const float RayLength = 1.5f;
    private const double ShortestInterval = 0.15; // seconds
    private const float Reach = 4; // metres: the opponent's steps on the other island are inaudible
    private const int DustPuffs = 5;
    private const float DustAlpha = 0.45f;
    private const float LeastWeight = 0.5f; // no steps from an animation that is fading out

    /// <summary>Surfaces with their own sound, and the colour of their dust.</summary>
    private static readonly Dictionary<string, Color> Surfaces = new()
    {
        ["grass"] = Color.Parse("#8a7a58"),
        ["stone"] = Color.Parse("#b9b2a8"),
        ["wood"] = Color.Parse("#c8b090"),
        ["sand"] = Color.Parse("#e2c999"),
        ["snow"] = Color.Parse("#f2f7fc"),
    };

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Mixer mixer = null!;
    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private readonly ParticleSystem dust = new()
    {
        Sprite = Sprite.Puff,
        PlaysAtOnce = false,
        Shape = EmitterShape.Dome(0.08f),
        Speed = (0.25f, 0.7f),
        Lifetime = (0.4f, 0.8f),
        Drag = 2,
        Size = (0.12f, 0.26f),
        Angle = (0, 360),
        Spin = (-40, 40),
        SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.5f)),
        ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
    };

    private Animator? animator;
    private Voice? flight;
    private double lastStep = double.NegativeInfinity;

    /// <summary>The layers that count as ground.</summary>
    public uint GroundMask { get; set; } = Layers.All;

    private bool IsHeard => configs.Get<MovementSystemRemoteConfig>().FootstepsEnabled;

    public void OnJumpStart()
    {
        if (!IsHeard) return;
        mixer.Play("jump", Transform);
        flight?.Stop();
        flight = mixer.Play("jump_air", Transform);
    }

    public void OnJumpEnd(bool landed)
    {
        flight?.Stop();
        flight = null;
        if (landed && IsHeard) Step();
    }

    protected override void OnCreate() => Object.Children.Add(new("Dust") { Components = { dust } });

    protected override void OnEnable()
    {
        animator = Object.GetInTree<Animator>();
        animator?.EventReached += Hear;
    }

    protected override void OnDisable()
    {
        animator?.EventReached -= Hear;
        flight?.Stop();
        flight = null;
    }

    private void Hear(AnimationEvent step)
    {
        if (step.Text == FootstepEventName && step.Weight >= LeastWeight && time.Scaled - lastStep >= ShortestInterval && IsHeard) Step();
    }

    private void Step()
    {
        lastStep = time.Scaled;
        var ground = physics.Raycast(Transform.WorldPosition + Vector3.UnitY * RayStart, -Vector3.UnitY, RayLength, GroundMask,
            where: shape => !shape.Object.IsBelow(Object));
        var surface = ground is { Shape.Surface: var name } && Surfaces.ContainsKey(name) ? name : DefaultSurface;
        mixer.Play($"step_{surface}", Transform).Reach = Reach;
        if (ground is not { } found) return;
        dust.Transform.WorldPosition = found.Point;
        dust.Transform.WorldRotation = Turn.Between(Vector3.UnitY, found.Normal);
        dust.Colors = Surfaces[surface].WithAlpha(DustAlpha);
        dust.Emit(DustPuffs);
    }
}
