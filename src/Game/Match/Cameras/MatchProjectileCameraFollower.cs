using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Cameras;

/// <summary>Shows the shot that a fighter has just made, until it is over.</summary>
public abstract class MatchProjectileCameraFollower(Character fighter)
{
    /// <summary>False when the fighter is dead; true when his shot was shown, or there was none.</summary>
    public async Task<bool> Execute(ICamerasController cameras, CancellationToken cancel)
    {
        if (fighter.IsDead) return false;
        var weapon = fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value.Live;
        var projectile = weapon?.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value.Live;
        if (projectile is null) return true;
        await Follow(projectile, weapon?.ContainAttribute<EffectsTag, ShouldFollowEffectAttribute>() is true, cameras, cancel);
        return true;
    }

    /// <param name="isWorthIt">The shot will hit, or nearly.</param>
    protected abstract Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel);

    /// <summary>However a flight ends, the projectile no longer flies.</summary>
    protected static Task WaitForEnd(Projectile projectile, CancellationToken cancel) => Wait.While(() => projectile.Live is { IsFly: true }, cancel);

    /// <summary>Does something once, when the projectile comes to the named space, until the result is disposed.</summary>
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
