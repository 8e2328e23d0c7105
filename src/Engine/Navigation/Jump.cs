using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>One direction of a <see cref="JumpLink"/>.</summary>
public readonly record struct Jump(JumpLink Link, Vector3 From, Vector3 To);
