using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Cameras;

/// <summary>Base of the camera sequences that follow a fighter's last shot until it is over.</summary>
public abstract class MatchProjectileCameraFollower(Character fighter)
{
    /// <summary>Returns false when the fighter is dead; true when the shot was shown, or there was none.</summary>
    public async Task<bool> Execute(CamerasController cameras, CancellationToken cancel)
    {
        if (fighter.IsDead) return false;
        var weapon = fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value.Live;
        var projectile = weapon?.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value.Live;
        if (projectile is null) return true;
        await Follow(projectile, weapon?.ContainAttribute<EffectsTag, ShouldFollowEffectAttribute>() is true, cameras, cancel);
        return true;
    }

    /// <param name="isWorthIt">The shot will hit, or nearly.</param>
    protected abstract Task Follow(Projectile projectile, bool isWorthIt, CamerasController cameras, CancellationToken cancel);

    /// <summary>Waits until the projectile no longer flies, however its flight ends.</summary>
    protected static Task WaitForEnd(Projectile projectile, CancellationToken cancel) => Wait.While(() => projectile.Live is { IsFly: true }, cancel);

    /// <summary>Runs an action once when the projectile enters the named trigger volume. Dispose the result to cancel.</summary>
    protected static IDisposable When(Projectile projectile, string trigger, Action action)
    {
        projectile.OnSensorEnterEvent += Enter;
        return new Release(() => projectile.OnSensorEnterEvent -= Enter);

        void Enter(Trigger entered)
        {
            if (entered.Object.Get<CameraTrigger>()?.Name != trigger) return;
            projectile.OnSensorEnterEvent -= Enter;
            action();
        }
    }
}
