using Farshot.Engine;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;

namespace Farshot.Game.Combat;

/// <summary>Service registrations for fighters, weapons and projectiles.</summary>
public static class CombatInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<WeaponTemplates>();
        services.Add<WeaponArt>();
        services.Add<FighterTemplates>();
        services.Add<FighterPreviews>();
        services.Add<CameraRig>();
        services.Add<EnemyDatabase>();
        services.Add<EquipmentProvider>();
        services.Add<CurrentMatch>();
        services.Add<DamageRatioService>();
        services.Add<HealthService>();
        services.Add(static _ => new BakedTrajectory());
        services.Add<MovementSwitch>();
        services.Add<ItemsCombatHelper>();
        services.Add<HeadshotAudioPlayer>();
        services.Add<ProjectileFlightHaptics>();
    }
}
