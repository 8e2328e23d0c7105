using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Core;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;

namespace Farshot.Benchmarks;

/// <summary>
/// Balance simulation of a player's first duels, without fighting them, to check the difficulty of the ladder. The player hits
/// according to the skill, gets the money of the matches, of some feats and of the chest after every fifth win, and spends all of it
/// on equipment.
/// </summary>
internal sealed class Career(Skill skill, int seed)
{
    private const int Players = 8; // of each skill, to average out the random results
    private const int Duels = 200;
    private const int Stretch = 20;
    private const int WinsForChest = 5;
    private const int WinsToTournament = 25;
    private const float FeatShare = 0.0625f; // of a match's money for each hit, and the same again for a headshot

    private readonly HeadlessGame game = new(seed);
    private readonly List<int> leagueEnds = []; // number of duels after which each league was completed
    private int fought;

    /// <summary>The duels won since tournaments were unlocked, to compute their value there.</summary>
    public List<SimulatedDuel> WinsForTournaments { get; } = [];

    private InventoryManager Inventory => Get<InventoryManager>();

    public static void PrintAll()
    {
        List<string> leagues = [];
        Console.WriteLine("| player   | duels     | level | won  | shots | money earned | power | opponent | aim  | stars | points |");
        Console.WriteLine("|----------|-----------|-------|------|-------|--------------|-------|----------|------|-------|--------|");
        foreach (var skill in Skill.All) leagues.Add(Print(skill));
        Console.WriteLine("\nDuels after which a league is done:");
        foreach (var line in leagues) Console.WriteLine(line);
    }

    /// <returns>The players' results by league, up to the last one that all of them complete.</returns>
    private static string Print(Skill skill)
    {
        Career[] players = [.. Enumerable.Range(1, Players).Select(seed => new Career(skill, seed))];
        Result[][] careers = [.. players.Select(static player => player.Play())];
        for (var stretch = 0; stretch < Duels / Stretch; stretch++)
        {
            Result[] all = [.. careers.Select(career => career[stretch])];
            float Mean(Func<Result, float> of) => all.Average(of);
            Console.WriteLine(
                $"| {skill.Name,-8} | {stretch * Stretch + 1,3} - {(stretch + 1) * Stretch,3} | {Mean(static r => r.Level),5:F0} | {Mean(static r => r.Won) / Stretch,4:P0} | "
                + $"{Mean(static r => r.Shots) / Stretch,5:F1} | {Mean(static r => r.Money),12:F0} | {Mean(static r => r.Power) / Stretch,5:F0} | "
                + $"{Mean(static r => r.EnemyPower) / Stretch,8:F0} | {Mean(static r => r.Aim) / Stretch,3:F0}% | {Mean(static r => r.Stars),5:F1} | {Mean(static r => r.Points) / Stretch,6:F0} |");
        }
        var done = players.Min(static player => player.leagueEnds.Count);
        return $"{skill.Name,-8}: {string.Join(", ", Enumerable.Range(0, done).Select(league => $"{players.Average(player => player.leagueEnds[league]):F0}"))}";
    }

    public Result[] Play()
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
            SimulatedDuel fight = new(game.Host.Services, match, skill.After(fought));
            var isWin = fight.IsWon;
            (result.Shots, result.Points) = (result.Shots + fight.Shots, result.Points + fight.Damage);
            if (fight.Damage > 0) Get<LeaguesExperienceManager>().AddExp(fight.Damage, new("Career"));
            ladder.TryFinishMatch(match, isWin);
            fought++;
            while (Get<LeaguesExperienceManager>().GetFullLeagueExperience(leagueEnds.Count) <= Get<LeaguesExperienceManager>().Exp) leagueEnds.Add(fought);
            var pay = isWin ? (int)(match.WinMoney * (1 + (fight.Hits + fight.Heads) * FeatShare)) : economy.GetCurrentMatchLoseMoney();
            if (isWin)
            {
                result.Won++;
                if (games.GlobalGamesWon >= WinsToTournament) WinsForTournaments.Add(fight);
                foreach (var item in match.WinItems) Inventory.AddItem(item.ItemId, item.Amount, new("Career"));
                games.AddWin(match.WeaponTypeAttribute, match.ArenaId, fight.HealthLeft, fight.Shots, GameType.Regular);
                Get<LevelDifficultyService>().RecordSuccess();
                if (games.GlobalGamesWon % WinsForChest == 0) pay += OpenChest();
            }
            else
            {
                games.AddLose(match.WeaponTypeAttribute, match.ArenaId, GameType.Regular);
                Get<LevelDifficultyService>().RecordFailure();
            }
            result.Money += pay;
            Inventory.MoneyWallet.Add(pay, new("Career"));
            new Gear(game.Host.Services).Improve();
        }
        result.Level = games.GlobalGamesWon + 1;
        result.Stars = (float)Inventory.GetItems().Where(static item => item.IsEquipped).Average(static item => item.Stars);
    }

    /// <summary>Returns the money in the chest.</summary>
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

    private T Get<T>() where T : class => game.Get<T>();

    /// <summary>Results of a series of duels: sums, except for the level and the stars at its end.</summary>
    internal sealed class Result
    {
        public int Level, Won, Shots, Money, Power, EnemyPower, Aim, Points;
        public float Stars;
    }
}
