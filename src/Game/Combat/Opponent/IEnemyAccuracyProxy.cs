namespace Farshot.Game.Combat.Opponent;

/// <summary>Whose weapon it is about which <see cref="EnemyAccuracyController"/> decides.</summary>
public interface IEnemyAccuracyProxy
{
    float WeaponDamage { get; }
    void OverrideDamage(float damage);
}
