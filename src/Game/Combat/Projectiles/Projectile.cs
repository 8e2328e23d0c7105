using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback;
using Farshot.Game.Match.Remote;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>
/// An arrow, an axe or a spear. Its own place is the point that strikes: it flies exactly as <see cref="Flight"/> says, and
/// after each physics step everything in its way is asked whether it was met. However a flight ends, in a body, in the grass,
/// in the depth or because somebody took the projectile away, it ends once, with one <see cref="OnHit"/>.
/// </summary>
public class Projectile : AttributableScenelet
{
    private const float SecondsAfterWater = 0.4f;
    private const float SecondsAfterSky = 0.8f;
    private const float SecondsBeforeParking = 1;

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly ProjectileSweep sweep = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly IHapticsManager haptics = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private readonly List<SceneObject> stuckCopies = [];
    private readonly List<Hit> sensed = [];
    private Flight flight;
    private float flown;
    private Vector3 start;
    private Vector3 before;
    private Vector3 now;
    private IDamageService? damageService;
    private FrameTime.ScaleRequest? slowMotion;
    private bool isEndDue;
    private bool isParking;

    /// <summary>In kilograms. An impulse of 25 makes one kilogram fly at 25 metres a second.</summary>
    public float Mass { get; set; } = 1;

    /// <summary>How hard it pushes what it strikes.</summary>
    public float Force { get; set; } = 60;

    /// <summary>Whatever flies lower is lost.</summary>
    public float MinYPosition { get; set; } = -20;

    /// <summary>Where it waits, unseen, while its copy stays in a body.</summary>
    public Vector3 ResetPositionValue { get; set; } = new(0, 40, 0);

    /// <summary>What cameras follow when the projectile itself tumbles.</summary>
    public SceneObject? StabilizedChild { get; set; }

    /// <summary>What remains in a body, and fades before the projectile is taken away.</summary>
    public ModelRenderer? MainRenderer { get; set; }

    public ProjectileEffects? Effects { get; set; }
    public SkillsVFXController? SkillsVFX { get; set; }

    /// <summary>For show: never flies and never hurts.</summary>
    public bool IsFake { get; set; }

    /// <summary>Raised once for each shot, when its flight ends. What the shot did can be read now; a moment later it may be reset.</summary>
    public event Action<Projectile>? OnHit;

    /// <summary>Raised after <see cref="OnHit"/>, with the fighter who was struck.</summary>
    public event Action<Projectile, IAttributable>? OnHitDamageableTarget;

    /// <summary>Raised with the record of the hit, when the fighter has taken it.</summary>
    public event Action<DamageData>? OnDamageProvided;

    /// <summary>Raised when it flies into the space of a trigger.</summary>
    public event Action<Trigger>? OnSensorEnterEvent;

    /// <summary>It is no longer needed where it is.</summary>
    public event Action<Projectile>? OnRequestDespawn;

    public bool IsFly { get; private set; }

    /// <summary>False once it was taken away by force, or destroyed.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>This shot stuns whom it strikes.</summary>
    [NotAuthored] public bool CanStun { get; set; }

    /// <summary>
    /// While it is set it says where the projectile goes next, given where it is, in place of the law of flight.
    /// What comes in the way is struck all the same. Without it the projectile falls from where it is.
    /// </summary>
    [NotAuthored]
    public Func<Vector3, Vector3>? Steering
    {
        get;
        set => (field, flight, flown) = (value, new(now, default), 0);
    }

    public float Damage { get; private set; }
    public bool IsHit { get; private set; }
    public bool IsHitDamageable { get; private set; }
    public bool IsBelongPlayer { get; private set; }

    /// <summary>The name of the thing that this shot pushed.</summary>
    public string HittableName { get; private set; } = "";

    /// <summary>The place of the wound: the copy that stays there and goes with the body.</summary>
    public SceneObject? LastHitPoint { get; private set; }

    /// <summary>As it was given to the shot, scatter included; not of length 1.</summary>
    public Vector3 ShootDirection { get; private set; }

    public Vector3 LastImpactPoint { get; private set; }
    public Vector3 LastImpactNormal { get; private set; } = Vector3.UnitY;
    public bool HasLastImpactPoint { get; private set; }

    public Transform CameraFollowPoint => (StabilizedChild.Live ?? Object).Transform;

    /// <summary>How many metres over the ground it has come.</summary>
    protected float Way => new Vector2(Transform.WorldPosition.X - start.X, Transform.WorldPosition.Z - start.Z).Length();

    public void SetDamage(float value, IDamageService service) => (Damage, damageService) = (value, service);

    public void SetPlayerBelong() => IsBelongPlayer = true;

    public void SetBotBelong()
    {
        IsBelongPlayer = false;
        Effects?.RestoreTrail();
    }

