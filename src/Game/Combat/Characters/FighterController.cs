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
/// What the player's controller and the opponent's have in common: how a fighter raises his weapon, draws, shoots, falls and
/// is ready again. What he is doing is read off his body at that moment and not remembered, and every wait has an end: no
/// movement that fails to come keeps a duel from going on.
/// </summary>
public abstract class FighterController : Component, ICharacterController, IAimer
{
    /// <summary>What a fighter adds to the force of the weapon.</summary>
    public const float BonusForce = 20;

    private const float Patience = 8; // seconds; longer than anybody needs to fall and get up
    private const float ResetorDelay = 0.2f; // seconds from getting up to the turn towards the opponent

    private const string IdleState = "Idle";
    private const string DrawnState = "Draw Finish";
    private const string ShootState = "Shoot";
    private const string StandUpState = "Stand Up";

    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly FrameTime time = null!;

    private WeaponObjectAttribute? held;
    private CancellationTokenSource phase = new();

    /// <summary>What aims: its pitch is the angle of the shot. The shoot points stand below it.</summary>
    public required SceneObject Rotator { get; set; }
    public required SceneObject AxeShootPoint { get; set; }
    public required SceneObject BowShootPoint { get; set; }
    public required SceneObject SpearShootPoint { get; set; }

    /// <summary>At whom the fighter shoots.</summary>
    public Character? Target { get; protected set; }

    /// <summary>He was struck down and should go somewhere else.</summary>
    [NotAuthored] public bool NeedsRepositioning { get; set; }

    public Weapon? Weapon => held?.Value.Live;

    /// <summary>He stands, and is not about to get up.</summary>
    public bool IsStandAfterFall => Ragdoll is not { IsDown: true } && Moves.StateOf() != StandUpState;

    /// <summary>The movement of the last shot is over.</summary>
    public bool IsReturnToIdle => Moves.StateOf(WeaponLayer) is IdleState or "";

    /// <summary>The impulse of a shot.</summary>
    public float ShotForce => (Weapon?.GetAttribute<StaticsTag, BaseForceAttribute>()?.Value ?? 1) + BonusForce;

    /// <summary>Metres a second.</summary>
    protected float LaunchSpeed => ShotForce / (Weapon?.ProjectileBlueprint?.Mass ?? 1);

    /// <summary>Where the shot of the held weapon leaves from.</summary>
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

    /// <summary>The arms are back and the weapon waits for the hand to open.</summary>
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

    /// <summary>Ends what the fighter was about to do. What begins now ends with the next call, or when he is switched off.</summary>
    protected CancellationToken BeginPhase()
    {
        phase.Cancel();
        phase.Dispose();
        phase = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        return phase.Token;
    }

    /// <summary>Waits for something that must come, but not for ever. False when it did not come; the log then names it.</summary>
    protected async Task<bool> Await(Func<bool> condition, CancellationToken cancel, [CallerArgumentExpression(nameof(condition))] string name = "")
    {
        var end = time.Scaled + Patience;
        await Wait.Until(() => condition() || time.Scaled >= end, cancel);
        if (condition()) return true;
        Log.Warning($"{Object.Name} waited in vain for {name}");
        return false;
    }

    /// <summary>Waits until the fighter stands. One who does not get up is put on his feet.</summary>
    public async Task Stand(CancellationToken cancel)
    {
        if (!await Await(() => IsStandAfterFall, cancel)) Ragdoll?.StandAtLastPlace();
    }

    /// <summary>Waits until there is something to shoot with. Without it the match goes on with the other one's turn.</summary>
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
        fighter.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>(); // one that was left behind would keep the new one from being heard
        fighter.AddAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
    }

    /// <summary>
    /// Turns at once so that a shot goes to the target, and takes that for the way he stands. For somebody on his feet, who
    /// looks there already or nearly: the lying turn softly as they get up.
    /// </summary>
    protected void FaceTarget()
    {
        if (Target.Live is not { } target) return;
        Resetor?.FaceTarget(target.Transform.WorldPosition, CurrentShootPoint);
        Resetor?.RefreshDefaultFromCurrent();
    }

    protected Tween? RaiseWeapon(float seconds) => Moves.SetLayerWeightSmooth(WeaponLayer, 1, seconds);
    protected Tween? LowerWeapon(float seconds) => Moves.SetLayerWeightSmooth(WeaponLayer, 0, seconds);

    protected void DrawString() => SetDrawing(true);
    protected void ReleaseString() => SetDrawing(false);

    /// <summary>Lets the arms come forward, and the projectile leave when the hand opens.</summary>
    protected async Task<Projectile> LetFly(Weapon weapon, ForceShootMeta? wish)
    {
        DisableColliders();
        Moves.SetTrigger("Shoot");
        if (ReleaseAfter() is > 0 and var seconds) await Wait.Seconds(seconds, cancel: WhileAlive);
        var projectile = weapon.Shoot(ShotForce, Target.Live?.Transform.WorldPosition ?? Vector3.Zero, GetShootPoint(weapon.Id));
        var settings = configs.Get<GameplayRemoteConfig>();
        if ((settings.ArrowFlyTimeScaleOverride ?? settings.ArrowFlyTimeScale) is not 1 and var scale
            && !Character.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>()) // time is the player's
            projectile.SlowTimeWhileFlying(scale);
        FakeProjectileMover.TryAttachToProjectileAndMove(projectile, wish, Target);
        return projectile;
    }

    /// <summary>How long after its beginning the movement of a shot opens the hand.</summary>
    private float ReleaseAfter()
    {
        if (Components.Animator is not { Enabled: true } animator || animator.FindLayer(WeaponLayer) is not (>= 0 and var layer)) return 0;
        var shooting = animator.Machine.Layers[layer].States.Find(static state => state.Name == ShootState);
        return shooting?.Clip?.Events.FirstOrDefault(static moment => moment.Text == "release")?.Time ?? 0;
    }

    private void ChangeWeapon(Weapon? weapon) => weapon?.SetShootPoint(GetShootPoint(weapon.Id));

    private void HearMove(string move)
    {
        if (move == StandUpState) TurnBack().Forget();
    }

    private async Task TurnBack()
    {
        await Wait.Seconds(ResetorDelay, cancel: WhileRunning);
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
