namespace Farshot.Game.Combat.Opponent;

/// <summary>The opponent about whose shots <see cref="EnemyAccuracyController"/> decides.</summary>
public interface IEnemyAccuracyProxy
{
    float WeaponDamage { get; }

    /// <summary>How much more of his health he has left than his target, from -1 to 1.</summary>
    float Lead { get; }

    void OverrideDamage(float damage);
}
