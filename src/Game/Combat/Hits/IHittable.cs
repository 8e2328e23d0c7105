using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Hits;

/// <summary>An object that reacts to hits, such as a ragdoll or a crate.</summary>
public interface IHittable
{
    /// <summary>Name for feats and statistics.</summary>
    string Name { get; }

    /// <summary>Raised after a hit.</summary>
    event Action? OnHit;

    /// <param name="struck">The exact object that was struck, for instance a limb.</param>
    /// <param name="direction">Horizontal, with a length of 1.</param>
    void Hit(SceneObject? struck, SceneObject projectile, Vector3 position, Vector3 direction, float force);
}
