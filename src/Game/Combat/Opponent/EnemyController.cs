using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Controller of the opponent's turns: raises the weapon, waits until the player stands, decides between hit and miss, moves the
/// aim with a human-like pattern, and shoots. A stunned opponent loses the turn.
/// </summary>
public sealed class EnemyController : FighterController, IEnemyAccuracyProxy
{
    private const float RaiseSeconds = 0.3f;
    private const float MinReadySeconds = 0.4f; // with the raised weapon, before the draw
    private const float MaxReadySeconds = 1;
    private const float LowerSeconds = 1;
    private const float SettleSeconds = 0.35f; // from the start of the draw to the first movement of the aim
    private const float AfterFallSeconds = 0.6f;
    private const float LevelSeconds = 0.4f;
    private const float DelayAfterShotBeforeEnableColliders = 1.2f; // seconds during which the fighter's own arms let projectiles pass
    private const float StunShowDuration = 2.1f;

    [Inject] private readonly RandomSource random = null!;

    private EnemyAccuracyController accuracy = null!;
    private EnemyAiming aiming = null!;
    private PlayerController? player;
    private RagdollController? playerRagdoll;

    /// <summary>Null selects the default mixture.</summary>
    public AimingPatternContainer? AimingPatterns { get; set; }

    /// <summary>Pitch of the last hit in degrees; negative is up.</summary>
    public float PerfectAngle { get; set; } = -15;

    /// <summary>Range of the aim's duration, in seconds.</summary>
    public float MinAimingDuration { get; set; } = 0.65f;
    public float MaxAimingDuration { get; set; } = 3.85f;

    /// <summary>Test override: steers the next shots to a target.</summary>
    [NotAuthored] public ForceShootMeta? ForcedShot { get; set; }

    /// <summary>Raised before a shot; true when it is meant to hit.</summary>
    public event Action<bool>? OnShotDecided;

    public float WeaponDamage => Weapon?.Damage ?? 0;

    /// <summary>Random pitch near that of the last hit.</summary>
    public float FallbackHitAngle => PerfectAngle + random.Range(-10f, 10f);

    [Inject]
    private void Construct(IGameplayManager games, BakedTrajectory trajectory)
    {
        accuracy = new(games, this, Configs, random);
        aiming = new(trajectory, random);
        AimingPatterns ??= AimingPatternContainer.Default(random);
    }

    public void OverrideDamage(float damage) => Weapon?.SetDamage(damage);

    public void SetTarget(Character? character)
    {
        Target = character;
        accuracy.SetTarget(character);
    }

    public void SetDifficulty(int hitChance, float missHitChanceMultiplier) => accuracy.SetDifficulty(hitChance, missHitChanceMultiplier);
    public void SetHitChance(int hitChance) => accuracy.SetBaseHitChance(hitChance);

    /// <summary>Reduces the chance of the next shot after a walk, in percentage points.</summary>
    public void SetMovementPenalty(float penalty) => accuracy.SetMovementPenalty(penalty);

    /// <summary>Sets the player for whose recovery the opponent waits.</summary>
    public void SetPlayerData(PlayerController? player, RagdollController? ragdoll) => (this.player, playerRagdoll) = (player, ragdoll);

    /// <summary>Applies the served position for the opponent of a level.</summary>
    public void SetPosition(string levelId) => Configs.Get<LevelsEnemyPositionRemoteConfig>().Place(Character.Transform, levelId);

    public override void StartTurn() => TakeTurn(BeginPhase()).Forget();

    public override void EndTurn() => Rest(BeginPhase()).Forget();

    /// <summary>Lowers the arms and releases the string.</summary>
    public void ResetValues()
    {
        Rotator.Transform.TurnLocalTo(Vector3.Zero, LevelSeconds).With(Ease.Linear);
        ReleaseString();
    }

    /// <summary>Ends when the weapon is drawn, or after a timeout: the shot follows in any case.</summary>
    public Task WaitUntilDrawn(CancellationToken cancel) => Await(() => IsDrawn, cancel);

