using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Feats;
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
        player.PutSave("LevelDifficulty", """{"Level":0,"FailCounter":0,"MultiplierIndex":0,"Form":9}"""u8); // as older versions wrote it
        player.Serve("LevelDifficultyConfig", """{"Version":"1.0.0.0","JsonText":{"IsEnabled":true,"R":[null,{"A":1,"B":50,"C":2,"D":[0.3,0.2,0.1]}]}}""");
        var service = Get<LevelDifficultyService>();
        var match = Get<TournamentsManager>().ComputeTemporaryLevelInfo();
        List<float> multipliers = [service.GetCurrentMissMultiplier()];
        for (var loss = 0; loss < 4; loss++)
        {
            Get<LadderResults>().Lose(match);
            multipliers.Add(service.GetCurrentMissMultiplier());
        }
        Assert.Equal([0.3f, 0.3f, 0.2f, 0.1f, 0.1f], multipliers);
        Get<LadderResults>().Win(match, 100, 1, "");
        Assert.Equal((0.3f, 0), (service.GetCurrentMissMultiplier(), service.CurrentFailCounter));
        Assert.Empty(game.Value.Errors);
    }

    [Fact]
    public void Hit_chance_follows_the_opponents_misses_and_the_last_walk()
    {
        EnemyAccuracyController accuracy = new(Get<GameplayManager>(), null!, Get<RemoteConfigsManager>(), Get<RandomSource>());
        for (var miss = 0; miss < 50; miss++) accuracy.RecordMiss();
        Assert.Equal((270, 20, -240), (accuracy.GetHitChance(20, 0.25f, 0), accuracy.GetHitChance(20, 0, 0), accuracy.GetHitChance(20, -0.25f, 10)));
        accuracy.RecordHit();
        Assert.Equal(20, accuracy.GetHitChance(20, 0.25f, 0));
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

    private void Count(bool isWon)
    {
        if (isWon) Get<GameplayManager>().AddWin(null, "roof", 100, 1, GameType.Regular);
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
