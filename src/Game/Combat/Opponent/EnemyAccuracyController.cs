using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Decides before each shot of the opponent whether it hits. The chance rises with every miss, up to a sure hit after four in a
/// row; with a negative multiplier it falls instead. Against players with few wins the opponent does less damage and avoids
/// winning. Against beginners the chance also falls with the opponent's lead in health, which leaves them time to learn to aim.
/// In a long duel it rises with every shot, so that a player who never hits is defeated in the end.
/// </summary>
public sealed class EnemyAccuracyController(IGameplayManager games, IEnemyAccuracyProxy weapon, RemoteConfigsManager configs, RandomSource random)
{
    private const int MaxMissCount = 4;
    private const int BeginnersWins = 10; // before that, a headshot may take two thirds of the player's health
    private const float GuaranteeWinMultiplier = 0.75f;
    private const float Carelessness = 0.6f; // share of the hit chance that is lost at a lead of the full health
    private const float LeastShare = 0.25f; // of the hit chance, however often the opponent misses
    private const int ShotsUntilLong = 30; // more than nearly all duels take
    private const float GainInLongDuel = 10; // percentage points with each further shot

    private float baseHitChance;
    private float missHitChanceMultiplier;
    private float pendingMovementPenalty;
    private float guaranteeDamage;
    private int shots;
    private int misses;
    private Character? target;

    /// <summary>No headshots against beginners, since one of them could decide the duel.</summary>
    public bool AvoidsHeadshots => IsAgainstBeginner;

    private bool IsAgainstBeginner => games.GlobalGamesWon < BeginnersWins;

    /// <summary>Whether two more hits would defeat the player.</summary>
    private bool IsPlayerNearDefeat => (target?.GetAttribute<CharacteristicsTag, HealthAttribute>()?.Value ?? 0) <= 2 * weapon.WeaponDamage;

    private bool IsGuaranteedWin => configs.Get<MatchGameplayConfig>().IsWinGuaranteed(games.GlobalGamesWon);

    public void SetDifficulty(int hitChance, float missHitChanceMultiplier) =>
        (baseHitChance, this.missHitChanceMultiplier) = (hitChance, missHitChanceMultiplier);

    public void SetBaseHitChance(float hitChance) => baseHitChance = hitChance;

    /// <summary>Starts a new duel and resets the counters.</summary>
    public void SetTarget(Character? target) => (this.target, shots, misses, pendingMovementPenalty) = (target, 0, 0, 0);

    /// <summary>Reduces the next hit chance, in percentage points.</summary>
    public void SetMovementPenalty(float penalty) => pendingMovementPenalty = MathF.Max(penalty, 0);

    public void RecordMiss() => misses++;
    public void RecordHit() => misses = 0;

    /// <summary>Hit chance in per cent; above 100 is a sure hit, below 0 a sure miss.</summary>
    public float GetHitChance(float baseHitChance, float missHitChanceMultiplier, float movementPenalty)
    {
        var change = MathF.Max(missHitChanceMultiplier * misses, LeastShare - 1); // as a share of the base chance
        return baseHitChance + baseHitChance * change - movementPenalty;
    }

    public bool WillShotHit()
    {
        var penalty = pendingMovementPenalty;
        pendingMovementPenalty = 0;
        shots++;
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
        if (IsAgainstBeginner) chance *= 1 - Carelessness * MathF.Max(0, weapon.HealthLead);
        chance += GainInLongDuel * Math.Max(0, shots - ShotsUntilLong);
        return (roll, chance, chance >= roll);
    }
}