    protected override void OnEnable()
    {
        base.OnEnable();
        aiming.Init(Rotator.Transform);
    }

    private async Task TakeTurn(CancellationToken cancel)
    {
        try
        {
            await Wait.FixedStep(cancel);
            if (Character.IsDead) return;
            var isStunned = Character.ContainAttribute<EffectsTag, StunAttribute>();
            if (isStunned) Moves.SetValue("Stun", true);
            await Wait.NextFrame(cancel);
            await Stand(cancel);
            if (isStunned)
            {
                await ShowStun(cancel);
                return;
            }
            if (!await TakeWeapon(cancel)) return;
            RaiseWeapon(RaiseSeconds);
            await Wait.Seconds(random.Range(MinReadySeconds, MaxReadySeconds), cancel: cancel);
            await PrepareToShoot(cancel);
            if (!Character.IsDead) await Shoot(Weapon!);
        }
        catch (Exception) when (IsDestroyed) { } // the match was left in this frame
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"{Object.Name} failed in its turn and skips it", error);
            GiveUpTurn();
        }
    }

    private async Task Rest(CancellationToken cancel)
    {
        Character.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
        ReleaseString(); // the turn may have ended during the aim
        await Await(() => IsReturnToIdle, cancel);
        LowerWeapon(LowerSeconds);
    }

    private async Task ShowStun(CancellationToken cancel)
    {
        Character.RemoveAttribute<EffectsTag, StunAttribute>();
        Events.Fire(new StunAppliedEvent(Character.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>()));
        var effect = Components.Get<SimpleStunVfxEffect>();
        effect?.PlayEffect();
        try { await Wait.Seconds(StunShowDuration, cancel: cancel); }
        finally
        {
            Moves.SetValue("Stun", false);
            effect?.StopEffect();
        }
        GiveUpTurn();
    }

    private async Task PrepareToShoot(CancellationToken cancel)
    {
        DrawString();
        await Wait.Seconds(SettleSeconds, cancel: cancel);
        await WaitForPlayer(cancel);
        FaceTarget();
        var pitch = FindShootAngle();
        await AimingPatterns!.Choose(random).Aim(this, new(pitch, 0, 0), random.Range(MinAimingDuration, MaxAimingDuration), cancel);
    }

    private async Task WaitForPlayer(CancellationToken cancel)
    {
        if (player.Live is not { } other || playerRagdoll.Live is not { IsDead: false } body) return;
        if (body.IsFalling)
        {
            await Await(() => !body.IsFalling, cancel);
            await Wait.Seconds(AfterFallSeconds, cancel: cancel);
        }
        await Await(() => other.IsStandAfterFall && other.IsReturnToIdle, cancel);
    }

    private float FindShootAngle()
    {
        var shootPoint = CurrentShootPoint!;
        var target = Target.Live?.Transform.WorldPosition ?? shootPoint.WorldPosition + shootPoint.Forward * 30;
        var before = Rotator.Transform.Rotation;
        var isHit = accuracy.WillShotHit();
        aiming.Speed = LaunchSpeed;
        float pitch;
        if (isHit) PerfectAngle = pitch = aiming.FindHitAngleFromTrajectory(shootPoint, target, FallbackHitAngle);
        else
        {
            pitch = aiming.FindMissAngleFromTrajectory(shootPoint, target);
            accuracy.RecordMiss();
        }
        Rotator.Transform.Rotation = before;
        OnShotDecided.Raise(isHit, this);
        return pitch;
    }

    private async Task Shoot(Weapon weapon)
    {
        try
        {
            var projectile = await LetFly(weapon, ForcedShot);
            projectile.OnHitDamageableTarget += RecordHit;
            ResetValues();
            await Wait.Seconds(DelayAfterShotBeforeEnableColliders, cancel: WhileAlive);
        }
        finally
        {
            ReleaseString();
            EnableColliders();
        }
    }

    private void RecordHit(Projectile projectile, IAttributable struck)
    {
        if (struck == Target) accuracy.RecordHit();
    }
}
