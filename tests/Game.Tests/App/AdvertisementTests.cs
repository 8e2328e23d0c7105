using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class AdvertisementTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    private static void Pass(HeadlessGame game, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            game.Clock.Advance(1);
            game.Loop.Step(1);
        }
    }

    [Theory]
    [InlineData(null, 1, 200, false)] // not enabled
    [InlineData("""{ "InterstitialTimeout": 0 }""", 0, 1, true)]
    [InlineData("{}", 1, 78, false)]
    [InlineData("{}", 1, 82, true)]
    [InlineData("""{ "SecondInterstitialTimeout": 30 }""", 10, 40, false)]
    [InlineData("""{ "SecondInterstitialTimeout": 30 }""", 11, 40, true)]
    [InlineData("""{ "EnableInterstitialGracePeriod": true, "InterstitialGracePeriodDuration": 150 }""", 1, 140, false)]
    [InlineData("""{ "EnableInterstitialGracePeriod": true, "InterstitialGracePeriodDuration": 150 }""", 1, 160, true)]
    [InlineData("""{ "InterstitialMinWonLevels": 4 }""", 3, 100, false)]
    public void Interstitials_respect_their_cooldown(string? settings, int wins, int seconds, bool comes)
    {
        if (settings is not null) player.Serve("AdsRemoteConfig", new JObject(JObject.Parse(settings)) { ["IsEnabled"] = true }.ToString());
        player.PutSave("GamesProgress", System.Text.Encoding.UTF8.GetBytes($$"""{"GamesPlayed":{{wins}},"GamesWon":{{wins}},"Version":1}"""));
        using var game = player.Start();
        Pass(game, seconds);
        game.Loop.Enter(() =>
        {
            game.Get<GameplayManager>().HandleGameStarted(); // the grace period ends at the next match
            game.Get<AdvertisementsManager>().ShowInterstitial("Test");
        });
        Assert.Equal(comes ? 1 : 0, game.World.GetAll<VideoScreen>().Count());
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void First_matches_have_none_while_only_their_number_is_served(int played, bool comes)
    {
        player.Serve("InterstitialGraceRemoteConfig", """{ "IsEnabled": true, "GraceCount": 3 }""");
        player.PutSave("GamesProgress", System.Text.Encoding.UTF8.GetBytes($$"""{"GamesPlayed":{{played}},"Version":1}"""));
        using var game = player.Start();
        Assert.Equal(comes, game.Get<InterstitialPacing>().IsReadyToShowInterstitial);
    }

    [Theory]
    [InlineData("TimeWithoutInterKey", "50.25", false)]
    [InlineData("TimeWithoutInterKey", "70.25", true)]
    [InlineData("GracePeriodKey", "true", true)]
    public void Grace_period_continues_after_a_restart(string key, string saved, bool isOver)
    {
        player.Serve("AdsRemoteConfig", """{ "IsEnabled": true, "EnableInterstitialGracePeriod": true, "InterstitialGracePeriodDuration": 160 }""");
        player.PutSave("GamesProgress", """{"GamesPlayed":9,"GamesWon":9,"Version":1}"""u8.ToArray());
        player.PutSave(key, System.Text.Encoding.UTF8.GetBytes(saved));
        using var game = player.Start();
        Pass(game, 100);
        Assert.Equal(key is "GracePeriodKey", game.Get<InterstitialPacing>().IsReadyToShowInterstitial);
        game.Loop.Enter(game.Get<GameplayManager>().HandleGameStarted);
        Assert.Equal(isOver, game.Get<InterstitialPacing>().IsReadyToShowInterstitial);
    }

    [Fact]
    public void No_interstitial_follows_a_rewarded_video_immediately()
    {
        player.Serve("AdsRemoteConfig", """{ "IsEnabled": true, "InterstitialTimeout": 1 }""");
        player.PutSave("GamesProgress", """{"GamesPlayed":9,"GamesWon":9,"Version":1}"""u8.ToArray());
        using var game = player.Start();
        var pacing = game.Get<InterstitialPacing>();
        Pass(game, 10);
        pacing.HandleRewardedClosed();
        Pass(game, 4);
        Assert.False(pacing.IsReadyToShowInterstitial);
        Pass(game, 2);
        Assert.True(pacing.IsReadyToShowInterstitial);
    }

    [Fact]
    public void No_interstitials_after_they_were_bought_off()
    {
        player.Serve("AdsRemoteConfig", """{ "IsEnabled": true }""");
        player.PutSave("GamesProgress", """{"GamesPlayed":9,"GamesWon":9,"Version":1}"""u8.ToArray());
        using var game = player.Start();
        Pass(game, 100);
        game.Loop.Enter(() =>
        {
            game.Get<InventoryManager>().AddItem(Constants.FlagItems.NoAds, 1, TransactionPayload.Default);
            game.Get<AdvertisementsManager>().ShowInterstitial("Test");
        });
        Assert.Empty(game.World.GetAll<VideoScreen>());
    }

    [Fact]
    public void Test_videos_name_their_placement_and_last_a_second()
    {
        using (var first = player.Start()) first.Loop.Enter(() => first.Get<NobraPreferences>().IsTestAdsEnabled = true);
        using var game = player.Start();
        Task<bool>? video = null;
        game.Loop.Enter(() => video = game.Get<AdvertisementsManager>().ShowRewarded("Double Money"));
        game.Step(2);
        Assert.True(game.Shows("Double Money"));
        game.Step(40);
        Assert.True(game.Shows("1s"));
        game.Step(30);
        Assert.False(game.Shows("0s"));
        game.Click(game.World.GetAll<VideoScreen>().Single().Close);
        Assert.True(video is { IsCompletedSuccessfully: true, Result: true });
    }

    [Theory]
    [InlineData(200, false)]
    [InlineData(400, true)] // the screen already says that the reward is the player's
    public void Closing_the_window_leaves_the_reward_of_a_finished_video(int frames, bool isWatched)
    {
        using var game = player.Start();
        Task<bool>? video = null;
        game.Loop.Enter(() => video = game.Get<AdvertisementsManager>().ShowRewarded("Double Money"));
        game.Step(frames);
        game.Quit();
        Assert.True(video is { IsCompletedSuccessfully: true, Result: var result } && result == isWatched);
    }

    [Fact]
    public void Every_balance_change_is_reported_and_every_win_at_a_milestone()
    {
        using (var game = player.Start())
        {
            var (inventory, games) = (game.Get<InventoryManager>(), game.Get<GameplayManager>());
            game.Loop.Enter(() =>
            {
                inventory.AddItem("Money", 80, new(Placements.BattleFinish));
                inventory.TryRemoveItem("Money", 50, new(Placements.Armory));
                inventory.AddItem("Money", 7, new() { SuppressAnalytics = true });
                inventory.AddItem("LeagueCachedPoints", 7, TransactionPayload.Default);
                foreach (var kind in new[] { GameType.Regular, GameType.Regular, GameType.Rudiro }) games.AddWin(null, "", 100, 1, kind);
            });
        }
        var lines = File.ReadAllLines(player.Saves.PathOf("events.jsonl")).Select(JObject.Parse).ToList();
        Assert.Equal(
            ["In 80 of Money at BattleFinish leave 80", "Out 50 of Money at Armory leave 30"],
            lines.Where(static line => (string?)line["event"] == "item_transaction")
                .Select(static line => $"{line["transactionType"]} {line["nbUnits"]} of {line["itemName"]} at {line["placement"]} leave {line["balance"]}"));
        Assert.Equal(["AttributionAnalytics", "ProductAnalytics", "AttributionAnalytics", "ProductAnalytics"],
            lines.Where(static line => (string?)line["event"] == "lvl_completed_2").Select(static line => (string?)line["for"]));
    }
}
