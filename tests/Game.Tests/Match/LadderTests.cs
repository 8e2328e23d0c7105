using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class LadderTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>The player's equipment, and the methods of choosing opponents.</summary>
    public static TheoryData<string, string> Careers => new MatrixTheoryData<string, string>(["starter", "the best", "nothing"], ["power", "luck", "level"]);

    private static void GiveTheBest(InventoryManager inventory)
    {
        foreach (var id in new[] { "LifeguardSpear", "LifeguardAxe" }) inventory.AddItem(id, 1, new("test"));
        foreach (var item in inventory.GetItems())
        {
            while (inventory.TryUpgrade(item.Id, force: true)) { }
            while (!item.IsMaxStars) inventory.IncrementStars(item.Id);
        }
    }

    [Theory]
    [MemberData(nameof(Careers))]
    public void Every_win_leads_to_a_playable_match(string owned, string difficulty)
    {
        player.Serve("LevelSetupByWinsRemoteConfig", """{"IsEnabled":true}""");
        player.Serve("LevelProgressionPowerConfig", $$"""{"Version":"1.0.0.0","JsonText":{"IsEnabled":{{(difficulty == "power" ? "true" : "false")}}} }""");
        player.Serve("MatchGameplayConfig", $$"""{"DynamicDifficulty":{{(difficulty == "luck" ? "true" : "false")}}}""");
        using var game = player.Start();
        var (ladder, games, inventory, items) =
            (game.Get<TournamentsManager>(), game.Get<GameplayManager>(), game.Get<InventoryManager>(), game.Get<ItemsManager>());
        List<string> faults = [];
        game.Loop.Enter(() =>
        {
            if (owned == "nothing") inventory.RemoveAllItems();
            if (owned == "the best") GiveTheBest(inventory);
            for (var win = 0; win < 300; win++)
            {
                var match = ladder.ComputeTemporaryLevelInfo();
                var isOwned = inventory.GetItems().Any(item => item.SlotType == match.WeaponType);
                if (!isOwned && (owned != "nothing" || match.WeaponType is not EquipmentSlotType.Bow)) faults.Add($"{win}: a match with a {match.WeaponType}");
                if (!ladder.TournamentKeys.Contains(match.ArenaId) || ladder.GetSelectedLevelData()?.Id != match.LevelId)
                    faults.Add($"{win}: no place in {match.ArenaId}");
                Check(win, match.EnemyWeaponData, match.WeaponType);
                Check(win, match.EnemyGlassesData, EquipmentSlotType.Glasses);
                Check(win, match.EnemyUniformData, EquipmentSlotType.Uniform);
                if (match.HitChance is < 5 or > 70 || match.MissHitChanceMultiplier is <= 0 or > 0.5f || match.WinMoney <= 0 || games.EnemyName!.Length == 0)
                    faults.Add($"{win}: {match}");
                ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: true);
                games.AddWin(null, match.ArenaId, 100, 1, GameType.Regular);
            }
        });
        Assert.Empty(faults);
        Assert.Empty(game.Errors);

        void Check(int win, EquipmentData? worn, EquipmentSlotType slot)
        {
            if (items.GetItem(worn?.ItemId) is not { } item || item.SlotType != slot || worn!.UpgradeLevel < 1 || worn.UpgradeLevel > item.MaxLevel)
                faults.Add($"{win}: {worn} as {slot}");
        }
    }

    [Fact]
    public void Arenas_have_a_name_and_a_bonus_and_only_refer_to_existing_levels_opponents_and_items()
    {
        using HeadlessGame game = new(); // with the shipped settings
        game.Host.Install(GameScope.Install);
        var (placements, levels, enemies, items) =
            (game.Get<ArenaPlacementResolver>(), game.Get<LevelDatabase>(), game.Get<EnemyDatabase>(), game.Get<ItemsManager>());
        foreach (var id in placements.ArenaOrder)
        {
            var arena = game.Get<TournamentsDatabase>().GetTournamentById(id);
            Assert.True(game.Get<Localization>().KeyExist($"Arena.{id}"), id);
            Assert.All(game.Get<ActionTournamentConfigsProvider>().ActionTournamentConfig.Tournaments, kind => Assert.True(kind.GetArenaBonus(id) > 0, id));
            Assert.NotEmpty(arena.SmurfEnemies);
            Assert.All(arena.SmurfEnemies, enemy => Assert.NotNull(enemies.GetEnemyById(enemy)));
            Assert.All(arena.SpecificRewardOnWinCount.Values.SelectMany(ItemRewardData.Read), reward => Assert.NotNull(items.GetItem(reward.ItemId)));
            Assert.All(placements.GetLevelOrder(id), level => Assert.NotNull(enemies.GetEnemyById(levels.GetLevelById(level)?.EnemyDataId)));
        }
    }

    [Fact]
    public void New_players_meet_one_weapon_type_after_another_and_win_it_in_time()
    {
        using HeadlessGame game = new(); // with the shipped settings
        game.Host.Install(GameScope.Install);
        var (ladder, games, inventory) = (game.Get<TournamentsManager>(), game.Get<GameplayManager>(), game.Get<InventoryManager>());
        List<string> weapons = [];
        game.Loop.Enter(() =>
        {
            for (var win = 0; win < 60; win++)
            {
                var match = ladder.ComputeTemporaryLevelInfo();
                weapons.Add($"{match.WeaponType}");
                foreach (var reward in match.WinItems) inventory.AddItem(reward.ItemId, reward.Amount, new("test"));
                games.AddWin(null, match.ArenaId, 100, 1, GameType.Regular);
            }
        });
        Assert.Equal(["Bow", "Bow", "Bow", "Bow", "Spear", "Bow"], weapons[..6]);
        Assert.DoesNotContain("Axe", weapons[..8]);
        Assert.Equal("Axe", weapons[8]);
        Assert.Equal(["Axe", "Bow", "Spear"], weapons[9..].Distinct().Order());
        Assert.Equal(12, inventory.GetItems().Count); // three at the start, and a new one every few wins
        Assert.Empty(game.Errors);
    }

    /// <summary>Neither a series of wins nor rematches after defeats change the opponents' strength.</summary>
    [Fact]
    public void Opponents_are_as_strong_as_the_table_says_for_the_players_wins()
    {
        using HeadlessGame game = new(); // with the shipped settings
        game.Host.Install(GameScope.Install);
        var (ladder, games, results) = (game.Get<TournamentsManager>(), game.Get<GameplayManager>(), game.Get<LadderResults>());
        var (table, stats) = (game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().PowerTable, game.Get<StatService>());
        game.Loop.Enter(() =>
        {
            for (var win = 0; win < 40; win++) games.AddWin(null, "", 100, 1, GameType.Regular);
            for (var duel = 0; duel < 24; duel++)
            {
                var match = ladder.ComputeTemporaryLevelInfo();
                var power = table.GetTargetPower(games.GlobalGamesWon + 1);
                Assert.InRange(match.EnemyPower, power * 0.85, power * 1.02);
                Assert.Equal(table.GetKeyEntry(games.GlobalGamesWon + 1).HitChance, match.HitChance);
                ladder.TryFinishMatch(match, isWin: duel < 8);
                if (duel < 8) results.Win(match, 100, 1, "");
                else results.Lose(match);
            }
        });
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void Opponents_have_the_health_of_their_items(int wins)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Loop.Enter(() =>
        {
            for (var win = 0; win < wins; win++) game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            var match = game.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
            EquipmentData?[] worn = [match.EnemyWeaponData, match.EnemyUniformData, match.EnemyGlassesData];
            var health = worn.Sum(item => game.Get<StatService>().GetValueFromEquipmentData(item, Constants.Characteristics.HealthBase));
            Assert.Equal(health, game.Get<IHealthService>().GetEnemyHealth());
        });
    }

    /// <summary>It has the accuracy and the equipment of its round, and is never the arena's much stronger opponent.</summary>
    [Theory]
    [InlineData(GameModeType.Rudiro)]
    [InlineData(GameModeType.Survival)]
    public void Opponent_of_a_tourney_is_its_own_when_power_does_not_count(GameModeType mode)
    {
        player.Serve("LevelProgressionPowerConfig", """{"Version":"1.0.0.0","JsonText":{"IsEnabled":false}}""");
        player.Serve("TournamentsDatabaseConfig", """{"JsonText":[{"a":"MiamiTournament","b":{"k":100}}]}""");
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var (ladder, ring, survival) = (game.Get<TournamentsManager>(), game.Get<IRankedManager>(), game.Get<ISurvivalRankedManager>());
            ladder.SelectedTournamentInfo.PlayedLevelsCount = 9;
            if (mode is GameModeType.Rudiro) ring.StartAtRound(1);
            else survival.StartAtRound(1);
            var opponent = (mode is GameModeType.Rudiro ? ring.Opponent : survival.Opponent)!;
            var match = ladder.ComputeTemporaryLevelInfo();
            Assert.Equal((opponent.EnemyData!.HitChance, opponent.Worn!.Uniform, opponent.Worn.Glasses), (match.HitChance, match.EnemyUniformData, match.EnemyGlassesData));
            Assert.Contains(match.EnemyWeaponData!.ItemId, opponent.EnemyData.Variants[match.WeaponType].Select(static item => item.ItemId));
            Assert.Equal((false, 0), (match.EnemySmurfLogicApplied, ladder.SelectedTournamentInfo.LastSmurfLevel));
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Every_search_draws_a_name_and_a_face_also_after_a_defeat()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var ladder = game.Get<TournamentsManager>();
        game.Loop.Enter(() =>
        {
            HashSet<(string, string)> met = [];
            for (var defeat = 0; defeat < 8; defeat++)
            {
                var enemy = ladder.ComputeTemporaryLevelInfo().Enemy!;
                met.Add((enemy.Name, enemy.Body));
                ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: false);
            }
            Assert.InRange(met.Count, 5, 8);
        });
    }

    [Fact]
    public void Match_gives_the_announced_prize_or_its_replacement()
    {
        player.Serve("LevelSetupByWinsRemoteConfig",
            """{"Version":"9.0.0.0","IsEnabled":true,"JsonText":{"IsEnabled":true,"R":{"0":[{"b":"BrassGogglesRare","c":1}]}}}""");
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var (ladder, inventory) = (game.Get<TournamentsManager>(), game.Get<InventoryManager>());
            var promised = ladder.ComputeTemporaryLevelInfo().WinItems.Single().ItemId;
            Assert.NotEqual("BrassGogglesRare", promised);
            game.Get<MatchRewardReceiver>().ReceiveReward(ladder.TemporaryLevelInfo!, "test");
            Assert.True(inventory.HasItem(promised));
        });
    }

    [Fact]
    public void Match_counts_once_and_its_reward_is_fixed()
    {
        player.Serve("LevelSetupByWinsRemoteConfig", """{"IsEnabled":true}""");
        player.Serve("EconomyRemoteConfig", """{"Version":"1.0.0.0","JsonText":{"F":0.5,"B":[{"C":500}]}}""");
        using (var game = player.Start())
        {
            var (ladder, games) = (game.Get<TournamentsManager>(), game.Get<GameplayManager>());
            for (var win = 0; win < 3; win++) games.AddWin(null, "", 100, 1, GameType.Regular);
            var match = ladder.ComputeTemporaryLevelInfo();
            var pay = (match.WinMoney, match.WinItems.Single().ItemId);
            Assert.True(ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: true));
            games.AddWin(null, match.ArenaId, 100, 1, GameType.Regular);
            Assert.False(ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: true));
            Assert.Equal(pay, (ladder.TemporaryLevelInfo!.WinMoney, ladder.TemporaryLevelInfo.WinItems.Single().ItemId));
            Assert.Equal("LifeguardSpear", pay.ItemId);
            game.Quit();
        }
        using var next = player.Start();
        var record = next.Get<TournamentsManager>().GetTournamentInfo("MiamiTournament");
        Assert.Equal((1, 1), (record.PlayedLevelsCount, record.WonLevelsCount));
    }

    [Fact]
    public void Invalid_records_are_skipped_and_the_ladder_continues()
    {
        var broken = """{"$type":"Nowhere","MiamiTournament":{"_wonLevelsCount":"many"}}"""u8.ToArray();
        player.PutSave("TournamentsInfo", broken);
        player.PutSave("LevelDifficulty", broken[..9]);
        player.Serve("LevelDifficultyConfig", """{"Version":"1.0.0.0","JsonText":{"IsEnabled":true}}""");
        using (var game = player.Start())
        {
            game.Loop.Enter(() =>
            {
                var ladder = game.Get<TournamentsManager>();
                ladder.ComputeTemporaryLevelInfo();
                Assert.True(ladder.TryFinishMatch(ladder.TemporaryLevelInfo!, isWin: false));
                game.Get<LevelDifficultyService>().RecordFailure();
            });
            Assert.Equal(2, game.Errors.Count);
        }
        Assert.Equal(broken, player.Save("TournamentsInfo_bckp"));
        Assert.Equal(broken[..9], player.Save("LevelDifficulty_bckp"));
    }

    [Theory]
    [InlineData("mi2", true, true)]
    [InlineData("mi2", false, false)]
    [InlineData("mi3", true, false)] // it has no message
    public void Served_settings_move_the_opponents_terrain_with_its_spots(string id, bool isEnabled, bool isMoved)
    {
        player.Serve("LevelsEnemyPositionRemoteConfig",
            $$$"""{"Version":"1.0.0.0","JsonText":{"B":{{{(isEnabled ? "true" : "false")}}},"A":[{"A":"mi2","E":1,"F":0.5,"G":2},{"A":"mi3"}]}}""");
        using var game = player.Start();
        SceneObject? scene = null;
        game.Play(async () => scene = await game.Get<LevelDatabase>()
            .GetLevelById(id)!.LoadingData.LoadingParameters[0].Template!.Build(default));
        var arena = scene!.Require<Arena>();
        var (authored, spot) = (arena.Setup.EnemyTerrain, arena.EnemySpots[0]);
        var moved = isMoved ? new Vector3(1, 0.5f, 2) - authored : Vector3.Zero;
        game.Open(scene);
        for (var time = 0; time < 2; time++) // shown again, it still has its origin
        {
            Assert.Equal(moved, arena.EnemyTerrain!.Require<EnemyTerrainPositionController>().TerrainOffset);
            Assert.Equal(spot + moved, arena.EnemySpots[0]);
            arena.EnemyTerrain.Active = false;
            arena.EnemyTerrain.Active = true;
        }
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("TournamentsDatabaseConfig", """[{"a":"MiamiTournament","b":{"g":{"0":["SpearType","Sword"]}}}]""", "Spear mi1 20")]
    [InlineData("TournamentsDatabaseConfig", """[{"a":"MiamiTournament","b":{"g":{"0":["Bow"]}}}]""", "Bow mi1 20")]
    [InlineData("TournamentsDatabaseConfig", """[{"a":"MiamiTournament","b":{"g":{"0":"SpearType"}}}]""", "Bow mi1 20")]
    [InlineData("LevelOrderRemoteConfig", """{"ArenaProgression":[{"ArenaId":"VermontTournament","Sequence":[2],"LevelOrder":["nowhere","ve2"]}]}""",
        "Bow ve2 20")]
    [InlineData("LevelOrderRemoteConfig", """{"ArenaProgression":[{"ArenaId":null}]}""", "Bow mi1 20")]
    [InlineData("LevelOrderRemoteConfig", """{"ArenaProgression":[{"ArenaId":"MiamiTournament","LevelOrder":[null,"mi3"]}]}""", "Bow mi3 20")]
    [InlineData("TournamentsConfig", """{"b":["AlaskaTournament"],"c":["VermontTournament","MiamiTournament"]}""", "Bow mi1 20")]
    [InlineData("LevelProgressionPowerConfig", """{"IsEnabled":true,"d":{"a":[null],"d":[null,{"b":1}]}}""", "Bow mi1 20")]
    [InlineData("LevelProgressionPowerConfig", """{"IsEnabled":true,"a":{"c":[{"b":300,"d":33}]}}""", "Bow mi1 33")]
    public void Served_settings_change_the_ladder_and_what_makes_no_sense_leaves_it(string name, string text, string expected)
    {
        player.Serve(name, new JObject { ["Version"] = "1.0.0.0", ["JsonText"] = text }.ToString());
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var inventory = game.Get<InventoryManager>();
            inventory.AddItem("LifeguardSpear", 1, new("test"));
            var match = game.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
            Assert.Equal(expected, $"{match.WeaponType} {match.LevelId} {match.HitChance}");
        });
    }

    [Fact]
    public void Arenas_can_be_exported_changed_and_imported()
    {
        var changed = Export().Replace("\"k\": 10", "\"k\": 25").Replace("SpearType", "AxeType");
        player.Serve("TournamentsDatabaseConfig", new JObject { ["JsonText"] = JToken.Parse(changed) }.ToString());
        Assert.Equal(changed, Export());
        Assert.Contains("AxeType", changed);

        string Export()
        {
            using var game = player.Start();
            return game.Get<TournamentsDatabase>().ExportToJson();
        }
    }

    [Theory]
    [InlineData("""[{"a":"AlaskaTournament"},{"a":"Nowhere","b":{"k":5}}]""", """{"b":["MiamiTournament","Nowhere","AlaskaTournament"]}""", "Alaska", "")]
    [InlineData("", """{"b":["VermontTournament","MiamiTournament"]}""", "Vermont Miami", "")]
    [InlineData("", """{"b":["VermontTournament"]""", "Miami Vermont Chicago Mojave Alaska Heaven", "Failed to apply tournament config: ")]
    public void Served_selection_of_arenas_refers_to_the_served_registry(string registry, string selection, string expected, string complaint)
    {
        player.Serve("TournamentsDatabaseConfig", new JObject { ["JsonText"] = registry }.ToString());
        player.Serve("TournamentsConfig", new JObject { ["JsonText"] = selection }.ToString());
        using var game = player.Start();
        var ladder = game.Get<TournamentsManager>();
        Assert.Equal(expected, string.Join(' ', ladder.TournamentKeys).Replace("Tournament", ""));
        Assert.StartsWith(complaint, game.Errors.SingleOrDefault() ?? "");
        game.Loop.Enter(() => Assert.Equal("mi1", ladder.ComputeTemporaryLevelInfo().LevelId));
    }

    [Fact]
    public void Served_progress_only_applies_to_arenas_that_the_save_lacks()
    {
        foreach (var served in new[] { 3, 8 })
        {
            player.Serve("TournamentsConfig", $$$"""{"JsonText":{"a":[{"a":"AlaskaTournament","f":{{{served}}},"g":9,"h":2}]}}""");
            using var game = player.Start();
            var arena = game.Get<TournamentsManager>().GetTournamentInfo("AlaskaTournament");
            Assert.Equal((3, 0, 2), (arena.WonLevelsCount, arena.PlayedLevelsCount, arena.LastSmurfLevel));
            game.Quit();
        }
    }

    [Fact]
    public void Empty_ladder_leads_to_the_first_served_arena()
    {
        player.Serve("LevelOrderRemoteConfig", """{"Version":"1.0.0.0","JsonText":{"ArenaProgression":[{"ArenaId":""}]}}""");
        player.Serve("TournamentsConfig", """{"JsonText":{"c":["Nowhere","AlaskaTournament","MiamiTournament"]}}""");
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var match = game.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
            Assert.Equal(("AlaskaTournament", "mi1"), (match.ArenaId, match.LevelId));
        });
    }

    [Fact]
    public void Arena_progress_can_be_exported_changed_and_imported()
    {
        var changed = Export().Replace("\"f\": 0", "\"f\": 3");
        player.Serve("TournamentsConfig", new JObject { ["JsonText"] = changed }.ToString());
        Assert.Equal(changed, Export());

        string Export()
        {
            using var game = player.Start();
            return game.Get<RemoteConfigsManager>().Get<TournamentsConfig>().JsonText.ExportToJson(game.Get<TournamentsDatabase>().Ids);
        }
    }

    [Theory]
    [InlineData(GameModeType.Rudiro, 50, 0.32)] // 0.28 in the first round, 0.02 more in each following one
    [InlineData(GameModeType.Survival, 17, 1)]
    public void Opponents_outside_the_ladder_have_the_power_of_the_level(GameModeType mode, int hitChance, double power)
    {
        using HeadlessGame game = new(); // with the shipped settings
        game.Host.Install(GameScope.Install, services => services.Add(new Mode(mode)));
        game.Loop.Enter(() =>
        {
            for (var win = 0; win < 40; win++) game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            game.Get<RankedManager>().StartAtRound(3);
            var match = game.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
            var target = game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().PowerTable.GetTargetPower(41) * power;
            Assert.InRange(match.EnemyPower, target * 0.85, target * 1.02);
            Assert.Equal(hitChance, match.HitChance);
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Opponents_in_tourneys_are_seen_with_equipment_as_strong_as_the_players()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, static services => services.Add(new Mode(GameModeType.Survival)));
        game.Loop.Enter(() =>
        {
            GiveTheBest(game.Get<InventoryManager>());
            var (weapon, uniform, glasses) = game.Get<MatchDifficultyManager>().GetRankedEnemyData(null!, EquipmentSlotType.Spear);
            var power = new[] { weapon, uniform, glasses }
                .Sum(item => game.Get<StatService>().GetValueFromEquipmentData(item, Constants.Characteristics.CombatPower));
            var own = game.Get<ItemsCombatHelper>().CalculatePlayerCombatPower(EquipmentSlotType.Spear);
            Assert.InRange(power, own * 0.85, own * 1.02);
        });
    }

    private sealed class Mode(GameModeType mode) : ILevelProgressionModeProvider
    {
        public GameModeType GetCurrentMode() => mode;
    }
}
