using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>A corner of a path.</summary>
/// <param name="Jump">Set when the point is reached by a jump.</param>
public readonly record struct PathPoint(Vector3 Position, Jump? Jump = null);