    /// <summary>Lets it fly from where it is.</summary>
    /// <param name="vector">The direction; a longer one flies faster.</param>
    /// <param name="force">The impulse along it.</param>
    public virtual void Shoot(Vector3 vector, float force)
    {
        if (IsFake) return;
        EndFlight(); // of a shot that is still in the air
        (ShootDirection, HittableName) = (vector, "");
        (HasLastImpactPoint, isParking, IsHit, IsHitDamageable) = (false, false, false, false);
        start = before = now = Transform.WorldPosition;
        Steering = null;
        flight = new(now, vector * (force / Mass));
        IsFly = isEndDue = true;
        physics.Stepped += Fly;
        Effects?.StartFlight();
        if (CanStun) SkillsVFX?.EnableVFX(SkillsVFXController.StunShot);
    }

    /// <summary>Lets time run at this scale until the flight ends, whatever ends it.</summary>
    public void SlowTimeWhileFlying(float scale)
    {
        slowMotion?.Dispose();
        slowMotion = IsFly ? time.RequestScale(scale) : null;
    }

    public void ProvideDamage(DamageReceiver receiver)
    {
        if (IsFake || damageService?.ProvideDamage(receiver, this) is not { } data) return;
        receiver.ReceiveDamage(data);
        OnDamageProvided.Raise(data, this);
    }

    /// <summary>Stays on something that moves, as seen from there.</summary>
    public void Follow(SceneObject target, Vector3 localPosition, Quaternion localRotation)
    {
        target.Children.Add(Object);
        (Transform.Position, Transform.Rotation) = (localPosition, localRotation);
    }

    /// <summary>What stays on the struck thing: the newest copy in a body, or this projectile.</summary>
    public SceneObject GetFollowedObject() => LastHitPoint.Live ?? Object;

    /// <summary>As good as new, with nobody listening.</summary>
    public void ResetState()
    {
        EndFlight();
        Effects?.RestoreTrail();
        if (MainRenderer is not null) (MainRenderer.Tint, MainRenderer.Enabled) = (Color.White, true);
        (IsBelongPlayer, IsHit, IsHitDamageable, CanStun, HasLastImpactPoint, isParking) = (false, false, false, false, false, false);
        (OnHit, OnHitDamageableTarget, OnDamageProvided, OnSensorEnterEvent, OnRequestDespawn) = (null, null, null, null, null);
        IsAlive = true;
    }

    /// <summary>Before it is taken away: its flight is over, and its copies go with it.</summary>
    public void CleanupForForcedDespawn()
    {
        EndFlight();
        IsAlive = false;
        foreach (var copy in stuckCopies) copy.Destroy();
        stuckCopies.Clear();
    }

    /// <summary>Somebody who heard of the hit took it away.</summary>
    private bool IsGone => IsDestroyed || !IsRunning;

    /// <summary>Turns it along its flight; a plain projectile stays as it left.</summary>
    protected virtual void TurnInFlight(Vector3 velocity) { }

    protected override void OnDisable() => ResetState();

    protected override void OnDestroy() => CleanupForForcedDespawn();

    protected override void OnUpdate()
    {
        if (IsFly) Show(time.BetweenSteps);
    }

    /// <summary>Draws it between its last two places, as everything else that physics moves.</summary>
    private void Show(float part)
    {
        Transform.WorldPosition = Vector3.Lerp(before, now, part);
        TurnInFlight((now - before) / PhysicsSpace.StepLength);
    }

    private void Fly()
    {
        if (!IsFly) return;
        before = now;
        flown += PhysicsSpace.StepLength;
        now = Steering?.Invoke(now) ?? flight.At(flown);
        Show(1);
        var hit = sweep.Cast(before, now, where: static shape => shape.Object.Get<DamageReceiver>() is not { IsSolid: false });
        Sense(hit?.Point ?? now);
        if (hit is { } struck) Strike(struck);
        else if (now.Y <= MinYPosition) FallOut();
    }

    private void Sense(Vector3 to)
    {
        if (OnSensorEnterEvent is null || to == before) return;
        physics.RaycastAll(before, to - before, Vector3.Distance(before, to), sensed, triggers: QueryTriggers.Only);
        foreach (var hit in sensed)
            if (hit.Normal != default && hit.Object.GetInParents<Trigger>() is { } trigger) OnSensorEnterEvent.Raise(trigger, this); // without a normal it began inside
    }

    private void FallOut()
    {
        RecordImpact(now, Vector3.UnitY);
        if (IsBelongPlayer) haptics.PlayAction(HapticsAction.ProjectileMissed);
        EndFlight();
        DisableSelf(SecondsAfterWater).Forget();
    }

    private void Strike(Hit hit)
    {
        IsFly = false;
        Transform.WorldPosition = hit.Point;
        RecordImpact(hit.Point, hit.Normal);
        var receiver = hit.Object.Get<DamageReceiver>();
        (IsHit, IsHitDamageable) = (true, receiver is not null);
        if (receiver is not null) LeaveCopy(hit);
        if (hit.Object.GetInParents<IHittable>() is { } hittable) Push(hittable, hit);
        var listeners = OnHitDamageableTarget; // whoever hears of the end may take the projectile away at once
        EndFlight();
        if (receiver is not null) Hurt(receiver, listeners);
        else Stay(hit);
    }

