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
/// An arrow, an axe or a spear. Its own place is the point that strikes: it flies exactly as <see cref="Flight"/> says, and
/// after each physics step everything in its way is asked whether it was met. However a flight ends, in a body, in the grass,
/// in the depth or because somebody took the projectile away, it ends once, with one <see cref="OnHit"/>.
/// </summary>
public partial class Projectile : AttributableScenelet
{
    private const float Force = 60; // how hard it pushes what it strikes

    /// <summary>Where it waits, unseen, while its copy stays in a body.</summary>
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

    /// <summary>Whatever flies lower is lost.</summary>
    public float MinYPosition { get; set; } = -20;

    /// <summary>What cameras follow when the projectile itself tumbles.</summary>
    public SceneObject? StabilizedChild { get; set; }

    /// <summary>What remains in a body, and fades before the projectile is taken away.</summary>
    public ModelRenderer? MainRenderer { get; set; }

    public ProjectileEffects? Effects { get; set; }
    public SkillsVFXController? SkillsVFX { get; set; }

    /// <summary>For show: never flies and never hurts.</summary>
    public bool IsFake { get; set; }

    /// <summary>Raised once for each shot, when its flight ends. Read now what the shot did: a moment later it may be reset.</summary>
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

    /// <summary>In metres a second, as of the last step.</summary>
    public Vector3 Velocity => IsFly ? (now - before) / PhysicsSpace.StepLength : Vector3.Zero;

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

    /// <summary>False for the limbs of who has just shot.</summary>
    public static bool CanStrike(Shape shape) => shape.Object.Get<DamageReceiver>() is not { IsSolid: false };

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

    /// <summary>As good as new, with nobody listening.</summary>
    public void ResetState()
    {
        EndFlight();
        Effects?.RestoreTrail();
        if (MainRenderer is not null) (MainRenderer.Tint, MainRenderer.Enabled) = (Color.White, true);
        (IsBelongPlayer, IsHit, IsHitDamageable, CanStun, HasLastImpactPoint, isParking) = (false, false, false, false, false, false);
        (OnHit, OnHitDamageableTarget, OnDamageProvided, OnSensorEnterEvent, OnRequestDespawn) = (null, null, null, null, null);
    }

    /// <summary>Before it is taken away: its flight is over, and its copies go with it.</summary>
    public void CleanupForForcedDespawn()
    {
        EndFlight();
        copies.Clear();
    }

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
        TurnInFlight(Velocity);
    }

    private void Fly()
    {
        if (!IsFly) return;
        before = now;
        flown += PhysicsSpace.StepLength;
        now = Steering?.Invoke(now) ?? flight.At(flown);
        Show(1);
        var hit = sweep.Cast(before, now, where: CanStrike);
        Sense(hit?.Point ?? now);
        if (hit is { } struck) Strike(struck);
        else if (now.Y <= MinYPosition) FallOut();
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
}
