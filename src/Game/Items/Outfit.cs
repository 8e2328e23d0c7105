using Farshot.Engine.Graphics;

namespace Farshot.Game.Items;

/// <summary>The models and colours of a dressed fighter.</summary>
/// <param name="Parts">Models that share the common skeleton.</param>
/// <param name="Weapon">The model in the hand, attached without an offset to the joint <see cref="WeaponJoint"/>.</param>
/// <param name="Flight">The model of the projectile when the weapon shoots or is thrown.</param>
public sealed record Outfit(IReadOnlyList<string> Parts, string? Weapon, string? Flight, string WeaponJoint, Palette Palette);
