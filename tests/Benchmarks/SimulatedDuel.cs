using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Modes;

namespace Farshot.Benchmarks;

/// <summary>Simulated duel without a fight: the player hits according to the skill, and the opponent according to the game's difficulty.</summary>
internal sealed class SimulatedDuel : IEnemyAccuracyProxy
{
    private const float HeadShare = 0.4f; // of the opponent's hits, as counted in real duels
    private const float EyeShare = 0.27f; // of the player's headshots, as counted in real duels
    private const float HeavyHit = 0.3f; // of the opponent's health

    private readonly IDamageService damages;
    private readonly Dictionary<ActionFeat, int> feats = [];

    /// <param name="tourney">Null on the ladder, where fighters move and defeats make the opponent easier.</param>
    public SimulatedDuel(Scope services, TemporaryLevelInfo match, Skill skill, BaseRankedManager? tourney = null)
    {
        damages = services.Get<IDamageService>();
        var (random, health, configs) = (services.Get<RandomSource>(), services.Get<IHealthService>(), services.Get<RemoteConfigsManager>());
        var difficulty = services.Get<LevelDifficultyService>();
        var (playerHealth, opponentHealth) = ((float)health.GetPlayerHealth(), (float)health.GetEnemyHealth());
        if (tourney is not null)
        {
            playerHealth *= tourney.GetCarriedHealth(tourney.Bracket!.Members[0]) ?? 1;
            opponentHealth *= tourney.GetCarriedHealth(tourney.Opponent!) ?? 1;
        }
        if (match.GamesWon == 0) opponentHealth = 1; // the trainer of the first duel falls with the first hit
        var weapon = services.Get<InventoryManager>().GetEquippedItemIdByType(match.WeaponType);
        var (playerDamage, opponentDamage) = (damages.GetPlayerDamage(weapon), damages.GetEnemyDamage());
        var zones = configs.Get<HitZoneMultipliersRemoteConfig>();
        var movement = configs.Get<MovementSystemRemoteConfig>();
        EnemyAccuracyController accuracy = new(services.Get<IGameplayManager>(), this, configs, random);
        accuracy.SetDifficulty(match.HitChance, tourney is null ? difficulty.GetCurrentMissMultiplier() : match.MissHitChanceMultiplier);
        var (streak, heads) = (0, 0);
        var isHarmless = configs.Get<MatchGameplayConfig>().IsWinGuaranteed(match.GamesWon); // its few hits decide nothing and are left out
        var isPlayersTurn = tourney is not SurvivalRankedManager || random.Unit() < 0.5f; // elsewhere the player shoots first
        for (; playerHealth > 0; isPlayersTurn = true)
        {
            if (isPlayersTurn)
            {
                Shots++;
                if (random.Unit() < skill.Hits) HitOpponent();
                else (streak, heads) = (0, 0);
            }
            if (opponentHealth <= 0) break;
            if (isHarmless) continue;
            OpponentShots++;
            if (accuracy.WillShotHit()) HitPlayer();
            else accuracy.RecordMiss();
        }
        IsWon = opponentHealth <= 0;
        if (IsWon && OpponentHits == 0) Count(ActionFeat.FlawlessKill);
        HealthLeft = (int)MathF.Ceiling(100 * Math.Max(0, playerHealth) / health.GetPlayerHealth());

        void HitOpponent()
        {
            Hits++;
            var isHead = random.Unit() < skill.Heads;
            var dealt = playerDamage * (isHead ? zones.EnemyHeadDamageMultiplier : 1);
            opponentHealth -= dealt;
            Damage += (int)dealt;
            if (isHead) (Heads, HeadDamage) = (Heads + 1, HeadDamage + (int)dealt);
            (streak, heads) = (streak + 1, isHead ? heads + 1 : 0);
            CountFeats(streak, heads, dealt / health.GetEnemyHealth(), isHead && random.Unit() < EyeShare);
            if (tourney is null && movement.IsPositionChangeEnabled(match.ArenaId, match.GamesWon)) accuracy.SetMovementPenalty(movement.PenaltyAfterMovement);
        }

        void HitPlayer()
        {
            OpponentHits++;
            accuracy.RecordHit();
            var isHead = random.Unit() < HeadShare;
            playerHealth -= isHead ? opponentDamage * zones.PlayerHeadDamageMultiplier : opponentDamage;
        }
    }

