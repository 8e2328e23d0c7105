using System.Numerics;
using Farshot.Engine.Cameras;

namespace Farshot.Game.Combat.Aiming;

/// <summary>The mark that floats above an opponent. It makes way for the aim line.</summary>
public interface ITargetIndicator
{
    /// <summary>Where the camera sees it, in pixels from the top left; null when it does not.</summary>
    (Vector2 Min, Vector2 Max)? GetScreenRect(Camera camera);

    /// <param name="alpha">1 is fully visible.</param>
    void SetFade(float alpha);
}
