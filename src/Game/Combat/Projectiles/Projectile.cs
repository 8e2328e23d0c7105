using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>
/// An arrow, an axe or a spear in flight. The origin is the tip. It follows the trajectory of <see cref="Flight"/>, with a sweep
/// test after each physics step. Every shot ends exactly once, with one <see cref="OnHit"/>: in a body, in the ground, in the
/// abyss, or by removal.
/// </summary>
public partial class Projectile : AttributableScenelet
{
    private const float Force = 60; // impulse on the struck object
    private const float Reach = 0.08f; // metres beside the tip; shots would pass between the legs in the widest stance, and through the hair
    private const float BodyDepth = 1; // metres; from the front leg to all that is behind it

    /// <summary>Parking position while its copy stays in a body.</summary>
    private static readonly Vector3 ResetPositionValue = new(0, 40, 0);

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly ProjectileSweep sweep = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private readonly StuckCopies copies;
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

    public Projectile() => copies = new(this);

    /// <summary>In kilograms. An impulse of 25 makes one kilogram fly at 25 metres a second.</summary>
    public float Mass { get; set; } = 1;

    /// <summary>The height below which the projectile is lost, at each place of its flight.</summary>
    public Func<Vector3, float> MinYPositionAt { get; set; } = static _ => -20;

    /// <summary>Follow target for cameras, for projectiles that tumble.</summary>
    public SceneObject? StabilizedChild { get; set; }

    /// <summary>The visible part: copied into struck bodies, and faded before the removal.</summary>
    public ModelRenderer? MainRenderer { get; set; }

    public ProjectileEffects? Effects { get; set; }
    public SkillsVFXController? SkillsVFX { get; set; }

    /// <summary>Decoration: never flies and does no damage.</summary>
    public bool IsFake { get; set; }

    /// <summary>Raised once for each shot, when the flight ends. Read its results at once: the projectile may be reset afterwards.</summary>
    public event Action<Projectile>? OnHit;

    /// <summary>Raised after <see cref="OnHit"/>, with the struck fighter.</summary>
    public event Action<Projectile, IAttributable>? OnHitDamageableTarget;

    /// <summary>Raised with the record of the hit, after the damage was applied.</summary>
    public event Action<DamageData>? OnDamageProvided;

    /// <summary>Raised when the projectile enters a trigger volume.</summary>
    public event Action<Trigger>? OnSensorEnterEvent;

    /// <summary>Requests the return of the projectile to its pool.</summary>
    public event Action<Projectile>? OnRequestDespawn;

    public bool IsFly { get; private set; }

    /// <summary>In metres a second, from the last physics step.</summary>
    public Vector3 Velocity => IsFly ? (now - before) / physics.StepLength : Vector3.Zero;

    /// <summary>This shot stuns the struck fighter.</summary>
    [NotAuthored] public bool CanStun { get; set; }

    /// <summary>
    /// Overrides the trajectory: maps the present position and the seconds of a step to the next position. Collisions still apply. When
    /// it is set to null, the projectile falls from where it is.
    /// </summary>
    [NotAuthored]
    public Func<Vector3, float, Vector3>? Steering
    {
        get;
        set => (field, flight, flown) = (value, new(now, default), 0);
    }

    public float Damage { get; private set; }
    public bool IsHit { get; private set; }
    public bool IsHitDamageable { get; private set; }
    public bool IsBelongPlayer { get; private set; }

    /// <summary>Name of the object that this shot struck.</summary>
    public string HittableName { get; private set; } = "";

    /// <summary>Position of the wound: the copy that stays in the body.</summary>
    public SceneObject? LastHitPoint { get; private set; }

    /// <summary>Direction of the shot, scatter included; not normalized.</summary>
    public Vector3 ShootDirection { get; private set; }

    public Vector3 LastImpactPoint { get; private set; }
    public Vector3 LastImpactNormal { get; private set; } = Vector3.UnitY;
    public bool HasLastImpactPoint { get; private set; }

    public Transform CameraFollowPoint => (StabilizedChild.Live ?? Object).Transform;

    /// <summary>Horizontal distance from the start of the flight, in metres.</summary>
    protected float Way => new Vector2(Transform.WorldPosition.X - start.X, Transform.WorldPosition.Z - start.Z).Length();

    public void SetDamage(float value, IDamageService service) => (Damage, damageService) = (value, service);

    public void SetPlayerBelong() => IsBelongPlayer = true;

    public void SetBotBelong()
    {
        IsBelongPlayer = false;
        Effects?.RestoreTrail();
    }

    /// <summary>Collision filter: false for the limbs of the fighter who has just shot.</summary>
    public static bool CanStrike(Shape shape) => shape.Object.Get<DamageReceiver>() is not { IsSolid: false };

