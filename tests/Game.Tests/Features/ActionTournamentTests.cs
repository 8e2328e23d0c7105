using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Engine.Storage;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Tests.Combat;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class ActionTournamentTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("tournament-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Theory]
    [InlineData("2025-04-01 10:00", 4, "2025-03-31", true, "2025-04-02", ActionTournamentType.DamageDealer, 2)]
    [InlineData("2025-04-02 00:00", 5, "2025-04-02", true, "2025-04-07", ActionTournamentType.BullseyeBlitz, 2)]
    [InlineData("2025-04-05 12:00", 5, "2025-04-02", false, "2025-04-07", ActionTournamentType.BullseyeBlitz, 2)]
    [InlineData("2025-04-07 00:00", 6, "2025-04-07", true, "2025-04-09", ActionTournamentType.DamageDealer, 3)]
    [InlineData("2024-12-24 18:00", 0, "1970-01-01", false, "2025-03-17", ActionTournamentType.DamageDealer, 0)]
    public void Tournaments_follow_the_same_weekly_schedule_for_everyone(string now, int before, string start, bool isHeld, string next, ActionTournamentType type,
        int costume)
    {
        using var game = Start(now);
        var (time, controller) = (game.Get<ActionTournamentTimeModel>(), game.Get<ActionTournamentController>());
        Assert.Equal((before, Moment(start).ToUnixTimeSeconds(), isHeld), (time.EventsPassedBefore, time.EventStartTime, time.IsCurrentEventInProgress));
        Assert.Equal(Moment(next).ToUnixTimeSeconds(), time.NextEventTime);
        Assert.Equal((type, costume), (controller.GetRunningTournamentType(), controller.GetCostumeSetNumber()));
    }

    [Fact]
    public void Tournament_pays_thresholds_at_once_and_the_place_at_the_end_despite_restarts()
    {
        IReadOnlyList<ScoreData> table;
        IReadOnlyList<SimpleReward> prizes;
        using (var game = Start("2025-04-01 10:00"))
        {
            Join(game);
            var (scoring, rewards) = (game.Get<ActionTournamentScoringModel>(), game.Get<ActionTournamentRewardsModel>());
            Assert.All(scoring.ComboFeatRewards.Keys, feat => Assert.True(game.Get<ActionFeatsModel>().IsActionEnabled(feat))); // open to everybody
            game.Get<DiscoveryActionsSaveDataManager>().SaveData.ActionFeatLevels!.Remove(ActionFeat.SkullCrusher);
            Assert.False(game.Get<ActionFeatsModel>().IsActionEnabled(ActionFeat.SkullCrusher)); // a tournament does not replace the discovery
            foreach (var (points, waiting) in new[] { (20, 0), (60, 3), (1, 3) })
            {
                game.Loop.Enter(() => scoring.AddPoints(points));
                Assert.Equal(waiting, rewards.UnclaimedThresholdRewardsCount);
            }
            prizes = [.. rewards.CurrentRewardsConfig.TournamentThresholdRewards.Take(3).Select(static threshold => threshold.Reward)];
            Assert.Equal(["Money", "Gems", "Money"], prizes.Select(static prize => prize.ItemId));
            Assert.All(prizes, static prize => Assert.True(prize is { FixedAmount: > 0, Formula: null }));
            game.Loop.Enter(() => rewards.ClaimThresholdReward(rewards.GetUnclaimedThresholdReward()!));
            table = game.Get<ActionTournamentLeaderboardProcessor>().GetScores();
            Assert.Equal((50, 81), (table.Count, table.Single(static one => one.IsPlayer).Score));
            game.Quit();
        }

        using (var game = Start("2025-04-01 10:00"))
        {
            var (scoring, rewards) = (game.Get<ActionTournamentScoringModel>(), game.Get<ActionTournamentRewardsModel>());
            Assert.Equal(table, game.Get<ActionTournamentLeaderboardProcessor>().GetScores());
            Assert.Equal((2, 1, prizes[1]), (rewards.UnclaimedThresholdRewardsCount, rewards.CurrentClaimThreshold, rewards.GetUnclaimedThresholdReward()));
            game.Loop.Enter(() => scoring.AddPoints(50));
            Assert.Equal(3, rewards.UnclaimedThresholdRewardsCount);
            game.Clock.SetUtcNow(Moment("2025-03-30 20:00")); // the player has one more evening, and the points when they were earned
            Assert.Equal((true, 0), (game.Get<ActionTournamentTimeModel>().IsCurrentEventInProgress, scoring.CurrentPlayerScore));
            game.Clock.SetUtcNow(Moment("2025-04-01 12:00"));
            Assert.Equal(131, scoring.CurrentPlayerScore);
            game.Clock.SetUtcNow(Moment("2024-03-30 20:00")); // but not a whole year
            Assert.False(game.Get<ActionTournamentTimeModel>().IsCurrentEventInProgress);
            game.Quit();
        }

        using (var game = Start("2025-04-09 10:00")) // two others have ended in the meantime
        {
            var (time, rewards) = (game.Get<ActionTournamentTimeModel>(), game.Get<ActionTournamentRewardsModel>());
            game.Loop.Enter(time.TryResetTime);
            Assert.Equal((false, Moment("2025-03-31").ToUnixTimeSeconds()), (time.IsCurrentEventInProgress, time.EventStartTime));
            var place = game.Get<ActionTournamentScoringModel>().PlayerPosition;
            Assert.InRange(place, 40, 43); // of the rivals, about nine end below 131
            game.Loop.Enter(() => rewards.AddFinalEventRewards());
            var won = rewards.GetUnclaimedEventRewards(); // includes the unclaimed rewards for points
            Assert.Equal([("Money", true), ("Gems", true)],
                won.Select(prize => (prize.ItemId, prize.FixedAmount >= (prize.ItemId == "Gems" ? 65 : prizes[2].FixedAmount + 1))));
            game.Loop.Enter(() => won.ToList().ForEach(rewards.ClaimEventReward));
            Assert.Equal((true, false), (rewards.FinalRewardAdded, rewards.HasUnclaimedRewards));
            game.Loop.Enter(() =>
            {
                game.Get<ActionTournamentEventSaveManager>().Reset();
                time.Initialize();
            });
            Assert.Equal((true, ActionTournamentType.BullseyeBlitz),
                (time.IsCurrentEventInProgress, game.Get<ActionTournamentController>().GetRunningTournamentType()));
        }
    }

    [Theory]
    [InlineData("ActionTournamentConfigStorage",
        """{ "Tournaments": [{ "ActionTournamentType": 1, "ComboActions": [{ "ActionFeat": "Juggler", "Reward": 9 }] }] }""")]
    [InlineData("ActionTournamentRewardsConfigStorage",
        """{ "RewardConfigs": [{ "ActionTournamentType": 1, "TournamentPlaceRewards": [{ "MinBracket": 1, "Rewards": [] }] }] }""")]
    [InlineData("ActionTournamentRewardsConfigStorage",
        """{ "RewardConfigs": [{ "ActionTournamentType": 1, "TournamentThresholdRewards": [{ "Threshold": 5, "Reward": { "_itemId": "Gmes" } }] }] }""")]
    [InlineData("ActionTournamentStoreConfigStorage", """{ "Costumes": [{ "CostumeName": "AcademyStar", "CostumeItems": null }] }""")]
    public void Settings_with_a_hole_are_not_served_to_anybody(string name, string json)
    {
        using ReturningPlayer player = new();
        player.Serve(name, new JObject { ["ConfigId0"] = json }.ToString());
        using var game = player.Start();
        var configs = game.Get<ActionTournamentConfigsProvider>();
        game.Loop.Enter(() => Assert.Equal((2, 2, 4), (configs.ActionTournamentConfig.Tournaments.Count,
            configs.ActionTournamentRewardsConfig.RewardConfigs.Count, configs.ActionTournamentStoreConfig.Costumes.Count)));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Served_place_without_rewards_and_the_switch_leave_the_other_rewards()
    {
        using ReturningPlayer player = new();
        player.Serve(nameof(ActionTournamentMainConfig), """{ "IsEnabled": false }""");
        player.Serve(nameof(ActionTournamentRewardsConfigStorage), """
            { "ConfigId0": { "RewardConfigs": [{ "ActionTournamentType": 1, "TournamentPlaceRewards": [
                { "MinBracket": 1, "MaxBracket": 1, "Rewards": [{ "_itemId": "Gems", "_amount": 7 }] }, { "MinBracket": 2, "MaxBracket": 50 }] }] } }
            """);
        using var game = player.Start();
        game.Clock.SetUtcNow(Moment("2025-04-01 10:00"));
        game.Loop.Enter(game.Get<ActionTournamentTimeModel>().TryResetTime);
        Assert.True(game.Get<ActionTournamentTimeModel>().IsCurrentEventInProgress);
        var prizes = game.Get<ActionTournamentConfigsProvider>().ActionTournamentRewardsConfig.GetRewardsConfigByType(ActionTournamentType.DamageDealer);
        Assert.Equal((7, 0), (Assert.Single(prizes.GetRewardsForPlace(1)).FixedAmount, prizes.GetRewardsForPlace(2).Count));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(99, 300)]
    public void Arena_bonus_comes_when_the_draw_is_at_most_the_chance_but_never_at_zero(int chance, int times)
    {
        using var game = Start("2025-04-01 10:00");
        game.Get<RemoteConfigsManager>().ChangeVariant<ActionTournamentConfigStorage, ActionTournamentConfig>(config => config with
        {
            Tournaments = [.. config.Tournaments.Select(tournament => tournament with { RandomRewardChance = chance })],
        });
        Join(game);
        var scoring = game.Get<ActionTournamentScoringModel>();
        var won = 0;
        for (var match = 0; match < 300; match++)
        {
            scoring.StartMatch("MiamiTournament");
            scoring.TryApplyRandomReward();
            if (scoring.MatchBonus > 0) won++;
        }
        Assert.Equal(times, won);
    }

    [Fact]
    public void Points_of_a_cup_stay_until_the_next_match_on_the_ladder()
    {
        using var game = Start("2025-04-01 10:00");
        Join(game);
        var scoring = game.Get<ActionTournamentScoringModel>();
        for (var cup = 1; cup <= 2; cup++)
        {
            scoring.StartMatch(ActionTournamentScoringModel.RankedArenaName);
            scoring.ProcessAction(ActionFeat.DamageDealer);
            Assert.Equal(cup * scoring.ComboFeatRewards[ActionFeat.DamageDealer], scoring.CurrentMatchScore);
        }
        scoring.StartMatch("MiamiTournament");
        Assert.Equal(0, scoring.CurrentMatchScore);
    }

    [Fact]
    public void Saves_have_all_members_and_those_of_older_versions_are_read()
    {
        using ReturningPlayer player = new();
        player.PutSave("ActionTournament_StoreSave", [0x96, 5, 0xc0, 0, 0x90, 0, 0xc2]); // [5, nil, 0, [], 0, false]
        using (var game = player.Start())
        {
            game.Loop.Enter(() =>
            {
                var store = game.Get<ActionTournamentStoreSaveManager>();
                Assert.Equal(5, store.SaveData.Shards);
                store.Save();
                game.Get<ActionTournamentEventSaveManager>().Save();
                game.Get<ActionTournamentScoringModel>().AddPoints(70);
            });
            game.Quit();
        }
        Assert.Equal(0, player.Save("ActionTournament_StoreSave")[2]);
        var saved = JObject.Parse(System.Text.Encoding.UTF8.GetString(player.Save("ActionTournament_EventSave")));
        Assert.Equal((true, 48 * 3600), ((bool)saved["HasInitialized"]!, (int)saved["EventDuration"]!));
        var score = JObject.Parse(System.Text.Encoding.UTF8.GetString(player.Save("ActionTournament_RewardsSave")));
        Assert.Equal((70, -1), ((int)score["CurrentScore"]!, (int)score["ClaimedThreshold"]!));
    }

    [Fact]
    public void Points_add_up_over_the_rounds_of_a_Ring_Cup()
    {
        using var game = Start("2025-04-01 10:00");
        Join(game);
        var scoring = game.Get<ActionTournamentScoringModel>();
        game.Loop.Enter(() =>
        {
            for (var round = 1; round <= 2; round++)
            {
                game.Get<RankedManager>().StartAtRound(round);
                scoring.StartMatch(ActionTournamentScoringModel.RankedArenaName);
                scoring.ProcessAction(scoring.ComboFeatRewards.First().Key);
            }
        });
        Assert.Equal(2 * scoring.ComboFeatRewards.First().Value, scoring.CurrentMatchScore);
    }

    [Fact]
    public void Feats_of_a_duel_give_tournament_points_and_a_win_a_bonus()
    {
        using Duel duel = new(gamesWon: 30);
        duel.Game.Step(3);
        var tournament = duel.Game.Get<ActionTournamentController>();
        var scoring = duel.Game.Get<ActionTournamentScoringModel>();
        duel.Game.Get<RemoteConfigsManager>().ChangeVariant<ActionTournamentConfigStorage, ActionTournamentConfig>(static config => config with
        {
            Tournaments = [.. config.Tournaments.Select(static tournament => tournament with { RandomRewardChance = 100 })],
        });
        StartMatch();
        Strike(10);
        Assert.False(tournament.ShouldShowWinPopup); // the player has not joined yet

        Join(duel.Game);
        StartMatch();
        Strike(10); // a hit on the eye: 15
        Strike(2000); // the same again, and two headshots in a row: 18
        Assert.Equal((5, 53), (scoring.MatchBonus, scoring.CurrentMatchScore));
        duel.Game.Loop.Enter(tournament.CollectPoints);
        Assert.Equal((53, true), (scoring.CurrentPlayerScore, tournament.ShouldShowWinPopup));
        duel.Game.Loop.Enter(() => tournament.ShowWinPopup().Forget());
        Assert.False(tournament.ShouldShowWinPopup);

        void StartMatch() => duel.Game.Loop.Enter(() =>
        {
            duel.Game.Get<ActionFeatsController>().StartLevel();
            tournament.StartLevel();
        });

        void Strike(float damage)
        {
            var head = duel.Enemy.Components.GetBodyPart(HumanBone.Head)!;
            var eye = head.Transform.ToWorldPoint(new(0, 0.205f, 0));
            duel.Game.Loop.Enter(() => duel.Game.Get<ProjectileSweep>()
                .Cast(eye + duel.Enemy.Transform.Forward * 2, eye, 1u << duel.Enemy.Object.Layer)!.Value.Object.Require<DamageReceiver>().ReceiveDamage(new(damage, isPlayers: true)));
            duel.Game.Step(30);
        }
    }

    private HeadlessGame Start(string now)
    {
        HeadlessGame game = new(data: saves);
        game.Clock.SetUtcNow(Moment(now));
        game.Host.Install(GameScope.Install);
        game.Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = 0 });
        return game;
    }

    /// <summary>Joins the present tournament.</summary>
    private static void Join(HeadlessGame game) => game.Loop.Enter(() =>
    {
        var (save, type) = (game.Get<ActionTournamentEventSaveManager>(), game.Get<ActionTournamentController>()
            .GetRunningTournamentType());
        game.Get<ActionTournamentScoringModel>().SetCurrentTournament(type);
        game.Get<ActionTournamentRewardsModel>().Reset();
        game.Get<ActionTournamentRewardsModel>().SaveRewardsConfig();
        game.Get<ActionTournamentLeaderboardProcessor>().CreateNewLeaderboard();
        (save.SaveData.IsStarted, save.SaveData.CurrentTournamentType) = (true, type);
        save.Save();
    });

    private static DateTimeOffset Moment(string text) => DateTimeOffset.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
}
