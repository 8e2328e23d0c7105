using System.Numerics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>A projectile fell into water.</summary>
public readonly record struct AnyWaterHitEvent(Vector3 Point, Vector3 Normal);

/// <summary>A projectile struck the ground or a thing that stands on it.</summary>
/// <param name="Surface">What that is made of: "grass", "stone".</param>
public readonly record struct AnyGroundHitEvent(Vector3 Point, Vector3 Normal, string Surface);
