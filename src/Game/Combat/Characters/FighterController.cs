using System.Numerics;
using System.Runtime.CompilerServices;
using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Base of the player's and the opponent's controllers: raising the weapon, drawing, shooting, falling and recovery. The present
/// action is read from the animator and the ragdoll, not stored, and every wait has a timeout: a missing animation cannot block a
/// duel.
/// </summary>
public abstract class FighterController : Component, ICharacterController, IAimer
{
    /// <summary>Impulse that the fighter adds to the weapon's.</summary>
    public const float BonusForce = 20;

    private const float Patience = 8; // seconds; longer than any fall with the get-up

    private const string IdleState = "Idle";
    private const string DrawnState = "Draw Finish";
    private const string ShootState = "Shoot";
    private const string StandUpState = "Stand Up";

    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly FrameTime time = null!;

    private WeaponObjectAttribute? held;
    private CancellationTokenSource phase = new();

    /// <summary>Pivot of the aim: its pitch is the angle of the shot. The shoot points are below it.</summary>
    public required SceneObject Rotator { get; set; }
    public required SceneObject AxeShootPoint { get; set; }
    public required SceneObject BowShootPoint { get; set; }
    public required SceneObject SpearShootPoint { get; set; }

    /// <summary>The fighter to shoot at.</summary>
    public Character? Target { get; protected set; }

    /// <summary>The fighter was knocked down and should change position.</summary>
    [NotAuthored] public bool NeedsRepositioning { get; set; }

    public Weapon? Weapon => held?.Value.Live;

    /// <summary>The fighter stands, and is not getting up.</summary>
    public bool IsStandAfterFall => Ragdoll is not { IsDown: true } && Moves.StateOf() != StandUpState;

    /// <summary>The animation of the last shot is over.</summary>
    public bool IsReturnToIdle => Moves.StateOf(WeaponLayer) is IdleState or "";

    /// <summary>Total impulse of a shot.</summary>
    public float ShotForce => (Weapon?.GetAttribute<StaticsTag, BaseForceAttribute>()?.Value ?? 1) + BonusForce;

    /// <summary>Metres a second.</summary>
    protected float LaunchSpeed => ShotForce / (Weapon?.ProjectileBlueprint?.Mass ?? 1);

    /// <summary>Launch position of the held weapon.</summary>
    public Transform? CurrentShootPoint => Weapon is { } weapon ? GetShootPoint(weapon.Id) : null;

    ICharacter? IAimer.Target => Target;

    protected CharacterComponents Components => field ??= CharacterComponents.GetInstance(this);
    protected Character Character => field ??= Components.Character!;
    protected AnimationsController Moves => field ??= Components.Get<AnimationsController>()!;
    protected RagdollController? Ragdoll => Character.RagdollController;
    protected CharacterTransformResetor? Resetor => Components.Get<CharacterTransformResetor>();
    protected RemoteConfigsManager Configs => configs;
    protected EventsManager Events => events;
    protected FrameTime Time => time;

    protected bool IsTurn => Character.ContainAttribute<EffectsTag, TurnEffectAttribute>();

    /// <summary>The weapon is fully drawn and can be released.</summary>
    protected bool IsDrawn => IsDrawing && Moves.StateOf(WeaponLayer) == DrawnState;

    protected bool IsDrawing { get; private set; }

    protected string WeaponLayer => Weapon?.GetAttribute<StaticsTag, AnimatorLayerNameAttribute>()?.Value ?? "";

    public abstract void StartTurn();
    public abstract void EndTurn();

    public void EnableColliders() => Components.EnableColliders(true);
    public void DisableColliders() => Components.EnableColliders(false);

    public Transform GetShootPoint(string weaponId)
    {
        var point = weaponId switch { "Axe" => AxeShootPoint, "Bow" => BowShootPoint, "Spear" => SpearShootPoint, _ => null };
        if (point is null) Log.Error($"No shoot point for weapon: {weaponId}");
        return (point ?? AxeShootPoint).Transform;
    }

    protected override void OnEnable()
    {
        held = Character.GetAttribute<DynamicsTag, WeaponObjectAttribute>();
        held?.OnValueChanged += ChangeWeapon;
        ChangeWeapon(Weapon);
        Ragdoll?.OnHit += FallDown;
        Moves.OnAnimationStartEnter += HearMove;
    }

    protected override void OnDisable()
    {
        phase.Cancel();
        held?.OnValueChanged -= ChangeWeapon;
        Ragdoll?.OnHit -= FallDown;
        Moves.OnAnimationStartEnter -= HearMove;
        ReleaseString();
    }

