using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Combat.Hits;

/// <summary>Damage calculation from the equipment, and the factory of hit records.</summary>
public sealed class DamageRatioService(CurrentMatch current, InventoryManager inventory, StatService stats, RemoteConfigsManager configs) : IDamageService
{
    private const string Damage = Constants.Characteristics.DamageBase;

    public float GetPlayerDamage(string weapon)
    {
        if (current.LevelInfo is { IsSkipTutorial: true }) return configs.Get<GameRemoteConfig>().SkipTutorialEnemyHealth; // one hit is enough
        var (glasses, uniform) = (inventory.GetEquippedItemByType(EquipmentSlotType.Glasses), inventory.GetEquippedItemByType(EquipmentSlotType.Uniform));
        var ofGlasses = stats.GetValueFromEquipment(glasses, Damage);
        var ofUniform = stats.GetValueFromEquipment(uniform, Damage);
        var ofWeapon = inventory.GetItem(weapon) is { } owned
            ? stats.GetValueFromEquipment(owned, Damage) : stats.GetValueFromEquipmentData(new(weapon), Damage);
        Log.Info($"Player Glasses : {glasses?.Id} Damage: {ofGlasses}");
        Log.Info($"Player Uniform : {uniform?.Id} Damage: {ofUniform}");
        Log.Info($"Player Weapon : {weapon} Damage: {ofWeapon}");
        Log.Info($"Player Combined Damage : {ofGlasses + ofUniform + ofWeapon}");
        return ofGlasses + ofUniform + ofWeapon;
    }

    public float GetEnemyDamage()
    {
        if (current.LevelInfo is not { } match) return 0;
        var ofGlasses = stats.GetValueFromEquipmentData(match.EnemyGlassesData, Damage);
        var ofUniform = stats.GetValueFromEquipmentData(match.EnemyUniformData, Damage);
        var ofWeapon = stats.GetValueFromEquipmentData(match.EnemyWeaponData, Damage);
        Log.Info($"Enemy Glasses : {match.EnemyGlassesData?.ItemId} Damage: {ofGlasses}");
        Log.Info($"Enemy Uniform : {match.EnemyUniformData?.ItemId}  Damage: {ofUniform}");
        Log.Info($"Enemy Weapon : {match.EnemyWeaponData?.ItemId}   Damage: {ofWeapon}");
        Log.Info($"Enemy Combined Damage : {ofGlasses + ofUniform + ofWeapon}");
        return ofGlasses + ofUniform + ofWeapon;
    }

    public DamageData ProvideDamage(DamageReceiver receiver, Projectile projectile)
    {
        DamageData data = new(projectile.Damage, projectile.IsBelongPlayer);
        TransformAttribute source = new();
        DamageTargetAttribute target = new();
        source.SetValue(projectile.Transform);
        target.SetValue(receiver);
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
        return data;

        void Pass<T>() where T : class, IAttribute, new()
        {
            if (projectile.ContainAttribute<EffectsTag, T>()) data.AddAttribute<EffectsTag, T>();
        }
    }
}
