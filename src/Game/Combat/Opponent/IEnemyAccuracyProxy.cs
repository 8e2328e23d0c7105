namespace Farshot.Game.Combat.Opponent;

/// <summary>The opponent's state and damage, as required by <see cref="EnemyAccuracyController"/>.</summary>
public interface IEnemyAccuracyProxy
{
    float WeaponDamage { get; }

    /// <summary>Difference between the opponent's and the target's share of health, from -1 to 1.</summary>
    float HealthLead { get; }

    void OverrideDamage(float damage);
}
