using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;

namespace Farshot.Game.Feedback.Audio;

/// <summary>
/// Lets a fighter be heard as he walks and jumps: each step of a movement asks the ground what it is made of, sounds like
/// it and raises its dust. It stands on the fighter's root.
/// </summary>
public sealed class FootstepAudioPlayer : Component, IJumpListener
{
    private const string DefaultSurface = "grass";
    private const float RayStart = 0.5f;
    private const float RayLength = 1.5f;
    private const double ShortestInterval = 0.15;
    private const float LeastWeight = 0.5f; // a movement that is fading out must not be heard

    private static readonly HashSet<string> Surfaces = ["grass", "stone", "wood", "sand", "snow"];

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Mixer mixer = null!;
    [Inject] private readonly PhysicsSpace physics = null!;

    private Animator? animator;
    private Voice? flight;
    private double lastStep = double.NegativeInfinity;

    /// <summary>The layers that count as ground.</summary>
    public uint GroundMask { get; set; } = Layers.All;

    /// <summary>What rises where a foot is set down; up is away from the ground.</summary>
    public ParticleSystem? Dust { get; set; }

    public void OnJumpStart()
    {
        mixer.Play("jump", Transform);
        flight?.Stop();
        flight = mixer.Play("jump_air", Transform);
    }

    public void OnJumpEnd(bool landed)
    {
        flight?.Stop();
        flight = null;
        if (!landed) return;
        mixer.Play("landing", Transform);
        Step();
    }

    protected override void OnEnable()
    {
        animator = Object.GetInTree<Animator>();
        if (animator is not null) animator.EventReached += Hear;
    }

    protected override void OnDisable()
    {
        if (animator is not null) animator.EventReached -= Hear;
        flight?.Stop();
        flight = null;
    }

    private void Hear(AnimationEvent step)
    {
        if (step.Text == "step" && step.Weight >= LeastWeight && time.Scaled - lastStep >= ShortestInterval) Step();
    }

    private void Step()
    {
        lastStep = time.Scaled;
        var ground = physics.Raycast(Transform.WorldPosition + Vector3.UnitY * RayStart, -Vector3.UnitY, RayLength, GroundMask,
            where: shape => !shape.Object.IsBelow(Object));
        var surface = ground?.Shape.Surface ?? DefaultSurface;
        mixer.Play($"step_{(Surfaces.Contains(surface) ? surface : DefaultSurface)}", Transform);
        if (ground is null || Dust is null) return;
        Dust.Transform.WorldPosition = ground.Value.Point;
        Dust.Play();
    }
}
