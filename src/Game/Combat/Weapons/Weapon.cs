using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Weapons;

/// <summary>The bow, axe or spear in a fighter's hand. Launches the projectiles and pools them.</summary>
public sealed class Weapon : AttributableScenelet
{
    private const float DistanceToBeFollowed = 3; // metres; a shot that passes this near is followed by a camera
    private const float BodyHeight = 1; // metres above the feet: the target point of a shot at a fighter
    public const int MaxProjectilesCount = 6; // in the world; the oldest one is removed for the next

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly IDamageService damageService = null!;
    [Inject] private readonly ProjectileFlightHaptics flightHaptics = null!;
    [Inject] private readonly MovementSwitch movement = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly RandomSource random = null!;
    [Inject] private readonly DataManager registry = null!;

    private readonly List<Projectile> projectiles = []; // ordered by their last shot
    private IAttributable? item;
    private Projectile? template;
    private Pool? pool;
    private int skillChance;

    /// <summary>The weapon itself is thrown, like an axe or a spear.</summary>
    public bool IsHideWeaponOnShot { get; set; }

    public event Action<Projectile>? OnShotStarted;

    /// <summary>Raised once for each shot, whatever has ended the flight.</summary>
    public event Action<Projectile>? OnShotEnded;

    public event Action<Projectile, IAttributable>? OnProjectileHitDamageableTarget;

    /// <summary>"Bow", "Axe" or "Spear".</summary>
    public string Id => this.GetAttribute<StaticsTag, IdAttribute>()?.Value ?? "";

    /// <summary>The item and the projectile are loaded, so it can shoot.</summary>
    public bool IsReady => pool is not null;

    /// <summary>Damage of each hit, before the multiplier of the hit zone.</summary>
    public float Damage { get; private set; }

    public bool IsBackgroundMatchWeapon => this.ContainAttribute<DynamicsTag, BackgroundMatchWeaponAttribute>();

    /// <summary>Template of the projectile.</summary>
    public Projectile? ProjectileBlueprint => template;

    /// <summary>Default launch position of the next shot.</summary>
    public Transform? ShootPoint => this.GetAttribute<DynamicsTag, ShootPointAttribute>()?.Value;

    public void SetShootPoint(Transform place)
    {
        this.AddAttribute<DynamicsTag, ShootPointAttribute>();
        this.GetAttribute<DynamicsTag, ShootPointAttribute>()!.SetValue(place);
    }

    public void SetDamage(float damage) => Damage = damage;

    /// <summary>Probability of the weapon's skill for each shot, in per cent.</summary>
    public void SetSkillChance(int percent) => skillChance = percent;

    public EquipmentSlotType GetWeaponType() => item?.GetAttribute<StaticsTag, WeaponTypeAttribute>()?.ToSlotType ?? EquipmentSlotType.Bow;

    public async Task LoadWeaponAsync(string itemId)
    {
        item = await items.GetItemWithAssetsAsync(itemId);
        template = item?.GetAttribute<StaticsTag, ProjectileBlueprintAttribute>()?.Value;
        if (template is null || IsDestroyed) return;
        pool = new(World, template.Object.Clone);
        pool.Prepare(MaxProjectilesCount);
        await Wait.NextFrame(WhileAlive);
        Object.GetInTree<BowString>()?.InstantiateArrow(template);
    }

    /// <summary>Shoots along the forward axis of the shoot point.</summary>
    /// <param name="force">Impulse of the launch, the weapon's own included.</param>
    /// <param name="targetPosition">Position of the target's feet.</param>
    public Projectile Shoot(float force, Vector3 targetPosition, Transform shootPoint)
    {
        if (pool is null) throw new InvalidOperationException($"{this} is not ready to shoot.");
        var isPlayer = this.ContainAttribute<DynamicsTag, PlayerBelongAttribute>();
        var direction = FindShootVector(shootPoint);
        var target = targetPosition + Vector3.UnitY * BodyHeight;
        var willHit = Foresee(shootPoint, direction, force, target);

        var projectile = CreateProjectile(pool, shootPoint);
        if (isPlayer) projectile.SetPlayerBelong();
        else projectile.SetBotBelong();
        if (isPlayer && configs.Get<AimingRemoteConfig>() is { IsEnabled: true, Trail: { Enabled: true } trail })
            projectile.Effects?.ApplyTrailOverride(trail.Time, trail.WidthScale);
        if (willHit && projectile is RotatedProjectile tumbling) tumbling.ArriveAt(target, random);
        projectile.CanStun = random.Range(1, 101) <= skillChance && item?.ContainAttribute<EffectsTag, StunAttribute>() is true;
        projectile.Shoot(direction, force);

        if (!IsBackgroundMatchWeapon) flightHaptics.TrackProjectile(projectile, GetWeaponType());
        OnShotStarted.Raise(projectile, this);
        events.Fire(new CharacterShotEvent(isPlayer, IsBackgroundMatchWeapon));
        if (IsHideWeaponOnShot) this.AddAttribute<EffectsTag, HideMeshAttribute>();
        return projectile;
    }

