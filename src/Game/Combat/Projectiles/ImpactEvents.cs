using System.Numerics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Raised when a projectile has hit water.</summary>
public readonly record struct AnyWaterHitEvent(Vector3 Point, Vector3 Normal);

/// <summary>Raised when a projectile has hit the ground or an object on it.</summary>
/// <param name="Surface">Material, for instance "grass" or "stone".</param>
public readonly record struct AnyGroundHitEvent(Vector3 Point, Vector3 Normal, string Surface);
