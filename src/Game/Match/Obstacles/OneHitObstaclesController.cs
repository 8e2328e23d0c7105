using Farshot.Engine;
using Farshot.Game.Combat.Hits;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Tells a match when one of its obstacles was struck, as long as that matters.</summary>
public sealed class OneHitObstaclesController : Component
{
    private bool isNotifyOnHit;

    /// <summary>What is heard; the arena's crates when nobody says.</summary>
    public IReadOnlyList<IHittable>? Hittables { get; set; }

    public event Action? OnHit;

    public void EnableNotify() => isNotifyOnHit = true;
    public void DisableNotify() => isNotifyOnHit = false;

    protected override void OnEnable()
    {
        foreach (var hittable in Hittables ?? []) hittable.OnHit += HandleHit;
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
