using Farshot.Engine;

namespace Farshot.Game.UI.Effects;

/// <summary>Plays one flight of <see cref="MovingParticles"/> to a target, and tells the target of each arrival.</summary>
public sealed class ParticlesPlayer : Component
{
    public required MovingParticles Particles { get; set; }

    /// <summary>Seconds before and after the flight.</summary>
    public float StartDelay { get; set; } = 0.3f;
    public float EndDelay { get; set; } = 0.3f;

    /// <summary>Completes when the last particle has arrived. The particles' object stays active.</summary>
    public async Task Play(IParticlesTarget target)
    {
        var isOver = false;
        await Wait.Seconds(StartDelay, cancel: WhileAlive);
        Particles.Target = target.ParticlesTarget;
        Particles.OnParticlesHit += target.HandleParticlesHit;
        Particles.OnParticlesDie += End;
        Particles.Object.Active = true;
        try { await Wait.Until(() => isOver, WhileAlive); }
        finally
        {
            Particles.OnParticlesHit -= target.HandleParticlesHit;
            Particles.OnParticlesDie -= End;
        }
        await Wait.Seconds(EndDelay, cancel: WhileAlive);

        void End() => isOver = true;
    }
}

/// <summary>Where particles fly to: a counter, a chest.</summary>
public interface IParticlesTarget
{
    Transform ParticlesTarget { get; }

    void HandleParticlesHit();
}
