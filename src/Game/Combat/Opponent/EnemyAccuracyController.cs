using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Decides before each shot of the opponent whether it hits. The chance rises with every miss, up to a sure hit after four in a
/// row. Against players with few wins the opponent does less damage and avoids winning.
/// </summary>
public sealed class EnemyAccuracyController(IGameplayManager games, IEnemyAccuracyProxy weapon, RemoteConfigsManager configs, RandomSource random)
{
    private const int MaxMissCount = 4;
    private const float GuaranteeWinMultiplier = 0.75f;

    private float baseHitChance;
    private float missHitChanceMultiplier;
    private float pendingMovementPenalty;
    private float guaranteeDamage;
    private int misses;
    private Character? target;

    /// <summary>Whether two more hits would defeat the player.</summary>
    private bool IsPlayerNearDefeat => (target?.GetAttribute<CharacteristicsTag, HealthAttribute>()?.Value ?? 0) <= 2 * weapon.WeaponDamage;

    private bool IsGuaranteedWin => configs.Get<MatchGameplayConfig>().IsWinGuaranteed(games.GlobalGamesWon);

    public void SetDifficulty(int hitChance, float missHitChanceMultiplier) =>
        (baseHitChance, this.missHitChanceMultiplier) = (hitChance, missHitChanceMultiplier);

    public void SetBaseHitChance(float hitChance) => baseHitChance = hitChance;

    /// <summary>Starts a new duel and resets the counters; the reduced damage of a guaranteed win stays.</summary>
    public void SetTarget(Character? target) => (this.target, misses, pendingMovementPenalty) = (target, 0, 0);

    /// <summary>Reduces the next hit chance, in percentage points.</summary>
    public void SetMovementPenalty(float penalty) => pendingMovementPenalty = MathF.Max(penalty, 0);

    public void RecordMiss() => misses++;
    public void RecordHit() => misses = 0;

    /// <summary>Hit chance in per cent; above 100 is a sure hit, below 0 a sure miss.</summary>
    public float GetHitChance(float baseHitChance, float missHitChanceMultiplier, float movementPenalty) =>
        baseHitChance + baseHitChance * missHitChanceMultiplier * misses - movementPenalty;

    public bool WillShotHit()
    {
        var penalty = pendingMovementPenalty;
        pendingMovementPenalty = 0;
        if (baseHitChance <= 0) return false;
        if (IsGuaranteedWin)
        {
            ReduceDamage();
            return !IsPlayerNearDefeat && (misses >= MaxMissCount || Draw(penalty).IsHit);
        }
        var isPowerModelOn = configs.Get<LevelProgressionPowerConfig>().IsEnabled; // disables the sure hit after a run of misses
        if (misses >= MaxMissCount && !isPowerModelOn) return true;
        var (roll, chance, isHit) = Draw(penalty);
        Log.Warning(isPowerModelOn
            ? $"[Difficulty] hitChance {chance}; baseHitChance {baseHitChance}, movementPenalty {penalty}, we roll {roll}"
            : $"[Difficulty] Accuracy hit num {roll}; hitChance {chance}; baseHitChance {baseHitChance}; movementPenalty {penalty}");
        return isHit;
    }

    private void ReduceDamage()
    {
        if (guaranteeDamage == 0) guaranteeDamage = weapon.WeaponDamage * GuaranteeWinMultiplier;
        weapon.OverrideDamage(guaranteeDamage);
    }

    private (int Roll, float Chance, bool IsHit) Draw(float penalty)
    {
        var roll = random.Range(0, 100);
        var chance = GetHitChance(baseHitChance, missHitChanceMultiplier, penalty);
        return (roll, chance, chance >= roll);
    }
}
