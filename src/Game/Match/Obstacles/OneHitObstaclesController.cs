using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Detects hits on the arena's crates.</summary>
public sealed class OneHitObstaclesController : Component
{
    [Inject] private readonly DataManager registry = null!;

    private IReadOnlyList<IHittable> crates = [];

    /// <summary>Whether a crate was hit since this was last set to false.</summary>
    [NotAuthored] public bool IsHit { get; set; }

    protected override void OnEnable()
    {
        crates = registry.GetData<Arena>(Arena.Id) is { } arena ? PhysicObstacle.AllOf(arena) : [];
        foreach (var crate in crates) crate.OnHit += HandleHit;
    }

    protected override void OnDisable()
    {
        foreach (var crate in crates) crate.OnHit -= HandleHit;
    }

    private void HandleHit() => IsHit = true;
}
