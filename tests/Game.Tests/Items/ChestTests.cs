using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class ChestTests : IDisposable
{
    private readonly ReturningPlayer player = new();
    private readonly Show show = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("Silver Chest", 90, 10, 0, "157 196 236")]
    [InlineData("Gold Chest", 78, 20, 2, "510 589 667")]
    [InlineData("SrvCase3", 0, 80, 20, "1413 1570 1727")]
    public void Chest_contents_match_the_displayed_odds(string chest, int common, int rare, int epic, string amounts)
    {
        const int Rolls = 10_000;
        using var game = player.Start();
        var rewards = game.Get<RewardsManager>();
        var items = game.Get<ItemsManager>();
        var cards = new double[4];
        HashSet<int> money = [];
        game.Loop.Enter(() =>
        {
            for (var i = 0; i < Rolls; i++)
                foreach (var reward in rewards.GetChestRewards(chest))
                {
                    if (reward.ItemId == "Money") money.Add(reward.Amount);
                    else cards[(int)items.GetItem(reward.ItemId)!.Rarity] += reward.Amount * 25d / Rolls;
                }
        });
        Assert.Equal([common, rare, epic], cards[1..], (wanted, found) => Math.Abs(wanted - found) < 1);
        Assert.Equal(amounts, string.Join(" ", money.Order()));
    }

    [Fact]
    public void Absurd_numbers_in_a_served_chest_do_not_freeze_the_game()
    {
        player.Serve("ChestsRemoteConfigs", """
            { "Version": "9.0.0.0", "JsonText": { "_R": [{ "K": "", "V": [{ "A": [{ "K": 1, "V": 2000000000 }, { "K": 1, "V": 2000000000 }],
              "B": [{ "K": 2, "V": { "K": 1, "V": "1" } }] }] }] } }
            """);
        using var game = player.Start();
        game.Loop.Enter(() => Assert.Equal([new("Gems", 1000)], game.Get<RewardsManager>().GetChestRewards("Silver Chest")));
        Assert.Contains("Silver Chest", Assert.Single(game.Errors));
    }

    [Fact]
    public void Displayed_odds_and_counts_follow_the_player_level()
    {
        player.Serve("ChestsRemoteConfigs", """
            { "Version": "9.0.0.0", "JsonText": { "_R1": [
                { "K": "IIF({lvl}>50,'1','0')", "V": [{ "A": [{ "K": 1, "V": 9 }], "B": [{ "K": 403, "V": { "K": 1, "V": "1" } }] }] },
                { "K": "IIF({lvl}<=50,'1','0')", "V": [
                    { "A": [{ "K": 1, "V": 3 }], "B": [{ "K": 401, "V": { "K": 2, "V": "1" } }, { "K": 402, "V": { "K": 1, "V": "1" } }] },
                    { "A": [{ "K": 1, "V": 1 }], "B": [{ "K": 412, "V": { "K": 1, "V": "1" } }] },
                    { "A": [{ "K": 1, "V": 1 }], "B": [{ "K": 1, "V": { "K": 1, "V": "500" } }] }] }
            ] } }
            """);
        using var game = player.Start();
        var odds = game.Get<ChestOdds>();
        Assert.Equal(4, odds.CountCards("Gold Chest"));
        Assert.Equal([(RarityType.Uncommon, 0.5, true), (RarityType.Rare, 0.5, false)],
            odds.GetOdds("Gold Chest").Select(static row => (row.Rarity, row.Share, row.IsEven)));
    }

    [Theory]
    [InlineData("""{ "A": 8 }""")]
    [InlineData("""{ "_R": [{ "K": "" }] }""")]
    public void Partly_served_chest_settings_keep_the_contents(string served)
    {
        foreach (var name in new[] { "ChestsRemoteConfigs", "LevelChestRemoteConfig" })
            player.Serve(name, $$"""{ "Version": "9.0.0.0", "JsonText": {{served}} }""");
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var rewards = game.Get<RewardsManager>();
            Assert.Equal(4, rewards.GetChestRewards("Silver Chest").Where(static card => card.ItemId != "Money").Sum(static card => card.Amount));
            Assert.Equal(3, rewards.GetLevelingChestReward().Where(static card => card.ItemId is not ("Money" or "Gems")).Sum(static card => card.Amount));
        });
    }

    /// <summary>The chest after every twentieth has an epic card, whatever the others contained.</summary>
    [Fact]
    public void Best_rarity_is_guaranteed_after_a_number_of_chests()
    {
        player.Serve("ChestsRemoteConfigs", """
            { "Version": "9.0.0.0", "JsonText": { "_R1": [{ "K": "", "V": [{ "A": [{ "K": 1, "V": 4 }], "B": [
                { "K": 401, "V": { "K": 1, "V": "1" } }, { "K": 403, "V": { "K": 1e-9, "V": "1" } }] }] }] } }
            """);
        List<(int? Left, bool HasEpic)> opened = [];
        for (var start = 0; start < 2; start++)
        {
            using var game = Start(isInMenu: true);
            var guarantee = game.Get<ChestGuarantee>();
            for (var chest = 0; chest < 21; chest++)
            {
                var left = guarantee.GetChestsLeft("Gold Chest");
                Give(game, new CaseReward("Gold Chest"));
                opened.Add((left, show.Contents.Any(card => game.Get<ItemsManager>().GetItem(card.ItemId)!.Rarity is RarityType.Epic)));
                show.End(game);
            }
            game.Quit();
        }
        int[] expected = [.. Enumerable.Range(1, 21).Reverse(), .. Enumerable.Range(1, 20).Reverse(), 20];
        Assert.Equal(expected.Select(static chests => ((int?)chests, chests == 1)), opened);
    }

    [Fact]
    public void Drop_table_gives_all_cards_in_at_most_three_rewards_and_only_what_the_player_can_use()
    {
        using var game = player.Start();
        var (drops, inventory, items) = (game.Get<ChestDrops>(), game.Get<InventoryManager>(), game.Get<ItemsManager>());
        game.Loop.Enter(() =>
        {
            for (var opened = 0; opened <= 200; opened++)
            {
                var contents = drops.GeneratePurchasedChestRewards("Gold Chest")!;
                Assert.InRange(contents.Count, 1, 3);
                Assert.True(contents.Sum(static reward => reward.Amount) >= 4 || !contents.Any(reward => inventory.HasItem(reward.ItemId)));
                if (opened > 0 && opened % 20 == 0) Assert.Equal(RarityType.Epic, items.GetItem(contents[0].ItemId)!.Rarity);
            }
            foreach (var item in items.GetItemsIEnumerable())
            {
                inventory.AddItem(item.Id, 1, new("Test"));
                while (inventory.GetItem(item.Id) is { IsMaxStars: false }) inventory.IncrementStars(item.Id);
            }
            Assert.Equal([ItemReward.StubReward, ItemReward.StubReward, ItemReward.StubReward], drops.GeneratePurchasedChestRewards("Gold Chest"));
            Assert.Null(drops.GeneratePurchasedChestRewards("Win Pod"));
        });
    }

    [Fact]
    public void Chests_open_one_after_another_and_unopened_ones_at_the_next_start()
    {
        using (var game = Start(isInMenu: true))
        {
            Give(game, new ComplexReward([new CaseReward("Gold Chest"), new CaseReward("Gold Chest"), new CasesGroupReward("Gold Chest", 1), new ItemReward("Silver Chest", 1)]));
            game.Step();
            Assert.Equal(["Gold Chest"], show.Seen);
            show.End(game);
            Assert.Equal(["Gold Chest", "Gold Chest"], show.Seen);
        }
        show.Seen.Clear();
        using (var game = Start(isInMenu: false))
        {
            game.Step(60);
            Assert.Empty(show.Seen);
            game.Get<GameStateManager>().TriggerMainMenuEntered();
            game.Step(60);
            for (var i = 0; i < 3; i++) show.End(game);
            Assert.Equal(["Gold Chest", "Silver Chest"], show.Seen);
            Assert.False(game.Get<CasesManager>().HasUnclaimedCases());
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Gems_sold_together_with_a_chest_are_not_reported_as_its_contents()
    {
        using var game = Start(isInMenu: true);
        List<(string Item, string Chest)> changes = [];
        game.Get<InventoryManager>().OnStateChanged += change => changes.Add((change.Id, change.Payload.LootboxId));
        Give(game, new ComplexReward([new CaseReward("Gold Chest"), new ItemReward("Gems", 5)]));
        Assert.Equal(("Gems", ""), changes[^1]);
        Assert.All(changes[..^1], static change => Assert.Equal("Gold Chest", change.Chest));
    }

    [Fact]
    public void Chest_type_missing_in_settings_is_kept_until_it_returns()
    {
        player.PutSave("NotClaimedCases", """{"Retired Chest":2,"Gold Chest":1}"""u8);
        using (var game = Start(isInMenu: true))
        {
            game.Step(60);
            Assert.Equal(["Gold Chest"], show.Seen);
            show.End(game);
            game.Quit();
        }
        Assert.Equal("""{"Retired Chest":2}""", System.Text.Encoding.UTF8.GetString(player.Save("NotClaimedCases")));
    }

    [Theory]
    [InlineData("100", 0, 5)] // an older save of the progress was restored
    [InlineData("5", 7, 10)]
    public void Next_chest_for_wins_is_at_most_five_wins_away(string lastChest, int wins, int next)
    {
        player.PutSave("Cases", System.Text.Encoding.UTF8.GetBytes(lastChest));
        player.PutSave("GamesProgress", System.Text.Encoding.UTF8.GetBytes($$"""{"GamesPlayed":{{wins}},"GamesWon":{{wins}},"Version":1}"""));
        using var game = Start(isInMenu: false);
        Assert.Equal(next, game.Get<ILevelingCaseManager>().CurrentLvlCase);
    }

    private HeadlessGame Start(bool isInMenu)
    {
        player.Changes = services => services.Add(show);
        var game = player.Start();
        if (isInMenu) game.Get<GameStateManager>().TriggerMainMenuEntered();
        return game;
    }

    private static void Give(HeadlessGame game, IReward reward) =>
        game.Loop.Enter(() => Assert.True(game.Get<IRewardsManager>().TryReceive(reward, new("Test"))));

    private sealed class Show : ICasesPresentation
    {
        private TaskCompletionSource end = new();

        public List<string> Seen { get; } = [];
        public IReadOnlyList<ItemReward> Contents { get; private set; } = [];

        Task ICasesPresentation.Show(OpenedCase opened)
        {
            Seen.Add(opened.Case.Id);
            Contents = opened.Rewards;
            end = new();
            return end.Task;
        }

        public void End(HeadlessGame game) => game.Loop.Enter(() => end.TrySetResult());
    }
}
