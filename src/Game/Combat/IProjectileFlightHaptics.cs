using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat;

/// <summary>Lets the player feel a projectile fly, until its flight ends.</summary>
public interface IProjectileFlightHaptics
{
    void TrackProjectile(Projectile projectile, EquipmentSlotType weapon);
}