    protected virtual void FallDown()
    {
        NeedsRepositioning = true;
        ReleaseString();
        if (WeaponLayer is { Length: > 0 } layer) Moves.SetLayerWeight(layer, 0);
    }

    /// <summary>Cancels the fighter's present action. The token is cancelled by the next call, or when the controller is disabled.</summary>
    protected CancellationToken BeginPhase()
    {
        phase.Cancel();
        phase.Dispose();
        phase = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        return phase.Token;
    }

    /// <summary>Waits for a condition with a timeout. A timeout returns false and logs the condition.</summary>
    protected async Task<bool> Await(Func<bool> condition, CancellationToken cancel, [CallerArgumentExpression(nameof(condition))] string name = "")
    {
        var end = time.Scaled + Patience;
        await Wait.Until(() => condition() || time.Scaled >= end, cancel);
        if (condition()) return true;
        Log.Warning($"{Object.Name}: timeout while waiting for {name}");
        return false;
    }

    /// <summary>Waits until the fighter stands. After a timeout the fighter is put on its feet.</summary>
    public async Task Stand(CancellationToken cancel)
    {
        if (!await Await(() => IsStandAfterFall, cancel)) Ragdoll?.StandAtLastPlace();
    }

    /// <summary>Waits until a weapon is ready. After a timeout the fighter gives up the turn, and the match goes on.</summary>
    protected async Task<bool> TakeWeapon(CancellationToken cancel)
    {
        if (await Await(() => Weapon is { IsReady: true }, cancel)) return true;
        Log.Error($"{Object.Name} has no weapon to shoot with");
        GiveUpTurn();
        return false;
    }

    protected void GiveUpTurn()
    {
        if (Character.Live is not { } fighter) return;
        fighter.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>(); // a marker left from before would suppress the event of the new one
        fighter.AddAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
    }

    /// <summary>Turns to the target, exactly enough for a shot, and stores that as the default rotation.</summary>
    protected void FaceTarget()
    {
        if (Target.Live is not { } target || Resetor is not { } resetor) return;
        resetor.FaceTarget(target.Transform.WorldPosition, CurrentShootPoint);
        resetor.RefreshDefaultFromCurrent();
    }

    protected Tween? RaiseWeapon(float seconds) => Moves.SetLayerWeightSmooth(WeaponLayer, 1, seconds);
    protected Tween? LowerWeapon(float seconds) => Moves.SetLayerWeightSmooth(WeaponLayer, 0, seconds);

    protected void DrawString() => SetDrawing(true);
    protected void ReleaseString() => SetDrawing(false);

    /// <summary>Plays the shot, and launches the projectile at the animation's release event.</summary>
    protected async Task<Projectile> LetFly(Weapon weapon, ForceShootMeta? wish)
    {
        DisableColliders();
        Moves.SetTrigger("Shoot");
        if (ReleaseAfter() is > 0 and var seconds) await Wait.Seconds(seconds, cancel: WhileAlive);
        var projectile = weapon.Shoot(ShotForce, Target.Live?.Transform.WorldPosition ?? Vector3.Zero, GetShootPoint(weapon.Id));
        var settings = configs.Get<GameplayRemoteConfig>();
        if ((settings.ArrowFlyTimeScaleOverride ?? settings.ArrowFlyTimeScale) is not 1 and var scale
            && !Character.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>()) // only the player's duel may change the time scale
            projectile.SlowTimeWhileFlying(scale);
        FakeProjectileMover.TryAttachToProjectileAndMove(projectile, wish, Target);
        return projectile;
    }

    /// <summary>Seconds from the start of the shot's animation to its release event.</summary>
    private float ReleaseAfter()
    {
        if (Components.Animator is not { Enabled: true } animator || animator.FindLayer(WeaponLayer) is not (>= 0 and var layer)) return 0;
        var shooting = animator.Machine.Layers[layer].States.Find(static state => state.Name == ShootState);
        return shooting?.Clip?.Events.FirstOrDefault(static moment => moment.Text == "release")?.Time ?? 0;
    }

    private void ChangeWeapon(Weapon? weapon) => weapon?.SetShootPoint(GetShootPoint(weapon.Id));

    private void HearMove(string move)
    {
        if (move != StandUpState) return;
        if (Target.Live is { } target) Resetor?.ResetRotationFacingTarget(target.Transform.WorldPosition);
        else Resetor?.ResetRotation();
        Resetor?.StepBack();
    }

    private void SetDrawing(bool isDrawing)
    {
        IsDrawing = isDrawing;
        Moves.SetValue("IsDraw", isDrawing);
        Components.Get<BowHandler>()?.EnableStringDraw = isDrawing;
    }
}
