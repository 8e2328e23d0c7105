using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;

namespace Farshot.Benchmarks;

/// <summary>
/// Plays a player's first duels by the numbers alone, to see whether the ladder feels fair: he shoots as well as his skill says,
/// takes the money of the matches, of some feats and of the chest after every fifth win, and spends all of it on what he wears.
/// </summary>
/// <param name="hits">How many of his shots hit, from 0 to 1, and how many of those the head.</param>
internal sealed class Career(float hits, float heads, int seed) : IEnemyAccuracyProxy
{
    private const int Players = 8; // of each skill, so that luck evens out
    private const int Duels = 200;
    private const int Stretch = 20;
    private const int WinsForChest = 5;
    private const float FeatShare = 0.0625f; // of a match's money, for a hit, and once more for one on the head

    private static readonly EquipmentSlotType[] Slots =
        [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];

    private readonly HeadlessGame game = new(seed);
    private readonly List<int> leagueEnds = []; // after how many duels each league was done
    private int fought;

    float IEnemyAccuracyProxy.WeaponDamage => Get<IDamageService>().GetEnemyDamage();

    private InventoryManager Inventory => Get<InventoryManager>();

    public static void PrintAll()
    {
        List<string> leagues = [];
        Console.WriteLine("| player   | duels     | level | won  | shots | money earned | power | opponent | aim  | stars | points |");
        Console.WriteLine("|----------|-----------|-------|------|-------|--------------|-------|----------|------|-------|--------|");
        leagues.Add(Print("weak", 0.45f, 0.05f));
        leagues.Add(Print("middling", 0.62f, 0.15f));
        leagues.Add(Print("strong", 0.8f, 0.35f));
        Console.WriteLine("\nDuels after which a league is done:");
        foreach (var line in leagues) Console.WriteLine(line);
    }

    void IEnemyAccuracyProxy.OverrideDamage(float damage) { }

    /// <returns>How the players fare in the leagues, until not all of them get through one.</returns>
    private static string Print(string name, float hits, float heads)
    {
        Career[] players = [.. Enumerable.Range(1, Players).Select(seed => new Career(hits, heads, seed))];
        Result[][] careers = [.. players.Select(static player => player.Play())];
        for (var stretch = 0; stretch < Duels / Stretch; stretch++)
        {
            Result[] all = [.. careers.Select(career => career[stretch])];
            float Mean(Func<Result, float> of) => all.Average(of);
            Console.WriteLine(
                $"| {name,-8} | {stretch * Stretch + 1,3} - {(stretch + 1) * Stretch,3} | {Mean(static r => r.Level),5:F0} | {Mean(static r => r.Won) / Stretch,4:P0} | "
                + $"{Mean(static r => r.Shots) / Stretch,5:F1} | {Mean(static r => r.Money),12:F0} | {Mean(static r => r.Power) / Stretch,5:F0} | "
                + $"{Mean(static r => r.EnemyPower) / Stretch,8:F0} | {Mean(static r => r.Aim) / Stretch,3:F0}% | {Mean(static r => r.Stars),5:F1} | {Mean(static r => r.Points) / Stretch,6:F0} |");
        }
        var done = players.Min(static player => player.leagueEnds.Count);
        return $"{name,-8}: {string.Join(", ", Enumerable.Range(0, done).Select(league => $"{players.Average(player => player.leagueEnds[league]):F0}"))}";
    }

    private Result[] Play()
    {
        var results = new Result[Duels / Stretch];
        game.Host.Install(GameScope.Install);
        game.Loop.Enter(() =>
        {
            for (var stretch = 0; stretch < results.Length; stretch++) PlayStretch(results[stretch] = new());
        });
        game.Dispose();
        return results;
    }

    private void PlayStretch(Result result)
    {
        var (ladder, games, economy) = (Get<TournamentsManager>(), Get<GameplayManager>(), Get<EconomyManager>());
        for (var duel = 0; duel < Stretch; duel++)
        {
            var match = ladder.ComputeTemporaryLevelInfo();
            result.Power += match.PlayerPower;
            result.EnemyPower += match.EnemyPower;
            result.Aim += match.HitChance;
            var (isWin, feats) = Fight(match, result);
            ladder.TryFinishMatch(match, isWin);
            fought++;
            while (Get<LeaguesExperienceManager>().GetFullLeagueExperience(leagueEnds.Count) <= Get<LeaguesExperienceManager>().Exp) leagueEnds.Add(fought);
            var pay = isWin ? (int)(match.WinMoney * (1 + feats * FeatShare)) : economy.GetCurrentMatchLoseMoney();
            if (isWin)
            {
                result.Won++;
                foreach (var item in match.WinItems) Inventory.AddItem(item.ItemId, item.Amount, new("Career"));
                games.AddWin(match.WeaponTypeAttribute, match.ArenaId, 50, 1, GameType.Regular);
                if (games.GlobalGamesWon % WinsForChest == 0) pay += OpenChest();
            }
            else
            {
                games.AddLose(match.WeaponTypeAttribute, match.ArenaId, GameType.Regular);
                Get<LevelDifficultyService>().RecordFailure();
            }
            result.Money += pay;
            Inventory.MoneyWallet.Add(pay, new("Career"));
            foreach (var slot in Slots) WearTheBest(slot);
            while (UpgradeSomething()) { }
        }
        result.Level = games.GlobalGamesWon + 1;
        result.Stars = (float)Inventory.GetItems().Where(static item => item.IsEquipped).Average(static item => item.Stars);
    }

