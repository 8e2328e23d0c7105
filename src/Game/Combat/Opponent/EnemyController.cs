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
/// Takes the opponent's turns. He raises his weapon, waits for the player to be on his feet, decides whether this shot shall
/// hit, feels his way to the angle like somebody who cannot look it up, and shoots. Stunned, he loses the turn.
/// </summary>
public sealed class EnemyController : FighterController, IEnemyAccuracyProxy
{
    private const float RaiseSeconds = 0.3f;
    private const float LowerSeconds = 1;
    private const float SettleSeconds = 0.35f; // from the beginning of the draw to the first thought about the angle
    private const float AfterFallSeconds = 0.3f;
    private const float LevelSeconds = 0.4f;
    private const float DelayAfterShotBeforeEnableColliders = 1.2f; // so long his own arms let projectiles pass
    private const float MinAimingDuration = 0.5f;
    private const float StunShowDuration = 2.1f;

    [Inject] private readonly RandomSource random = null!;

    private EnemyAccuracyController accuracy = null!;
    private EnemyAiming aiming = null!;
    private PlayerController? player;
    private RagdollController? playerRagdoll;
    private bool hasMadeUpHisMind;

    /// <summary>The everyday mixture when nobody says.</summary>
    public AimingPatternContainer? AimingPatterns { get; set; }

    /// <summary>The pitch that hit last, in degrees; negative looks up.</summary>
    public float PerfectAngle { get; set; } = -15;

    /// <summary>In seconds.</summary>
    public float MaxAimingDuration { get; set; } = 1.1f;

    /// <summary>Leads his next shots to where a test wants them.</summary>
    [NotAuthored] public ForceShootMeta? ForcedShot { get; set; }

    /// <summary>Raised before a shot with whether it is meant to hit.</summary>
    public event Action<bool>? OnShotDecided;

    public float WeaponDamage => Weapon?.Damage ?? 0;
    public float Lead => (Character.GetHealthPercent() - (Target?.GetHealthPercent() ?? 100)) / 100f;

    /// <summary>A try near the angle that hit last.</summary>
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

    /// <summary>Percentage points that his next shot loses: he has just walked.</summary>
    public void SetMovementPenalty(float penalty) => accuracy.SetMovementPenalty(penalty);

    /// <summary>For whom he waits to be on his feet again.</summary>
    public void SetPlayerData(PlayerController? player, RagdollController? ragdoll) => (this.player, playerRagdoll) = (player, ragdoll);

    /// <summary>Takes the place that settings give to the opponent of a level.</summary>
    public void SetPosition(string levelId) => Configs.Get<LevelsEnemyPositionRemoteConfig>().Place(Character.Transform, levelId);

    /// <summary>
    /// He has thought about his next shot while he walked: he raises his weapon as he arrives, and aims as quickly as he can.
    /// </summary>
    public void MakeUpHisMind()
    {
        hasMadeUpHisMind = true;
        if (Weapon is not { IsReady: true } weapon || Character.ContainAttribute<EffectsTag, StunAttribute>()) return;
        weapon.RemoveAttribute<EffectsTag, HideMeshAttribute>();
        RaiseWeapon(RaiseSeconds);
        DrawString();
    }

    public override void StartTurn() => TakeTurn(BeginPhase()).Forget();

    public override void EndTurn() => Rest(BeginPhase()).Forget();

    /// <summary>Lowers his arms and lets the string go.</summary>
    public void ResetValues()
    {
        Rotator.Transform.TurnLocalTo(Vector3.Zero, LevelSeconds).With(Ease.Linear);
        ReleaseString();
    }

    /// <summary>Ends when the bow is drawn, or the arm is back. One whose movement does not come shoots all the same.</summary>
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
            if (!hasMadeUpHisMind) await Wait.Seconds(random.Range(0.1f, 0.3f), cancel: cancel);
            await PrepareToShoot(cancel);
            if (!Character.IsDead) await Shoot(Weapon!);
        }
        catch (Exception) when (IsDestroyed) { } // the match was left in this very frame
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"{Object.Name} gives up the turn", error);
            GiveUpTurn();
        }
    }

    private async Task Rest(CancellationToken cancel)
    {
        Character.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
        ReleaseString(); // the turn may have been taken from him while he aimed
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
        if (!hasMadeUpHisMind) await Wait.Seconds(SettleSeconds, cancel: cancel);
        await WaitForPlayer(cancel);
        FaceTarget();
        var pitch = FindShootAngle();
        var seconds = random.Range(MinAimingDuration, hasMadeUpHisMind ? MinAimingDuration : MaxAimingDuration);
        hasMadeUpHisMind = false;
        await AimingPatterns!.Choose(random).Aim(this, new(pitch, 0, 0), seconds, cancel);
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
        if (isHit) PerfectAngle = pitch = aiming.FindHitAngleFromTrajectory(shootPoint, target, FallbackHitAngle, accuracy.SparesHead);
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
