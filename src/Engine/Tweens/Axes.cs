using System.Numerics;

namespace Farshot.Engine.Tweens;

/// <summary>The components of a vector that a tween changes.</summary>
[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Z = 4, All = X | Y | Z }

public static class AxesExtensions
{
    extension(Axes axes)
    {
        /// <summary>The old vector with the selected components of the new one.</summary>
        public Vector3 Replace(Vector3 old, Vector3 value) => new(
            (axes & Axes.X) != 0 ? value.X : old.X,
            (axes & Axes.Y) != 0 ? value.Y : old.Y,
            (axes & Axes.Z) != 0 ? value.Z : old.Z);
    }
}
