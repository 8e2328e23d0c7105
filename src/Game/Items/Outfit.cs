using Farshot.Engine.Graphics;

namespace Farshot.Game.Items;

/// <summary>A dressed fighter: which models to load and in which colours to draw them.</summary>
/// <param name="Parts">Models that share the skeleton of the cast.</param>
/// <param name="Weapon">The model in the hand, without any offset on the joint that <see cref="WeaponJoint"/> names.</param>
/// <param name="Flight">What flies when the weapon shoots or is thrown.</param>
public sealed record Outfit(IReadOnlyList<string> Parts, string? Weapon, string? Flight, string WeaponJoint, Palette Palette);
