using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Opponent;

/// <summary>An opponent's fighter.</summary>
public class Enemy : Character
{
    public override float DamageMultiplierForHead => HitZones.EnemyHeadDamageMultiplier;

    public EnemyController? EnemyController => Components.Get<EnemyController>();

    public override void Die()
    {
        EnemyController?.EnableColliders();
        base.Die();
    }
}