    private void Push(IHittable hittable, Hit hit)
    {
        HittableName = hittable.Name;
        Vector3 level = new(ShootDirection.X, 0, ShootDirection.Z);
        var direction = level.LengthSquared() > 1e-10f ? Vector3.Normalize(level) : Vector3.Zero;
        hittable.Hit(hit.Object, Object, hit.Point, direction, Force, 0);
    }

    private void Hurt(DamageReceiver receiver, Action<Projectile, IAttributable>? listeners)
    {
        Effects?.Play("hit_body");
        ProvideDamage(receiver);
        if (receiver.Attributable is { } owner) listeners.Raise(this, owner, this);
        if (IsGone) return;
        if (configs.Get<GameplayRemoteConfig>().RemoveProjectiles)
        {
            if (LastHitPoint.Live is { } copy && stuckCopies.Remove(copy)) FadeCopy(copy).Forget(); // it outlives this projectile's return to its weapon
            DespawnBehindTrail().Forget();
        }
        else
        {
            Object.Active = false;
            Park().Forget();
        }
    }

    private void Stay(Hit hit)
    {
        if (IsGone) return;
        if (IsBelongPlayer) haptics.PlayAction(HapticsAction.ProjectileMissed);
        Object.MoveTo(hit.Object);
        SkillsVFX?.DisableVFX();
        ShowImpact(hit);
        if (configs.Get<GameplayRemoteConfig>().RemoveProjectiles) DespawnAfterFading().Forget();
    }

    private void ShowImpact(Hit hit)
    {
        var layer = hit.Object.Layer;
        if (layer == layers[LayerNames.Water])
        {
            events.Fire(new AnyWaterHitEvent(hit.Point, LastImpactNormal));
            if (IsBelongPlayer) Effects?.Play("hit_water");
            if (MainRenderer is not null) MainRenderer.Enabled = false; // it has gone under
            DisableSelf(SecondsAfterWater).Forget();
        }
        else if (layer == layers[LayerNames.Sky])
        {
            Effects?.SkyParticles?.Play();
            DisableSelf(SecondsAfterSky).Forget();
        }
        else if (layer != layers[LayerNames.PhysicObstacle])
        {
            events.Fire(new AnyGroundHitEvent(hit.Point, LastImpactNormal, hit.Shape.Surface));
            if (IsBelongPlayer) Effects?.Play($"hit_{(hit.Shape.Surface.Length > 0 ? hit.Shape.Surface : "stone")}");
            Effects?.HitParticles?.Play();
        }
    }

    /// <summary>The one place where a shot is over, and only once.</summary>
    private void EndFlight()
    {
        if (!isEndDue) return;
        isEndDue = IsFly = false;
        physics.Stepped -= Fly;
        slowMotion?.Dispose();
        slowMotion = null;
        Effects?.EndFlight();
        OnHit.Raise(this, this);
    }

    private void RecordImpact(Vector3 point, Vector3 normal)
    {
        LastImpactPoint = point;
        LastImpactNormal = normal.LengthSquared() > 0.001f ? Vector3.Normalize(normal) : Vector3.UnitY;
        HasLastImpactPoint = true;
    }

    private void LeaveCopy(Hit hit)
    {
        SceneObject copy = new($"{Object.Name} in {hit.Object.Name}");
        if (MainRenderer is not null) copy.Children.Add(MainRenderer.Object.Clone());
        if (!IsBelongPlayer)
            foreach (var part in copy.Tree()) part.Layer = layers[LayerNames.Projectile]; // cameras before the player's face leave it out
        hit.Object.Children.Add(copy);
        (copy.Transform.WorldPosition, copy.Transform.WorldRotation) = (Transform.WorldPosition, Transform.WorldRotation);
        stuckCopies.Add(copy);
        LastHitPoint = copy;
    }

    private async Task FadeCopy(SceneObject copy)
    {
        await Fade(copy.GetInTree<ModelRenderer>(), CancellationToken.None);
        copy.Destroy();
    }

    /// <summary>Its copy is seen in its place; the trail may still fade.</summary>
    private async Task DespawnBehindTrail()
    {
        if (MainRenderer is not null) MainRenderer.Enabled = false;
        await Wait.FrameEnd(WhileRunning);
        await Wait.While(() => Effects?.Trail is { PointCount: > 0 }, WhileRunning);
        OnRequestDespawn.Raise(this, this);
    }

    private async Task DespawnAfterFading()
    {
        await Fade(MainRenderer, WhileRunning);
        OnRequestDespawn.Raise(this, this);
    }

    private async Task Fade(ModelRenderer? renderer, CancellationToken cancel)
    {
        var config = configs.Get<GameplayRemoteConfig>();
        await Wait.Seconds(config.RemoveProjectileAfterSeconds, cancel: cancel);
        if (renderer.Live is { } seen) await seen.FadeTo(0, config.FadeOutDurationSeconds).Completion(cancel);
    }

    private async Task DisableSelf(float seconds)
    {
        await Wait.Seconds(seconds, cancel: WhileRunning);
        Object.Active = false;
    }

    private async Task Park()
    {
        isParking = true;
        await Wait.Seconds(SecondsBeforeParking, cancel: WhileAlive);
        if (isParking) Transform.WorldPosition = ResetPositionValue;
        isParking = false;
    }
}
