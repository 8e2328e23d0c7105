using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class DifficultyTests : IDisposable
{
    private readonly ReturningPlayer player = new();
    private readonly Lazy<HeadlessGame> game;

    public DifficultyTests() => game = new(() => player.Start());

    public void Dispose()
    {
        game.Value.Dispose();
        player.Dispose();
    }

    /// <summary>A letter for each match (won, lost), followed by the next difficulty (easy, normal, hard, insane).</summary>
    [Theory]
    [InlineData("who wins every time meets hard ones soon", 8, "we we we we wh we we wi wh")]
    [InlineData("who loses to hard ones twice has it easy", 0, "wn wn wn wn wh lh le")]
    [InlineData("who loses often has it easy, and then normal again", 0, "wn ln ln wn le le le ln")]
    public void Difficulty_follows_the_players_results(string story, int easyGames, string career)
    {
        player.Serve("MatchGameplayConfig", $$"""{"StartEasyGamesAmount":{{easyGames}},"GuaranteedWins":0}""");
        var found = career.Split(' ').Select(match => $"{match[0]}{Play(match[0] == 'w')}");
        Assert.Equal((story, career), (story, string.Join(" ", found)));
    }

    [Fact]
    public void Recent_defeats_outweigh_old_wins()
    {
        player.Serve("MatchGameplayConfig", """{"StartEasyGamesAmount":0}""");
        for (var match = 0; match < 60; match++) Count(isWon: match < 40);
        Assert.Equal(DifficultyScenario.EasyMode, Get<DifficultyScenarioCalculator>().CalculateScenario());
    }

    [Fact]
    public void Upgraded_equipment_gives_some_easy_matches()
    {
        player.Serve("MatchGameplayConfig", """{"WinsToCheckEquipment":9,"StartEasyGamesAmount":0}""");
        for (var match = 0; match < 9; match++) Play(isWon: match != 2);
        Assert.Equal('h', Play(isWon: true));
        for (var level = 0; level < 3; level++) Get<InventoryManager>().TryUpgrade("LifeguardBow", force: true);
        Assert.Equal("eeen", string.Concat(Enumerable.Range(0, 4).Select(_ => Play(isWon: true))));
    }

    [Fact]
    public void Repeatedly_lost_match_becomes_easier_until_it_is_won()
    {
        player.Serve("LevelDifficultyConfig", """{"Version":"1.0.0.0","JsonText":{"IsEnabled":true,"R":[null,{"A":1,"B":50,"C":2,"D":[0.3,0.2,0.1]}]}}""");
        var service = Get<LevelDifficultyService>();
        List<float> multipliers = [service.GetCurrentMissMultiplier()];
        for (var loss = 0; loss < 4; loss++)
        {
            Count(isWon: false);
            service.RecordFailure();
            multipliers.Add(service.GetCurrentMissMultiplier());
        }
        Assert.Equal([0.3f, 0.3f, 0.2f, 0.1f, 0.1f], multipliers);
        Count(isWon: true);
        Assert.Equal((0.3f, 0), (service.GetCurrentMissMultiplier(), service.CurrentFailCounter));
    }

    /// <summary>
    /// A letter for each match (won, quickly won, lost), and the hit chance of the next opponent, which would be 20 % without the
    /// player's form. The first win counts one less, as that opponent is defeated by one or two hits.
    /// </summary>
    [Theory]
    [InlineData("0, 0, 30, 50", "w20 w20 w50 w70 l20 w50 l20 l20 w20 w50")]
    [InlineData("0, 10, 20, 30, 40", "q30 q50 w60 l40 q60 l40 l20 w30")]
    [InlineData("", "w20 w20 q20 l20")]
    public void Winning_streak_makes_opponents_more_accurate(string gains, string career)
    {
        player.Serve("LevelDifficultyConfig", $$"""{"Version":"1.0.0.0","JsonText":{"IsEnabled":true,"R":[{"A":0,"B":50,"C":1,"E":[{{gains}}],"G":[{{gains}}],"F":4}] } }""");
        var service = Get<LevelDifficultyService>();
        var found = career.Split(' ').Select(match =>
        {
            Count(isWon: match[0] is not 'l', shots: match[0] is 'q' ? 4 : 5);
            if (match[0] is 'l') service.RecordFailure();
            else service.RecordSuccess();
            Assert.Equal(service.GetHitChance(0), service.GetPower(200) / 2 - 100);
            return $"{match[0]}{service.GetHitChance(20)}";
        });
        Assert.Equal(career, string.Join(" ", found));
    }

    [Theory]
    [InlineData(0.5f, 2, 40)]
    [InlineData(-0.25f, 1, 15)]
    [InlineData(-0.25f, 50, 5)]
    public void Opponent_accuracy_changes_with_misses_within_limits(float growth, int misses, float chance)
    {
        EnemyAccuracyController accuracy = new(Get<GameplayManager>(), null!, Get<RemoteConfigsManager>(), Get<RandomSource>());
        for (; misses > 0; misses--) accuracy.RecordMiss();
        Assert.Equal(chance, accuracy.GetHitChance(20, growth, 0));
    }

    [Theory]
    [InlineData(1, 0.4f)]
    [InlineData(4, 1)]
    public void First_opponents_have_less_health(int won, float share)
    {
        for (var match = 0; match < won; match++) Count(isWon: true);
        Get<TournamentsManager>().ComputeTemporaryLevelInfo();
        var health = Get<IHealthService>().GetEnemyHealth();
        Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { HealthOfFirstOpponents = [] });
        Assert.Equal((int)(Get<IHealthService>().GetEnemyHealth() * share), health);
    }

    /// <summary>The number of won matches, the opponent's lead, and how many of a hundred certain hits still hit.</summary>
    [Theory]
    [InlineData(3, -1, 100)]
    [InlineData(3, 0.5f, 70)]
    [InlineData(3, 1, 40)]
    [InlineData(10, 1, 100)]
    public void Opponent_far_ahead_of_a_beginner_shoots_less_accurately(int won, float lead, int expected)
    {
        for (var match = 0; match < won; match++) Count(isWon: true);
        EnemyAccuracyController accuracy = new(Get<GameplayManager>(), new Leader(lead), Get<RemoteConfigsManager>(), Get<RandomSource>());
        accuracy.SetDifficulty(100, 0);
        var hits = Enumerable.Range(0, 2000).Count(_ =>
        {
            accuracy.SetTarget(null);
            return accuracy.WillShotHit();
        }) / 20;
        Assert.InRange(hits, expected - 5, expected + 5);
    }

    [Fact]
    public void Duel_against_a_beginner_who_never_hits_ends_soon()
    {
        for (var match = 0; match < 2; match++) Count(isWon: true);
        EnemyAccuracyController accuracy = new(Get<GameplayManager>(), new Leader(0.8f), Get<RemoteConfigsManager>(), Get<RandomSource>());
        accuracy.SetDifficulty(45, -0.32f);
        var longest = 0;
        for (var duel = 0; duel < 200; duel++)
        {
            accuracy.SetTarget(null);
            var shots = 0;
            for (var hits = 0; hits < 4; shots++)
            {
                if (!accuracy.WillShotHit()) accuracy.RecordMiss();
                else
                {
                    accuracy.RecordHit();
                    hits++;
                }
            }
            longest = Math.Max(longest, shots);
        }
        Assert.InRange(longest, 30, 45);
    }

    private sealed record Leader(float HealthLead) : IEnemyAccuracyProxy
    {
        public float WeaponDamage => 0;
        public void OverrideDamage(float damage) { }
    }

    [Fact]
    public void Opponent_uses_its_own_miss_multiplier_without_assistance()
    {
        Assert.Equal(0.15f, Get<LevelDifficultyService>().GetCurrentMissMultiplier());
        Get<TournamentsManager>().ComputeTemporaryLevelInfo();
        Get<LevelDifficultyService>().RecordFailure();
        Assert.Equal(0.07f, Get<LevelDifficultyService>().GetCurrentMissMultiplier());
    }

    /// <summary>By the number of matches played in the arena, which may be above zero at the start.</summary>
    [Theory]
    [InlineData(0, 0, 0, "13 26")]
    [InlineData(100, 0, 0, "4 9 14 19 24 29")]
    [InlineData(100, 12, 10, "15 20 25")]
    public void Much_stronger_opponent_appears_occasionally(int chance, int played, int last, string expected)
    {
        player.Serve("LevelProgressionPowerConfig", """{"Version":"1.0.0.0","JsonText":{"IsEnabled":false}}""");
        player.Serve("TournamentsDatabaseConfig", $$$"""{"JsonText":"[{'a':'MiamiTournament','b':{'k':{{{chance}}}}}]"}""");
        player.Serve("TournamentsConfig", $$$"""{"JsonText":{"a":[{"a":"MiamiTournament","g":{{{played}}},"h":{{{last}}}}]}}""");
        var ladder = Get<TournamentsManager>();
        List<int> found = [];
        while (ladder.SelectedTournamentInfo.PlayedLevelsCount < 30)
        {
            if (ladder.ComputeTemporaryLevelInfo().EnemySmurfLogicApplied) found.Add(ladder.SelectedTournamentInfo.PlayedLevelsCount);
            ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: false);
        }
        Assert.Equal(expected, string.Join(" ", found));
    }

    private T Get<T>() where T : class => game.Value.Get<T>();

    private void Count(bool isWon, int shots = 1)
    {
        if (isWon) Get<GameplayManager>().AddWin(null, "roof", 100, shots, GameType.Regular);
        else Get<GameplayManager>().AddLose(null, "roof", GameType.Regular);
    }

    private char Play(bool isWon)
    {
        Count(isWon);
        var scenario = DifficultyScenario.None;
        game.Value.Loop.Enter(() => scenario = Get<DifficultyScenarioCalculator>().CalculateScenario());
        return char.ToLowerInvariant($"{scenario}"[0]);
    }
}
