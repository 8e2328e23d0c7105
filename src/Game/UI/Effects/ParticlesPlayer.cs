using Farshot.Engine;

namespace Farshot.Game.UI.Effects;

/// <summary>Lets icons fly into something and waits for them. The wait ends whatever happens to them on the way.</summary>
public sealed class ParticlesPlayer : Component
{
    /// <summary>Switched off until they fly.</summary>
    public required MovingParticles MovingParticles { get; set; }

    /// <summary>Seconds before the first one starts, and after the last one has arrived.</summary>
    public float StartDelay { get; set; } = 0.3f;
    public float EndDelay { get; set; } = 0.3f;

    public async Task Play(IParticlesTarget particlesTarget)
    {
        await Wait.Seconds(StartDelay);
        if (MovingParticles.Live is not { } particles) return;
        TaskCompletionSource end = new();
        void End() => end.TrySetResult();
        particles.OnParticlesHit += particlesTarget.HandleParticlesHit;
        particles.OnParticlesDie += End;
        particles.Object.Active = false; // those of an earlier flight, if they are still on their way
        particles.Target = particlesTarget.ParticlesTarget;
        particles.Object.Active = true;
        if (particles.IsFlying) await Wait.AtMost(particles.Duration + 1, end.Task, Clock.Scaled);
        particles.OnParticlesHit -= particlesTarget.HandleParticlesHit;
        particles.OnParticlesDie -= End;
        await Wait.Seconds(EndDelay);
    }
}
