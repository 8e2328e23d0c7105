using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Hits;

/// <summary>Writes down what a projectile brought to the body that it struck.</summary>
public sealed class DamageRatioService : IDamageService
{
    public DamageData ProvideDamage(DamageReceiver receiver, Projectile projectile)
    {
        DamageData data = new();
        DamageAttribute damage = new();
        TransformAttribute source = new();
        DamageTargetAttribute target = new();
        damage.SetValue(projectile.Damage);
        source.SetValue(projectile.Transform);
        target.SetValue(receiver);
        data.AddAttribute<DynamicsTag>(damage);
        data.AddAttribute<DynamicsTag>(source);
        data.AddAttribute<DynamicsTag>(target);
        if (projectile.CanStun) data.AddAttribute<EffectsTag, StunAttribute>();
        Pass<ElectricityEffectAttribute>();
        Pass<MaidEffectAttribute>();
        if (projectile.LastHitPoint.Live is { } wound)
        {
            CollisionPointAttribute point = new();
            point.SetValue(wound.Transform);
            data.AddAttribute<DynamicsTag>(point);
        }
        if (projectile.IsBelongPlayer) data.AddAttribute<DynamicsTag, PlayerBelongAttribute>();
        return data;

        void Pass<T>() where T : class, IAttribute, new()
        {
            if (projectile.ContainAttribute<EffectsTag, T>()) data.AddAttribute<EffectsTag, T>();
        }
    }
}
