using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>
/// Particle attractor: takes over the particles of a system after a share of their lifetime and moves them to a target, where each
/// arrives at the end of its lifetime. It takes the particles that live when it first sees any; later ones are left alone.
/// </summary>
public sealed class MovingParticles : Component
{
    private readonly RandomSource chance = new(1); // a separate random source: an effect must not change results of matches
    private readonly List<Flight> flights = []; // in the order of the system's particles
    private bool isInitialized;

    /// <summary>The moved system; by default the one on the same object.</summary>
    public ParticleSystem? System { get; set; }

    public Transform? Target { get; set; }

    /// <summary>Share of the lifetime after which a particle leaves its own way.</summary>
    public float FlightStart { get; set; }

    public Ease Ease { get; set; } = Ease.InQuad;

    /// <summary>Effect that is copied to the target for an arrival, with this probability from 0 to 1.</summary>
    public SceneObject? HitEffect { get; set; }
    public float HitEffectProbability { get; set; }

    /// <summary>Raised for each arrival but that of the last particle, which raises <see cref="OnParticlesDie"/>.</summary>
    public event Action? OnParticlesHit;
    public event Action? OnParticlesDie;

    protected override void OnLateUpdate()
    {
        System ??= Object.Require<ParticleSystem>();
        if (!isInitialized) Initialize(System);
        if (Target.Live is not { } target) return;
        var to = System.IsLocal && Matrix4x4.Invert(System.Transform.ToWorld, out var toLocal)
            ? Vector3.Transform(target.WorldPosition, toLocal) : target.WorldPosition;
        var particles = System.Particles;
        for (var i = 0; i < Math.Min(particles.Length, flights.Count); i++) Move(ref particles[i], flights[i], to);
    }

    protected override void OnDisable()
    {
        foreach (var flight in flights) flight.Tween?.Kill();
        flights.Clear();
    }

    private void Initialize(ParticleSystem system)
    {
        if (system.Count == 0) return;
        foreach (var _ in system.Particles) flights.Add(new());
        flights[^1].IsLast = true;
        isInitialized = true;
    }

    private void Move(ref Particle particle, Flight flight, Vector3 to)
    {
        if (flight.Tween is not null) (particle.Position, particle.Velocity) = (flight.Position, Vector3.Zero);
        else if (particle.Age >= FlightStart)
        {
            flight.Position = particle.Position;
            flight.Tween = Tween.To(flight, static flight => flight.Position, static (flight, at) => flight.Position = at, to, particle.Remaining)
                .With(Ease).Then(() => Arrive(flight));
        }
    }

    private void Arrive(Flight flight)
    {
        if (flight.IsLast)
        {
            OnParticlesDie?.Invoke();
            return;
        }
        OnParticlesHit?.Invoke();
        flights.Remove(flight);
        if (HitEffect is null || Target.Live is not { } target || chance.Unit() >= HitEffectProbability) return;
        var effect = HitEffect.Clone();
        effect.Transform.Position = target.WorldPosition;
        Object.Root.Children.Add(effect);
        var burst = effect.Require<ParticleSystem>();
        burst.WhenDone = ParticleSystem.StopAction.Destroy;
        burst.Play();
    }

    private sealed class Flight
    {
        public Tween? Tween { get; set; }
        public Vector3 Position { get; set; }
        public bool IsLast { get; set; }
    }
}
