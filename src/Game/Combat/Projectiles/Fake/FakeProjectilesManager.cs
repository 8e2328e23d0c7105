using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Adds stuck projectiles to a fighter that was hit before the match. It belongs on the fighter.</summary>
public sealed class FakeProjectilesManager : Component
{
    [Inject] private readonly RandomSource random = null!;

    private readonly List<Projectile> spawned = [];
    private List<FakeProjectileSpawnPoint>? places;

    /// <summary>Templates with attachment points, and the bones for them.</summary>
    public IReadOnlyList<(HumanBone Placement, SceneObject Blueprint)> ContainerBlueprints { get; set; } = [];

    /// <summary>Adds projectiles, and distributes all of them over the free points; surplus ones share the last point.</summary>
    public void PopulateFakeProjectiles(Projectile template, WeaponTypeAttribute? weaponType, int projectilesCount)
    {
        places ??= CreatePlaces();
        for (var i = 0; i < projectilesCount; i++)
        {
            var projectile = template.Object.Clone().Require<Projectile>();
            projectile.IsFake = true;
            Object.Children.Add(projectile.Object);
            spawned.Add(projectile);
        }
        var weapon = weaponType?.ToSlotType ?? EquipmentSlotType.Bow;
        if (Object.GetAllInTree<FakeProjectilesGroup>().Find(group => group.Weapon == weapon) is not { } look)
        {
            Log.Error($"There is no FakeProjectileGroup for projectile type {(weapon is EquipmentSlotType.Bow ? "Arrow" : $"{weapon}")}");
            return;
        }
        var free = places.FindAll(static place => place.IsFree);
        random.Shuffle(free);
        if (free.Count == 0) return;
        for (var i = 0; i < spawned.Count; i++) free[Math.Min(i, free.Count - 1)].SetProjectile(spawned[i], look).Forget();
    }

    protected override void OnDestroy()
    {
        foreach (var projectile in spawned) projectile.Object.Destroy();
    }

    private List<FakeProjectileSpawnPoint> CreatePlaces()
    {
        List<FakeProjectileSpawnPoint> created = [];
        var figure = Object.GetInTree<Figure>();
        foreach (var (bone, blueprint) in ContainerBlueprints)
        {
            if (figure?.Bone(bone) is not { } place) continue;
            var container = blueprint.Clone();
            place.Children.Add(container);
            created.AddRange(container.GetAllInTree<FakeProjectileSpawnPoint>(inactive: false));
        }
        return created;
    }
}
