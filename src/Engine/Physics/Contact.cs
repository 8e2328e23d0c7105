using System.Numerics;

namespace Farshot.Engine.Physics;

/// <summary>Two bodies that began to touch in the last step, as one of them sees it.</summary>
/// <param name="Other">The body that was touched.</param>
/// <param name="Normal">Points out of the other body.</param>
/// <param name="Speed">How fast the two came together along the normal, before they bounced off.</param>
public readonly record struct Contact(Body Other, Vector3 Point, Vector3 Normal, float Speed);