    /// <summary>Launches the projectile from its present position.</summary>
    /// <param name="vector">Direction; its length scales the speed.</param>
    /// <param name="force">Impulse along the direction.</param>
    public virtual void Shoot(Vector3 vector, float force)
    {
        if (IsFake) return;
        EndFlight(); // of a previous shot that is still in the air
        (ShootDirection, HittableName) = (vector, "");
        HasLastImpactPoint = isParking = IsHit = IsHitDamageable = false;
        start = before = now = Transform.WorldPosition;
        Steering = null;
        flight = new(now, vector * (force / Mass));
        IsFly = isEndDue = true;
        physics.Stepped += Fly;
        Effects?.StartFlight();
        if (CanStun) SkillsVFX?.EnableVFX(SkillsVFXController.StunShot);
    }

    /// <summary>Scales the time until the flight ends, for whatever reason.</summary>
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

    /// <summary>Attaches the projectile to a moving object, with a local position and rotation.</summary>
    public void Follow(SceneObject target, Vector3 localPosition, Quaternion localRotation)
    {
        target.Children.Add(Object);
        (Transform.Position, Transform.Rotation) = (localPosition, localRotation);
    }

    /// <summary>Resets the projectile for its next use and removes all listeners.</summary>
    public void ResetState()
    {
        EndFlight();
        Effects?.RestoreTrail();
        if (MainRenderer is not null) (MainRenderer.Tint, MainRenderer.Enabled) = (Color.White, true);
        IsBelongPlayer = IsHit = IsHitDamageable = CanStun = HasLastImpactPoint = isParking = false;
        OnHit = null;
        OnHitDamageableTarget = null;
        OnDamageProvided = null;
        OnSensorEnterEvent = null;
        OnRequestDespawn = null;
    }

    /// <summary>Call it before the removal: ends the flight and removes the copies.</summary>
    public void CleanupForForcedDespawn()
    {
        EndFlight();
        copies.Clear();
    }

    /// <summary>Rotates the projectile during the flight; the base keeps the initial rotation.</summary>
    protected virtual void TurnInFlight(Vector3 velocity) { }

    /// <summary>Adjusts the rotation of a projectile that need not arrive with its tip first.</summary>
    /// <param name="slope">Pitch from the outside into the struck surface, in degrees: 0 for a body or a wall, 90 for level ground.</param>
    protected virtual void TurnToStick(float slope) { }

    protected override void OnDisable() => ResetState();

    protected override void OnDestroy() => CleanupForForcedDespawn();

    protected override void OnUpdate()
    {
        if (IsFly) Show(time.BetweenSteps);
    }

    /// <summary>Interpolates between the last two physics steps.</summary>
    private void Show(float part)
    {
        Transform.WorldPosition = Vector3.Lerp(before, now, part);
        TurnInFlight(Velocity);
    }

    private void Fly()
    {
        if (!IsFly) return;
        before = now;
        flown += physics.StepLength;
        now = Steering?.Invoke(now, physics.StepLength) ?? flight.At(flown);
        Show(1);
        var hit = sweep.Cast(before, now, where: CanStrike);
        if (hit?.Object.Get<DamageReceiver>() is null) hit = FindNear(hit?.Distance) ?? hit; // otherwise the tip has struck a part of the body itself
        Sense(hit?.Point ?? now);
        if (hit is { } struck) Strike(struck);
        else if (now.Y <= MinYPositionAt(now)) FallOut();
    }

    /// <summary>
    /// The leg or head that stops a projectile whose tip passes beside it. What touches the ground first has fallen short. A tip that is
    /// about to strike the same body flies on: feats distinguish its feet and knees from the legs.
    /// </summary>
    private Hit? FindNear(float? most)
    {
        var (way, length) = (now - before, most ?? Vector3.Distance(before, now));
        var head = physics.SphereCast(before, 2 * Reach, way, length,
            where: static shape => shape.Object.Get<DamageReceiver>() is { IsSolid: true, HairHeight: not null });
        var hair = head?.Object.Get<DamageReceiver>()?.HairHeight?.Invoke() ?? 0;
        var hit = physics.SphereCast(before - Vector3.UnitY * hair, Reach, way, length, // lower, as if the head were taller
            where: static shape => shape.Object.Get<DamageReceiver>() is null or { IsSolid: true, StopsNearShots: true });
        if (hit?.Object.Get<DamageReceiver>() is not { } near) return null;
        var next = most is null ? physics.Raycast(now, flight.At(flown + physics.StepLength) - now, BodyDepth, where: CanStrike) : null;
        return next?.Object.Get<DamageReceiver>() is { } part && part.Attributable == near.Attributable ? null : hit;
    }

    private void Sense(Vector3 to)
    {
        if (OnSensorEnterEvent is null || to == before) return;
        physics.RaycastAll(before, to - before, Vector3.Distance(before, to), sensed, triggers: QueryTriggers.Only);
        foreach (var hit in sensed)
        {
            var wasInside = hit.Normal == default;
            if (!wasInside && hit.Object.GetInParents<Trigger>() is { } trigger) OnSensorEnterEvent.Raise(trigger, this);
        }
    }

    /// <summary>The only place where a shot ends; further calls have no effect.</summary>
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
}
