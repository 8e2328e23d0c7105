using Farshot.Engine;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Combat;

/// <summary>Haptic feedback during a flight: pulses at intervals until the oldest projectile in the air has landed.</summary>
public sealed class ProjectileFlightHaptics(HapticsManager haptics, RemoteConfigsManager configs, FrameTime time) : ITick
{
    private readonly List<(Projectile Projectile, EquipmentSlotType Weapon)> flying = [];
    private double lastPulse;

    public void TrackProjectile(Projectile projectile, EquipmentSlotType weapon)
    {
        if (!flying.Exists(entry => entry.Projectile == projectile)) flying.Add((projectile, weapon));
    }

    public void Tick()
    {
        flying.RemoveAll(static entry => entry.Projectile.Live is not { IsFly: true });
        if (flying.Count == 0) return;
        var config = configs.Get<HapticsConfig>();
        var isSlow = time.Scale < 1;
        if (time.Scaled - lastPulse < (isSlow ? config.ProjectileFlightHapticIntervalSlowMo : config.ProjectileFlightHapticIntervalNormal)) return;
        lastPulse = time.Scaled;
        haptics.PlayAction(GetFlightHapticAction(flying[0].Weapon, isSlow));
    }

    public static HapticsAction GetFlightHapticAction(EquipmentSlotType weapon, bool isSlow) => weapon switch
    {
        EquipmentSlotType.Bow => isSlow ? HapticsAction.ProjectileFlightSlowMoBow : HapticsAction.ProjectileFlightBow,
        EquipmentSlotType.Axe => isSlow ? HapticsAction.ProjectileFlightSlowMoAxe : HapticsAction.ProjectileFlightAxe,
        EquipmentSlotType.Spear => isSlow ? HapticsAction.ProjectileFlightSlowMoSpear : HapticsAction.ProjectileFlightSpear,
        _ => HapticsAction.None,
    };
}
