using Farshot.Engine;

namespace Farshot.Game.UI.Effects;

/// <summary>Something that rewards fly into: a counter, a bar, a chest.</summary>
public interface IParticlesTarget
{
    Transform ParticlesTarget { get; }

    /// <summary>One has arrived.</summary>
    void HandleParticlesHit();
}