    public bool IsWon { get; }

    /// <summary>The player's remaining health, in per cent.</summary>
    public int HealthLeft { get; }

    public int Shots { get; private set; }
    public int Hits { get; private set; }
    public int Heads { get; private set; }
    public int Damage { get; private set; }
    public int HeadDamage { get; private set; }

    /// <summary>The feats that count in the action tournaments.</summary>
    public IReadOnlyDictionary<ActionFeat, int> Feats => feats;

    public int OpponentShots { get; }
    public int OpponentHits { get; private set; }

    /// <summary>Reports the player's hits to all systems that count them, like a real match.</summary>
    public void Score(Scope services)
    {
        var (events, headshots) = (services.Get<EventsManager>(), services.Get<IHeadshotEvent>());
        for (var head = 0; head < Heads; head++) events.Fire(new HeadshotMadeEvent(true, new()));
        if (headshots.IsActive && HeadDamage > 0) headshots.AddScore(HeadDamage, "Battle");
        if (!services.Get<ILeaguesSystem>().IsReadyToBeUnlocked || Damage == 0) return;
        services.Get<ILeaguesExperienceHandler>().AddTemporaryExp(Damage);
        services.Get<ILeaguesExperienceHandler>().AddExp(Damage, new("Battle"));
    }

    float IEnemyAccuracyProxy.WeaponDamage => damages.GetEnemyDamage();

    void IEnemyAccuracyProxy.OverrideDamage(float damage) { }

    /// <param name="streak">Hits in a row.</param>
    /// <param name="heads">Hits on the head in a row.</param>
    private void CountFeats(int streak, int heads, float dealt, bool isEye)
    {
        if (dealt >= HeavyHit) Count(ActionFeat.DamageDealer);
        if (streak == 3) Count(ActionFeat.PrecisionStrike);
        if (heads is 2 or 3) Count(heads == 2 ? ActionFeat.DoubleHeadshot : ActionFeat.SkullCrusher);
        if (isEye) Count(ActionFeat.Bullseye);
    }

    private void Count(ActionFeat feat) => feats[feat] = feats.GetValueOrDefault(feat) + 1;
}

/// <param name="Tremble">Random aiming error in degrees, to both sides.</param>
/// <param name="Hits">Share of the shots that hit, from 0 to 1: counted in real duels by <see cref="Soak"/>.</param>
/// <param name="Heads">Share of the hits that are headshots.</param>
/// <param name="HitsInRing">Share of the shots that hit in each round of the Ring Cup: counted by <see cref="RingAim"/>.</param>
internal sealed record Skill(string Name, float Tremble, float Hits, float Heads, IReadOnlyList<float> HitsInRing)
{
    public static readonly IReadOnlyList<Skill> All =
    [
        new("weak", 6, 0.17f, 0.37f, [0.22f, 0.17f, 0.14f]),
        new("middling", 3.5f, 0.32f, 0.43f, [0.41f, 0.34f, 0.26f]),
        new("strong", 1.5f, 0.7f, 0.4f, [0.89f, 0.75f, 0.62f]),
    ];

    private const int DuelsToLearn = 8;
    private const float HitsOfBeginner = 0.6f; // as a share of the later hit rate

    /// <summary>The hit rate grows during the first duels: the counted shots are those of robots, who need not learn an arrow's trajectory.</summary>
    public Skill After(int duels) => this with { Hits = Hits * float.Lerp(HitsOfBeginner, 1, Math.Min(1, duels / (float)DuelsToLearn)) };
}
