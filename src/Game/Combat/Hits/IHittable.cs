using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Hits;

/// <summary>Something that a blow knocks over or breaks: a fighter's body, a crate.</summary>
public interface IHittable
{
    /// <summary>How feats and statistics call it.</summary>
    string Name { get; }

    /// <summary>Raised when it has taken a blow.</summary>
    event Action? OnHit;

    /// <param name="struck">The very object that was struck, a limb for instance.</param>
    /// <param name="direction">Level, of length 1.</param>
    void Hit(SceneObject? struck, SceneObject projectile, Vector3 position, Vector3 direction, float force);
}
