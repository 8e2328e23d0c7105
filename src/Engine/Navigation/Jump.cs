using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>One direction of a <see cref="JumpLink"/>.</summary>
public readonly record struct Jump(Vector3 From, Vector3 To);
