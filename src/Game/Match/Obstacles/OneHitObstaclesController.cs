using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Tells a match when one of its obstacles was struck, as long as that matters.</summary>
public sealed class OneHitObstaclesController : Component
{
    [Inject] private readonly DataManager registry = null!;

    private bool isNotifyOnHit;

    /// <summary>What is heard; the arena's crates when nobody says.</summary>
    public IReadOnlyList<IHittable>? Hittables { get; set; }

    public event Action? OnHit;

    public void EnableNotify() => isNotifyOnHit = true;
    public void DisableNotify() => isNotifyOnHit = false;

    protected override void OnEnable()
    {
        Hittables ??= registry.GetData<Arena>(Arena.Id) is { } arena ? PhysicObstacle.AllOf(arena) : [];
        foreach (var hittable in Hittables) hittable.OnHit += HandleHit;
    }

    protected override void OnDisable()
    {
        foreach (var hittable in Hittables ?? []) hittable.OnHit -= HandleHit;
    }

    private void HandleHit()
    {
        if (isNotifyOnHit) OnHit.Raise(this);
    }
}
