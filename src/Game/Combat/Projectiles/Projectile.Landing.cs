using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback;

namespace Farshot.Game.Combat.Projectiles;

// Impact handling: effects on the struck object, and removal of the projectile.
public partial class Projectile
{
    private const float SecondsAfterWater = 0.4f;
    private const float SecondsAfterSky = 0.8f;
    private const float SecondsBeforeParking = 1;

    private GameplayRemoteConfig Settings => configs.Get<GameplayRemoteConfig>();

    /// <summary>A listener of the hit has removed the projectile.</summary>
    private bool IsGone => IsDestroyed || !IsRunning;

    private void FallOut()
    {
        RecordImpact(now, Vector3.UnitY);
        if (IsBelongPlayer) haptics.PlayAction(HapticsAction.ProjectileMissed);
        MainRenderer?.Enabled = false; // it would hang in the air
        EndFlight();
        Vanish(SecondsAfterWater).Forget();
    }

    private void Strike(Hit hit)
    {
        IsFly = false;
        Transform.WorldPosition = hit.Point;
        RecordImpact(hit.Point, hit.Normal);
        var receiver = hit.Object.Get<DamageReceiver>();
        (IsHit, IsHitDamageable) = (true, receiver is not null);
        TurnToStick(receiver is null ? float.RadiansToDegrees(MathF.Asin(LastImpactNormal.Y)) : 0);
        if (receiver is not null) LeaveCopy(hit.Object);
        if (hit.Object.GetInParents<IHittable>() is { } hittable) Push(hittable, hit);
        var listeners = OnHitDamageableTarget; // copied, since a listener of the end may reset the projectile at once
        EndFlight();
        if (receiver is not null) Hurt(receiver, listeners);
        else Stay(hit);
    }

    private void Push(IHittable hittable, Hit hit)
    {
        HittableName = hittable.Name;
        Vector3 level = new(ShootDirection.X, 0, ShootDirection.Z);
        var direction = level.LengthSquared() > 1e-10f ? Vector3.Normalize(level) : Vector3.Zero;
        hittable.Hit(hit.Object, Object, hit.Point, direction, Force);
    }

    private void Hurt(DamageReceiver receiver, Action<Projectile, IAttributable>? listeners)
    {
        Effects?.Play("hit_body");
        ProvideDamage(receiver);
        if (receiver.Attributable is { } owner) listeners.Raise(this, owner, this);
        if (IsGone) return;
        if (Settings.RemoveProjectiles)
        {
            if (LastHitPoint.Live is { } copy) copies.Fade(copy, Settings).Forget();
            DespawnAfterDamageableHit().Forget();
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
        if (Settings.RemoveProjectiles) DespawnAfterFading().Forget();
    }

    private void ShowImpact(Hit hit)
    {
        var layer = hit.Object.Layer;
        if (layer == layers[LayerNames.Water])
        {
            events.Fire(new AnyWaterHitEvent(hit.Point, LastImpactNormal));
            if (IsBelongPlayer) Effects?.Play("hit_water");
            Vanish(SecondsAfterWater).Forget();
        }
        else if (layer == layers[LayerNames.Sky]) Vanish(SecondsAfterSky).Forget();
        else if (layer != layers[LayerNames.PhysicObstacle])
        {
            events.Fire(new AnyGroundHitEvent(hit.Point, LastImpactNormal, hit.Shape.Surface));
            if (IsBelongPlayer) Effects?.Play($"hit_{(hit.Shape.Surface.Length > 0 ? hit.Shape.Surface : "stone")}");
        }
    }

    private void RecordImpact(Vector3 point, Vector3 normal)
    {
        LastImpactPoint = point;
        LastImpactNormal = normal.LengthSquared() > 0.001f ? Vector3.Normalize(normal) : Vector3.UnitY;
        HasLastImpactPoint = true;
    }

    private void LeaveCopy(SceneObject struck)
    {
        LastHitPoint = copies.Leave(struck);
        if (IsBelongPlayer) return;
        foreach (var part in LastHitPoint.Tree()) part.Layer = layers[LayerNames.Projectile]; // excluded from the cameras near the player
    }

    /// <summary>Removes the projectile, whose copy stays in the body.</summary>
    private async Task DespawnAfterDamageableHit()
    {
        await Wait.FrameEnd(WhileRunning);
        OnRequestDespawn.Raise(this, this);
    }

    private async Task DespawnAfterFading()
    {
        await StuckCopies.Fade(MainRenderer, Settings, WhileRunning);
        OnRequestDespawn.Raise(this, this);
    }

    /// <summary>Hides the projectile after some seconds.</summary>
    private async Task Vanish(float seconds)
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
