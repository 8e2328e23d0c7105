using Farshot.Engine;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class LeagueTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(10, 1.5f, new long[] { 10, 15, 23, 35 })]
    [InlineData(5000, 2.93f, new long[] { 5000, 14650, 42925, 125770, 368506, 1079723, 3163588 })]
    public void League_thresholds_grow_by_a_constant_factor(int first, float factor, long[] spans)
    {
        LeagueCurve curve = new(first, factor);
        Assert.Equal(spans, spans.Select((_, league) => curve.SpanOf(league)));
        Assert.Equal((0, spans.Sum()), (curve.UpTo(-1), curve.UpTo(spans.Length - 1)));
    }

    [Fact]
    public void New_player_starts_behind_99_rivals_and_overtakes_on_a_tie()
    {
        using (var game = player.Start())
        {
            var (places, save) = (game.Get<LeaguesPlayerPlaceCalculator>(), game.Get<LeagueSaveDataManager>().SaveData);
            Assert.Equal(99, places.GetPlayerPlace());
            Earn(game, save.BotsMembers![40].ExpPoints);
            Assert.Equal(40, places.GetPlayerPlace());
            Assert.Equal(0, places.GetPlaceWith(4999));
        }
        var bots = Save()["BotsMembers"]!.Select(static bot => ((long)bot["ExpPoints"]!, (int)bot["PersonId"]!)).ToArray();
        Assert.Equal((99, 4999), (bots.Length, bots[0].Item1));
        Assert.Equal(bots.OrderByDescending(static bot => bot.Item1), bots);
        Assert.Equal(72, bots[^1].Item1); // the same for every player
        Assert.Equal(99, bots.DistinctBy(static bot => bot.Item2).Count());
        using var again = player.Start();
        Assert.All(again.Get<LeagueSaveDataManager>().SaveData.BotsMembers!, static bot => Assert.NotEqual("", bot.Name));
    }

    [Fact]
    public void Milestone_reward_is_paid_once_despite_a_restart()
    {
        using (var game = player.Start())
        {
            Earn(game, 2500); // exactly the second of four milestones
            var rewards = game.Get<LeagueRewardsManager>();
            Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(rewards.CheckRewardClaimable));
            var money = Inventory(game).MoneyWallet.Balance;
            game.Loop.Enter(() =>
            {
                var twice = (rewards.TryClaim(0, isRv: true), rewards.TryClaim(0));
                Assert.Equal((true, false), twice);
            });
            Assert.Equal(money + 600, Inventory(game).MoneyWallet.Balance);
            game.Loop.Enter(() => Assert.True(rewards.TryClaim(1)));
        }
        using var again = player.Start();
        Earn(again, 1);
        Assert.DoesNotContain(true, Enumerable.Range(0, 4).Select(again.Get<LeagueRewardsManager>().CheckRewardClaimable));
    }

    [Fact]
    public void Reward_is_announced_even_if_the_next_duel_began_before_its_points_were_shown()
    {
        using var game = player.Start();
        var experience = game.Get<LeaguesExperienceManager>();
        game.Loop.Enter(() => experience.AddTemporaryExp(1300));
        Earn(game, 1300);
        game.Loop.Enter(experience.ClearTemporaryExp);
        Assert.True(game.Get<LeagueRewardsManager>().CheckRewardTemporaryClaimable(0));
    }

    [Fact]
    public void Skipped_milestone_reward_can_still_be_claimed_after_a_restart()
    {
        using (var game = player.Start())
        {
            Earn(game, 3000);
            game.Loop.Enter(() => Assert.True(game.Get<LeagueRewardsManager>().TryClaim(1)));
        }
        using var again = player.Start();
        Assert.Equal([true, false, false, false], Enumerable.Range(0, 4).Select(again.Get<LeagueRewardsManager>().CheckRewardClaimable));
    }

    [Fact]
    public void Promotion_opens_with_the_last_point_of_the_league()
    {
        using var game = player.Start();
        var experience = game.Get<LeaguesExperienceManager>();
        Earn(game, experience.GetFullLeagueExperience(0) - 1);
        Assert.False(experience.IsPromotionOpen);
        Earn(game, 1);
        Assert.True(experience.IsPromotionOpen);
    }

    [Fact]
    public void Each_league_has_new_rivals()
    {
        using var game = player.Start();
        var save = game.Get<LeagueSaveDataManager>().SaveData;
        for (var league = 0; league < 3; league++)
        {
            var before = save.BotsMembers!.Select(static bot => bot.PersonId).ToArray();
            game.Loop.Enter(game.Get<LeaguesSystem>().PromoteToNextLeague);
            Assert.Empty(save.BotsMembers!.Select(static bot => bot.PersonId).Intersect(before));
        }
    }

    [Theory]
    [InlineData(120, 240)] // the league now takes 240 points after 120
    [InlineData(80, 200)] // no points are lost
    public void League_progress_stays_proportional_when_the_thresholds_change(int length, long points)
    {
        Serve("""{ "BaseLeagueExperience": 100, "LeagueXpMultiplier": 2 }""");
        using (var game = player.Start())
        {
            Earn(game, 200);
            game.Loop.Enter(game.Get<LeaguesSystem>().PromoteToNextLeague);
            Assert.Equal(2, game.Get<LeagueSaveDataManager>().SaveData.MilestoneIndex);
            game.Loop.Enter(() => Assert.True(game.Get<LeagueRewardsManager>().TryClaim(0)));
        }
        Serve($$"""{ "BaseLeagueExperience": {{length}}, "LeagueXpMultiplier": 2 }""");
        for (var start = 0; start < 2; start++)
        {
            using var game = player.Start();
            var experience = game.Get<LeaguesExperienceManager>();
            Assert.Equal(points, experience.Exp);
            Assert.False(game.Get<LeagueRewardsManager>().CheckRewardClaimable(0)); // it was claimed
            Assert.Equal(experience.GetFullLeagueExperience(1) - 1, game.Get<LeagueSaveDataManager>().SaveData.BotsMembers![0].ExpPoints);
        }
    }

    [Theory]
    [InlineData("""{ "BaseLeagueExperience": 1000 }""", 2500)]
    [InlineData("""{ "BaseLeagueExperience": 50000 }""", 25000)]
    [InlineData("""{ "BaseLeagueExperience": 5, "LeagueXpMultiplier": 1 }""", 2500)] // all leagues together are shorter
    public void League_that_changes_its_length_for_a_while_gives_no_points(string settings, long points)
    {
        foreach (var (served, expected) in new[] { ("{}", 2500), (settings, points), ("{}", 2500) })
        {
            Serve(served);
            using var game = player.Start();
            if (game.Get<LeaguesExperienceManager>().Exp == 0) Earn(game, 2500);
            Assert.Equal(expected, game.Get<LeaguesExperienceManager>().Exp);
        }
    }

    /// <summary>The second list is a fault, and the built-in one that replaces it is shorter than the first.</summary>
    [Fact]
    public void Player_keeps_the_league_while_a_shorter_list_is_served()
    {
        foreach (var leagues in new[] { 15, 3, 15 })
        {
            var league = """{ "MilestoneRewards": [{ "ItemKey": "Gems", "Amount": 1, "ThresholdPercents": 1 }] }""";
            player.Serve(nameof(LeaguesRewardsStorageConfig),
                $$"""{ "RewardsVariation1": { "LeagueRewards": [{{string.Join(',', Enumerable.Repeat(league, leagues))}}] } }""");
            using var game = player.Start();
            var save = game.Get<LeagueSaveDataManager>().SaveData;
            while (save.LeagueIndex < 13) game.Loop.Enter(game.Get<LeaguesSystem>().PromoteToNextLeague);
            Assert.Equal((13, leagues < 13), (save.LeagueIndex, game.Get<LeaguesSystem>().IsMaxLevel));
        }
    }

    [Fact]
    public void Rewards_passed_by_a_shortened_league_can_be_claimed()
    {
        using (var game = player.Start()) Earn(game, 2600);
        Serve("""{ "BaseLeagueExperience": 2000 }""");
        using var again = player.Start();
        Assert.All(Enumerable.Range(0, 4), milestone => Assert.True(again.Get<LeagueRewardsManager>().CheckRewardClaimable(milestone)));
    }

    [Theory]
    [InlineData("""{ "PlayersPerLeague": 1 }""", "{}", 0)]
    [InlineData("""{ "PlayersPerLeague": 2 }""", """{ "LeagueStarted": true, "BotsMembers": [{ "PersonId": 0, "ExpPoints": 3 }] }""", 1)]
    [InlineData("""{ "PlayersPerLeague": 250 }""", """{ "LeagueStarted": true, "LeagueIndex": 40, "BotsMembers": [{ "PersonId": -7, "ExpPoints": 3 }] }""",
        249)]
    [InlineData("""{ "PlayersPerLeague": 2, "RewardConfigId": 7 }""",
        """{ "LeagueStarted": true, "BotsMembers": [{ "PersonId": -7, "ExpPoints": 3 }], "LeagueLevelRewardsClaimed": [true, true] }""", 1)]
    [InlineData("""{ "PlayersPerLeague": 2000000000 }""", """
        { "LeagueStarted": true, "LeagueIndex": 2147483647, "MilestoneIndex": 2147483647, "LastReachedMilestoneIndex": -2147483648,
          "LeagueLevelRewardsClaimed": [true, true, true, true] }
        """, 99)]
    public void Odd_settings_and_saves_still_give_a_league(string settings, string save, int rivals)
    {
        Serve(settings);
        player.PutSave("Leagues", System.Text.Encoding.UTF8.GetBytes(save));
        using var game = player.Start();
        Assert.True(game.Get<LeaguesSystem>().IsInitialized);
        var league = game.Get<LeagueSaveDataManager>().SaveData;
        Assert.InRange(league.MilestoneIndex - league.LastReachedMilestoneIndex, 0, 5); // the next points report all in between
        var bots = league.BotsMembers!;
        Assert.Equal(rivals, bots.Count);
        Assert.All(bots, static bot => Assert.True(bot.PersonId > 0 && bot.Name.Length > 0));
        Assert.Equal(0, Enumerable.Range(0, 4).Count(game.Get<LeagueRewardsManager>().CheckRewardClaimable));
    }

    private static void Earn(HeadlessGame game, long points) =>
        game.Loop.Enter(() => game.Get<LeaguesExperienceManager>().AddExp(points, TransactionPayload.Default));
    private static InventoryManager Inventory(HeadlessGame game) => game.Get<InventoryManager>();

    private void Serve(string settings) => player.Serve(nameof(LeaguesRemoteConfig), settings);
    private JObject Save() => JObject.Parse(System.Text.Encoding.UTF8.GetString(player.Save("Leagues")));
}
