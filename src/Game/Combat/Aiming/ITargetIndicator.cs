using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Marker that floats above an opponent and fades while the aim line covers it.</summary>
public interface ITargetIndicator
{
    /// <summary>Screen bounds in pixels from the top left; null when the camera does not see it.</summary>
    (Vector2 Min, Vector2 Max)? GetScreenRect(Camera camera);

    /// <param name="alpha">1 is fully visible.</param>
    void SetFade(float alpha);
}
