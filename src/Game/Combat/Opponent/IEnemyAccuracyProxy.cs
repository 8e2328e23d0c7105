namespace Farshot.Game.Combat.Opponent;

/// <summary>The opponent's damage, as required by <see cref="EnemyAccuracyController"/>.</summary>
public interface IEnemyAccuracyProxy
{
    float WeaponDamage { get; }

    void OverrideDamage(float damage);
}