    protected override void OnCreate()
    {
        this.AddAttribute<DynamicsTag, ProjectileAttribute>(); // so that listeners can subscribe from now on
        LoadWeaponAsync(this.GetAttribute<StaticsTag, ItemAttribute>()?.Value ?? "").Forget();
    }

    protected override void OnDestroy()
    {
        foreach (var projectile in projectiles) projectile.Object.Destroy();
        pool?.Clear();
    }

    /// <summary>Predicts whether the shot will hit, and marks the weapon accordingly.</summary>
    private bool Foresee(Transform shootPoint, Vector3 direction, float force, Vector3 target)
    {
        this.RemoveAttribute<EffectsTag, ShouldFollowEffectAttribute>();
        var willHit = MathShotSimulation.FastCheck(
            shootPoint.WorldPosition, direction, force / template!.Mass, target, DistanceToBeFollowed, movement.IsPositionChangeEnabled);
        if (willHit) this.AddAttribute<EffectsTag, ShouldFollowEffectAttribute>();
        return willHit;
    }

    /// <summary>Direction of a shot with the weapon's scatter, sideways and in strength.</summary>
    private Vector3 FindShootVector(Transform shootPoint)
    {
        var strength = ScatterOf<VerticalProjectileScatterAttribute>();
        var side = ScatterOf<HorizontalProjectileScatterAttribute>();
        return shootPoint.Forward * (1 + strength * 0.5f) + shootPoint.Right * side;

        float ScatterOf<T>() where T : FloatAttribute =>
            this.GetAttribute<StaticsTag, T>()?.Value is { } most ? random.Range(-most, most) : 0;
    }

    private Projectile CreateProjectile(Pool pool, Transform shootPoint)
    {
        if (projectiles.Count >= MaxProjectilesCount) Despawn(projectiles[0]); // frees a place
        var made = pool.Take(Object.Root);
        var projectile = made.Require<Projectile>();
        projectile.ResetState();
        made.Transform.WorldPosition = shootPoint.WorldPosition;
        made.Transform.WorldRotation = shootPoint.WorldRotation * template!.Transform.Rotation;
        projectile.SetDamage(Damage, damageService);
        if (registry.GetData<Arena>(Arena.Id) is { } arena) projectile.MinYPositionAt = arena.GetLowestFlight;
        projectile.OnHit += HandleOnHit;
        projectile.OnHitDamageableTarget += HandleHitTarget;
        projectile.OnRequestDespawn += Despawn;
        projectiles.Add(projectile);
        Announce(projectile);
        return projectile;
    }

    private void HandleOnHit(Projectile projectile)
    {
        if (this.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value == projectile) Announce(null);
        OnShotEnded.Raise(projectile, this);
        events.Fire(new CharacterProjectileHitEvent(projectile.IsBelongPlayer, IsBackgroundMatchWeapon, projectile.IsHitDamageable));
    }

    private void HandleHitTarget(Projectile projectile, IAttributable target) =>
        OnProjectileHitDamageableTarget.Raise(projectile, target, this);

    private void Despawn(Projectile projectile)
    {
        projectiles.Remove(projectile);
        projectile.CleanupForForcedDespawn();
        pool?.Return(projectile.Object);
    }

    /// <summary>Publishes the projectile that is in the air.</summary>
    private void Announce(Projectile? projectile) => this.GetAttribute<DynamicsTag, ProjectileAttribute>()?.SetValue(projectile);
}
