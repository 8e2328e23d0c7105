using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Combat.Hits;

/// <summary>Knows what a hit does.</summary>
public interface IDamageService
{
    /// <summary>The record of a hit, for the struck part to take.</summary>
    DamageData ProvideDamage(DamageReceiver receiver, Projectile projectile);

    /// <summary>What each hit of the player takes with a weapon that he owns.</summary>
    float GetPlayerDamage(string weapon);

    /// <summary>What each hit of the next match's opponent takes.</summary>
    float GetEnemyDamage();
}
