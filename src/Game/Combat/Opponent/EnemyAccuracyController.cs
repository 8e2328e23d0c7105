using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Opponent;

/// <summary>
/// Decides before each shot whether it shall hit. The chance grows with every miss, and after four in a row comes a hit; or
/// it falls, where he is to lose heart. Whoever has hardly won yet meets an opponent who hits less hard and takes care not to win;
/// and a beginner who falls behind has time to find his aim, for whoever leads by far shoots carelessly.
/// </summary>
public sealed class EnemyAccuracyController(IGameplayManager games, IEnemyAccuracyProxy weapon, RemoteConfigsManager configs, RandomSource random)
{
    private const int MaxMissCount = 4;
    private const int BeginnersWins = 10; // until then a hit on the head may take two thirds of his health
    private const float GuaranteeWinMultiplier = 0.75f;
    private const float Carelessness = 0.6f; // the share of his hit chance that a lead of all his health would cost him
    private const float LeastHeart = 0.25f; // of his hit chance: a duel ends, even if the player never hits

    private float baseHitChance;
    private float missHitChanceMultiplier;
    private float pendingMovementPenalty;
    private float guaranteeDamage;
    private int misses;
    private Character? target;

    /// <summary>One arrow must not decide a beginner's duel.</summary>
    public bool SparesHead => IsAgainstBeginner;

    private bool IsAgainstBeginner => games.GlobalGamesWon < BeginnersWins;
    private bool IsGuaranteedWin => games.GlobalGamesWon < configs.Get<MatchGameplayConfig>().GuaranteedWins;

    public void SetDifficulty(int hitChance, float missHitChanceMultiplier) =>
        (baseHitChance, this.missHitChanceMultiplier) = (hitChance, missHitChanceMultiplier);

    public void SetBaseHitChance(float hitChance) => baseHitChance = hitChance;

    /// <summary>A new duel: nothing of the last one counts.</summary>
    public void SetTarget(Character? target) => (this.target, misses, pendingMovementPenalty) = (target, 0, 0);

    /// <summary>Percentage points that the next decision loses.</summary>
    public void SetMovementPenalty(float penalty) => pendingMovementPenalty = MathF.Max(penalty, 0);

    public void RecordMiss() => misses++;
    public void RecordHit() => misses = 0;

    /// <summary>In per cent; above 100 is a sure hit, below 0 a sure miss.</summary>
    public float GetHitChance(float baseHitChance, float missHitChanceMultiplier, float movementPenalty) =>
        baseHitChance * MathF.Max(missHitChanceMultiplier * misses, LeastHeart - 1) + baseHitChance - movementPenalty;

    public bool WillShotHit()
    {
        var penalty = pendingMovementPenalty;
        pendingMovementPenalty = 0;
        if (baseHitChance <= 0) return false;
        if (IsGuaranteedWin) return SparesThePlayer() && (misses >= MaxMissCount || Draw(penalty).IsHit);
        var isPowerModelOn = configs.Get<LevelProgressionPowerConfig>().IsEnabled; // then no run of misses makes a hit sure
        if (misses >= MaxMissCount && !isPowerModelOn) return true;
        var (roll, chance, isHit) = Draw(penalty);
        Log.Warning(isPowerModelOn
            ? $"[Difficulty] hitChance {chance}; baseHitChance {baseHitChance}, movementPenalty {penalty}, we roll {roll}"
            : $"[Difficulty] Accuracy hit num {roll}; hitChance {chance}; baseHitChance {baseHitChance}; movementPenalty {penalty}");
        return isHit;
    }

    /// <summary>False when a hit could bring the player near his end.</summary>
    private bool SparesThePlayer()
    {
        if (guaranteeDamage == 0) guaranteeDamage = weapon.WeaponDamage * GuaranteeWinMultiplier;
        weapon.OverrideDamage(guaranteeDamage);
        var health = target?.GetAttribute<CharacteristicsTag, HealthAttribute>()?.Value ?? 0;
        return health - 2 * weapon.WeaponDamage > 0;
    }

    private (int Roll, float Chance, bool IsHit) Draw(float penalty)
    {
        var roll = random.Range(0, 100);
        var chance = GetHitChance(baseHitChance, missHitChanceMultiplier, penalty);
        if (IsAgainstBeginner) chance *= 1 - Carelessness * MathF.Max(0, weapon.Lead);
        return (roll, chance, chance >= roll);
    }
}
