using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Makes the crates around the fighter on whom it stands see-through.</summary>
public sealed class ObstacleTransparencyController : Component
{
    private const int MostObstacles = 10;
    private const float FadeSeconds = 0.2f;
    private const float Radius = 3; // metres
    private const float Alpha = 0.25f; // what is left to be seen of them

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private readonly List<Shape> near = [];
    private readonly List<MeshRenderer> seeThrough = [];
    private bool isPaused;

    public void SetPause(bool value) => isPaused = value;

    /// <summary>Looks once, and makes see-through what it finds. Does nothing while it is paused.</summary>
    public void EnableTransparency()
    {
        if (isPaused || IsDestroyed) return;
        physics.OverlapSphere(Transform.WorldPosition, Radius, near, layers.Mask(LayerNames.PhysicObstacle));
        foreach (var obstacle in near.Take(MostObstacles).Select(static shape => shape.Object.Get<MeshRenderer>()).OfType<MeshRenderer>())
        {
            if (seeThrough.Contains(obstacle)) continue;
            seeThrough.Add(obstacle);
            obstacle.FadeTo(Alpha, FadeSeconds);
        }
    }

    public void DisableTransparency()
    {
        foreach (var obstacle in seeThrough)
            if (!obstacle.IsDestroyed) obstacle.FadeTo(1, FadeSeconds);
        seeThrough.Clear();
    }
}
