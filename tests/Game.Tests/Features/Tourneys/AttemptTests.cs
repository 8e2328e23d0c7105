using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Menu;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public class AttemptTests
{
    private const int Day = 24 * 3600;

    [Fact]
    public void Three_entries_a_day_can_be_refilled_twice()
    {
        using ReturningPlayer player = new();
        using (var game = player.Start()) In<RankedManager>(game, ring =>
        {
            var attempts = game.Get<RingAttempts>();
            for (var refill = 0; refill < 4; refill++)
            {
                for (var entry = 0; entry < 3; entry++) Assert.Equal(refill < 3, ring.TryEnter());
                Assert.False(ring.TryEnter());
                Assert.Equal(Math.Max(0, 2 - refill), attempts.RefillsLeft);
                attempts.Refill();
            }
            game.Quit();
        });
        using (var game = player.Start()) In<RankedManager>(game, ring =>
        {
            var attempts = game.Get<RingAttempts>();
            Assert.Equal(0, attempts.Left);
            game.Clock.Advance(Day - 60);
            Assert.False(ring.TryEnter());
            game.Clock.Advance(60);
            attempts.Refresh();
            Assert.Equal((3, 2), (attempts.Left, attempts.RefillsLeft));
            ring.TryEnter();
            ring.GiveAttemptBack();
            Assert.Equal(3, attempts.Left);
        });
    }

    [Fact]
    public void Attempts_return_on_the_open_list_of_cups()
    {
        using MenuGame menu = new(14);
        menu.Do(() =>
        {
            while (menu.Get<RingAttempts>().TrySpend()) { }
        });
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(120);
        Assert.True(menu.Game.Shows("0/3"));
        menu.Game.Clock.Advance(Day);
        menu.Game.Step(60);
        Assert.True(menu.Game.Shows("3/3"));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "B": 0, "C": 0 }""")]
    public void Served_cup_without_attempts_cannot_be_entered(string settings)
    {
        using ReturningPlayer player = new();
        player.Serve("RudiroRemoteConfig", $$"""{ "Version": "9.0.0.0", "JsonText": {{settings}} }""");
        using var game = player.Start();
        In<RingAttempts>(game, attempts =>
        {
            attempts.Refill();
            Assert.Equal((0, 0, false), (attempts.Most, attempts.RefillsLeft, attempts.TrySpend()));
        });
    }

    [Fact]
    public void Cup_with_a_price_or_a_closing_item_is_entered_by_those_who_fulfil_both()
    {
        using MenuGame menu = new(13);
        var stage = menu.Get<RankedManager>().MatchData.StageDatas[0];
        RequireItemAbsenceAttribute closing = new();
        closing.SetValue("Gems", 50);
        stage.AddAttribute<StaticsTag>(new PriceAttribute(new ItemPrice("Gems", 20)));
        stage.AddAttribute<StaticsTag>(closing);
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(30);
        menu.Do(menu.Get<RingTourney>().RequestPage);
        foreach (var (gems, isOpen) in new[] { (19, false), (20, true), (49, true), (50, false) })
        {
            menu.Do(() => menu.Get<InventoryManager>().GemsWallet.Set(gems));
            menu.Game.Step(90);
            Assert.Equal(isOpen, menu.Game.World.GetAll<RankedMatchScreen>().Single().EnterButton.IsInteractable);
        }
    }

    [Fact]
    public void Cross_on_the_page_of_the_cup_leads_back_to_the_list()
    {
        using MenuGame menu = new(13);
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(30);
        menu.Do(menu.Get<RingTourney>().RequestPage);
        menu.Game.Step(30);
        var page = menu.Game.World.GetAll<RankedMatchScreen>().Single();
        menu.Game.Click(page.CloseButton.Object);
        Assert.False(page.Object.IsActiveInTree);
    }

    [Fact]
    public void New_token_does_not_hang_over_the_page_that_was_left_while_it_flew()
    {
        using MenuGame menu = new(13);
        menu.Do(() => menu.Get<InventoryManager>().RudiroTokensWallet.Set(1));
        menu.Get<RingTokens>().HasNew = true;
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(30);
        menu.Do(menu.Get<RingTourney>().RequestPage);
        var page = menu.Game.World.GetAll<RankedMatchScreen>().Single();
        var still = page.Tokens.Object.Children.Count;
        menu.StepUntil(() => page.Tokens.Object.Children.Count > still);
        menu.Game.Step(5);
        menu.Game.Click(page.CloseButton.Object);
        menu.Game.Step(30);
        Assert.Equal(still, page.Tokens.Object.Children.Count);
    }

    [Fact]
    public void Cup_refused_without_a_connection_does_not_begin_later()
    {
        using MenuGame menu = new(13);
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(30);
        menu.Do(menu.Get<RingTourney>().RequestPage);
        menu.Game.Step(30);
        menu.Get<Network>().IsReachable = false;
        menu.Game.Click(menu.Game.World.GetAll<RankedMatchScreen>().Single().EnterButton.Object);
        menu.Game.Step(30);
        Assert.True(menu.Game.Shows("Check your connection"));
        menu.Get<Network>().IsReachable = true;
        menu.Game.Step(90);
        Assert.Equal((3, false), (menu.Get<RingAttempts>().Left, menu.Get<RankedManager>().MatchIsRunning));
    }

    [Fact]
    public void Completed_cups_of_an_earlier_version_still_count()
    {
        using ReturningPlayer player = new();
        player.PutSave("RankedStages", """[{ "_stageId": "Rudiro Stage 1", "_matchesCount": 4 }]"""u8);
        using var game = player.Start();
        In<RankedManager>(game, ring =>
        {
            ring.StartAtRound(1);
            Assert.False(ring.IsTutorial);
            ring.CompleteMatch(isWin: false);
        });
        Assert.Equal(5, game.Get<Preferences>().Get("RudiroMatchesCount", 0));
    }

    [Fact]
    public void Attempts_return_within_a_day_after_a_clock_change()
    {
        using ReturningPlayer player = new();
        DateTimeOffset today = new(2026, 1, 1, 13, 0, 0, TimeSpan.Zero); // an hour after the start of a headless game
        foreach (var (day, attempts, refills) in new[] { (3650, 0, 0), (0, 0, 0), (1, 3, 2) })
        {
            using var game = player.Start();
            game.Clock.SetUtcNow(today.AddDays(day));
            In<RingAttempts>(game, ring =>
            {
                ring.Refresh();
                for (var spent = 0; day > 1 && (ring.TrySpend() || ring.RefillsLeft > 0); spent++)
                {
                    Assert.True(spent < 100, "Attempts never run out");
                    if (ring.Left == 0) ring.Refill();
                }
                Assert.Equal((attempts, refills), (ring.Left, ring.RefillsLeft));
            });
            game.Quit();
        }
    }

    [Fact]
    public void Token_progress_resets_on_time_after_a_clock_change()
    {
        using ReturningPlayer player = new();
        player.Serve("RudiroRemoteConfig", """{ "Version": "9.0.0.0", "JsonText": { "H": true, "I": 168 } }""");
        using var game = player.Start();
        var now = game.Clock.GetUtcNow();
        game.Clock.SetUtcNow(now.AddDays(3650));
        In<RingTokens>(game, Check);
        game.Clock.SetUtcNow(now);
        In<RingTokens>(game, Check);

        static void Check(RingTokens tokens)
        {
            tokens.Refresh();
            Assert.Equal(168, tokens.TimeToReset.TotalHours);
        }
    }

    [Fact]
    public void Token_chest_is_unlocked_once_per_period_and_never_lost()
    {
        using ReturningPlayer player = new();
        player.Serve("RudiroRemoteConfig", """{ "Version": "9.0.0.0", "JsonText": { "H": true, "I": 168 } }""");
        using var game = player.Start();
        game.Play(async () =>
        {
            var tokens = game.Get<RingTokens>();
            tokens.Refresh();
            Assert.Equal(168, tokens.TimeToReset.TotalHours);
            Give(game, 9);
            Assert.Equal(2, await Claim());
            Assert.Equal(0, await Claim());
            Assert.Equal((9, 0.4f), (tokens.Count, tokens.GetProgress(9)));
            Give(game, 21);
            Assert.Null(tokens.Reward); // all rewards have been received
            game.Clock.Advance(7 * Day);
            tokens.Refresh();
            Assert.Equal((3, 30), (await Claim(), tokens.Count)); // the reset has waited for them
            tokens.Refresh();
            Assert.Equal((168, 0), (tokens.TimeToReset.TotalHours, tokens.Count));
            Give(game, 4);
            Assert.Equal(1, await Claim());

            async Task<int> Claim()
            {
                var claimed = 0;
                foreach (var milestone in tokens.Milestones)
                    if (await game.Get<OffersManager>().TryExecuteRankedOffer(milestone, TransactionPayload.Default)) claimed++;
                return claimed;
            }
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Cards_of_a_maxed_item_can_still_be_won()
    {
        using ReturningPlayer player = new();
        player.Serve("RudiroRemoteConfig", """{ "Version": "9.0.0.0", "JsonText": { "F": [{ "P": 4, "R": { "_itemId": "RamhornBowRare", "_amount": 2 } }] } }""");
        using var game = player.Start();
        var (inventory, offers) = (game.Get<InventoryManager>(), game.Get<OffersManager>());
        game.Play(async () =>
        {
            inventory.AddItem("RamhornBowRare", 1, TransactionPayload.Default);
            while (!inventory.IsItemOnMaxStars("RamhornBowRare")) inventory.IncrementStars("RamhornBowRare");
            var milestone = game.Get<RingTokens>().Milestones.Single();
            Assert.False(offers.GetOfferExecution(milestone)); // the player has no token yet
            Give(game, 4);
            Assert.True(await offers.TryExecuteRankedOffer(milestone, TransactionPayload.Default));
            Assert.True(offers.GetOfferExecution(milestone));
        });
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0.1f)]
    [InlineData(11, 0.46666667f)]
    [InlineData(30, 1)]
    [InlineData(80, 1)]
    public void Every_token_chest_ends_a_segment_of_the_bar(int count, float filled)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        In<RingTokens>(game, tokens => Assert.Equal(filled, tokens.GetProgress(count), 0.0001f));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    public void Token_chests_are_placed_where_the_bar_reaches_them(int chests)
    {
        using ReturningPlayer player = new();
        var milestones = string.Join(",", Enumerable.Range(1, chests).Select(static i => $$"""{ "P": {{i * i * 3}}, "R": { "_itemId": "Gems", "_amount": 5 } }"""));
        player.Serve("RudiroRemoteConfig", $$"""{ "Version": "9.0.0.0", "JsonText": { "F": [{{milestones}}, { "P": 5 }] } }""");
        using var game = player.Start();
        In<RingTokens>(game, tokens =>
        {
            var bar = TokenBar.Build().Require<TokenBar>();
            bar.AddCards(tokens.Milestones.Count);
            Assert.Equal(chests, bar.Cards.Count);
            var start = bar.Object.Find("Bar")!.Require<Placement>().Position.X;
            foreach (var (card, milestone) in bar.Cards.Zip(tokens.Milestones))
                Assert.Equal(start + TokenBar.Width * tokens.GetProgress(((ItemPrice)milestone.Price!).Amount), card.Object.Require<Placement>().Position.X, 0.1f);
        });
    }

    private static void Give(HeadlessGame game, int tokens) =>
        game.Get<InventoryManager>().AddItem(Constants.Currencies.RudiroToken, tokens, TransactionPayload.Default);

    private static void In<T>(HeadlessGame game, Action<T> story) where T : class
    {
        game.Loop.Enter(() => story(game.Get<T>()));
        Assert.Empty(game.Errors);
    }
}