    /// <summary>The player shoots first, as in the game.</summary>
    private (bool IsWin, int Feats) Fight(TemporaryLevelInfo match, Result result)
    {
        var feats = 0;
        var (random, health, damage) = (Get<RandomSource>(), Get<IHealthService>(), Get<IDamageService>());
        var (own, his) = ((float)health.GetPlayerHealth(), (float)health.GetEnemyHealth());
        var (ownDamage, hisDamage) = (damage.GetPlayerDamage(Inventory.GetEquippedItemIdByType(match.WeaponType)), damage.GetEnemyDamage());
        EnemyAccuracyController accuracy = new(Get<IGameplayManager>(), this, Get<RemoteConfigsManager>(), random);
        accuracy.SetDifficulty(match.HitChance, Get<LevelDifficultyService>().GetCurrentMissMultiplier());
        while (true)
        {
            result.Shots++;
            if (random.Unit() < hits)
            {
                var isHead = random.Unit() < heads;
                feats += isHead ? 2 : 1;
                var dealt = ownDamage * (isHead ? Get<RemoteConfigsManager>().Get<HitZoneMultipliersRemoteConfig>().EnemyHeadDamageMultiplier : 1);
                his -= dealt;
                result.Points += (int)dealt;
                Get<LeaguesExperienceManager>().AddExp((long)dealt, new("Career"));
                var movement = Get<RemoteConfigsManager>().Get<MovementSystemRemoteConfig>();
                if (movement.IsPositionChangeEnabled(match.ArenaId, match.GamesWon)) accuracy.SetMovementPenalty(movement.PenaltyAfterMovement);
            }
            if (his <= 0) return (true, feats);
            if (!accuracy.WillShotHit())
            {
                accuracy.RecordMiss();
                continue;
            }
            accuracy.RecordHit();
            own -= hisDamage;
            if (own <= 0) return (false, feats);
        }
    }

    /// <summary>The money in it is the answer.</summary>
    private int OpenChest()
    {
        var money = 0;
        foreach (var reward in Get<RewardsManager>().GetLevelingChestReward())
        {
            if (reward.ItemId == Constants.Currencies.Money) money += reward.Amount;
            else Inventory.AddItem(reward.ItemId, reward.Amount, new("Career"));
        }
        return money;
    }

    /// <summary>Changes to a rarer item as soon as the money that lies in the old one makes the new one as strong.</summary>
    private void WearTheBest(EquipmentSlotType slot)
    {
        var worn = Inventory.GetEquippedItemByType(slot);
        var best = Inventory.GetItems().Where(item => item.SlotType == slot).MaxBy(static item => (item.Item.Rarity, item.Stars));
        if (worn is null || best is null || best.Id == worn.Id) return;
        var refund = Get<ItemLevelRefundService>();
        if (PowerOf(worn) > PowerOf(best) && !refund.IsUnlockedFor(worn)) return;
        refund.TryRefund(worn.Id);
        Inventory.UnEquipItem(worn.Id);
        Inventory.EquipItem(best.Id);
    }

    private bool UpgradeSomething()
    {
        var worn = Slots.Select(Inventory.GetEquippedItemByType).OfType<IEquipmentReadonly>().ToList();
        if (worn.Exists(item => Get<RankUpService>().TryRankUp(item.Id))) return true;
        return worn.Where(item => Inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible).MinBy(static item => item.Level) is { } next
            && Inventory.TryUpgrade(next.Id, force: false);
    }

    private int PowerOf(IEquipmentReadonly item) => Get<StatService>().GetValueFromEquipment(item, Constants.Characteristics.CombatPower);

    private T Get<T>() where T : class => game.Host.Services.Get<T>();

    /// <summary>What a stretch of duels came to; sums, but for the level and the stars at its end.</summary>
    private sealed class Result
    {
        public int Level, Won, Shots, Money, Power, EnemyPower, Aim, Points;
        public float Stars;
    }
}
