using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Combat.Hits;

/// <summary>Damage calculation for hits.</summary>
public interface IDamageService
{
    /// <summary>Creates the record of a hit, for the struck zone.</summary>
    DamageData ProvideDamage(DamageReceiver receiver, Projectile projectile);

    /// <summary>Damage of the player's hits with an owned weapon.</summary>
    float GetPlayerDamage(string weapon);

    /// <summary>Damage of the hits of the next match's opponent.</summary>
    float GetEnemyDamage();
}
