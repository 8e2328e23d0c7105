using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Rewards.Tables;
using Farshot.Game.Items.Views;
using Newtonsoft.Json;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class RewardTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    public static TheoryData<IReward, string, int> Rewards => new()
    {
        { new ItemReward("Gems", 20), "Gems", 20 },
        { new SimpleReward("Money", 3, "({clc}*2)"), "Money", 314 },
        { new SimpleReward("Money", 3, "100/0"), "Money", 0 },
        { new ComplexReward([new ItemReward("nobody knows me", 1), new ComplexReward([new SimpleReward("Gems", 4)]), new ItemReward("Gems", 5)]), "Gems", 9 },
        { new NonOwnedReward(["LifeguardBow", "MSBowRare", "OTAxeRare"]), "MSBowRare", 1 },
        { new NonOwnedReward(["LifeguardBow"], new ItemReward("Gems", 7)), "Gems", 7 },
        { new NonOwnedReward(["LifeguardBow"]), "", 0 }, // who owns everything misses nothing
        { new RandomExistItemReward([new() { RarityId = "Epic", Chance = 100 },
            new() { RarityId = "Uncommon", Chance = 1, AmountChance = new Dictionary<int, int> { [6] = 1 } }]), "Lifeguard", 6 },
        { new RandomExistItemReward([new() { RarityId = "Epic", Chance = 100 }], new("Gems", 8)), "Gems", 8 },
    };

    [Theory]
    [MemberData(nameof(Rewards))]
    public void Every_kind_of_reward_reaches_the_inventory(IReward reward, string item, int amount)
    {
        using var game = player.Start();
        var inventory = game.Get<InventoryManager>();
        Dictionary<string, long> won = [];
        inventory.OnStateChanged += change => won[change.Id] = won.GetValueOrDefault(change.Id) + change.Delta;
        var saved = JsonConvert.SerializeObject(new ComplexReward([reward]));
        game.Loop.Enter(() => Assert.True(game.Get<IRewardsManager>().TryReceive(JsonConvert.DeserializeObject<ComplexReward>(saved)!,
            new("Test"))));
        Assert.Equal(amount, won.Where(change => change.Key.StartsWith(item)).Sum(static change => change.Value));
        Assert.True(won.Count <= 1);
    }

    [Theory]
    [InlineData("{_itemId:'Gold Chest'}", 1)]
    [InlineData("{kind:'chest',_caseId:'Gold Chest',_isRestorable:true}", 1)]
    [InlineData("{kind:'chests',_caseId:'Gold Chest',_amount:2}", 2)]
    [InlineData("{kind:'chests',_caseId:'Gold Chest',_amount:2,_formula:'1+2'}", 3)]
    public void Chests_in_settings_reach_the_player(string reward, int chests)
    {
        using var game = player.Start();
        game.Loop.Enter(() => Assert.True(game.Get<IRewardsManager>().TryReceive(JsonConvert.DeserializeObject<ComplexReward>($"{{_rewards:[{reward}]}}")!, new("Test"))));
        Assert.Equal(chests, game.Get<NotClaimedCases>().SaveData["Gold Chest"]);
    }

    [Fact]
    public void Log_explains_why_a_chest_is_empty()
    {
        using var game = player.Start();
        var table = JsonConvert.DeserializeObject<RewardTable>("""
            [{ "K": "IIF({lvl}>900,'1','0')", "V": [] }, { "K": "", "V": [{ "A": [], "B": [] }, { "A": [{ "K": 1, "V": 2 }], "B": [{ "K": 1, "V": { "K": 0, "V": "1" } }] }] }]
            """);
        game.Get<RemoteConfigsManager>().Change<ChestsRemoteConfigs>(config => config with { SilverChestReward = table! });
        game.Loop.Enter(() => Assert.Empty(game.Get<RewardsManager>().GetChestRewards(Constants.Chests.SilverChest)));
        string[] reasons =
        [
            "Gate SKIPPED formula='IIF({lvl}>900,'1','0')' computed=0.0000", "Slots ZERO weightsLength=0 typeWeightsLength=0",
            "GetSlotValue NULL allWeights=0.0000 typeWeightsLength=1", "CalculateRewardByValue chestId='Silver Chest' rewardsNull=False resourceCount=0",
        ];
        Assert.All(reasons, reason => Assert.Contains(game.Lines, line => line.EndsWith($"[DVN-963] Empty Chest Bug | {reason}")));
    }

    [Fact]
    public void Retired_item_is_displayed_as_its_replacement()
    {
        using var game = player.Start();
        var services = game.Host.Services;
        const string Retired = "WoodenBowUncommon";
        RewardLook? look = null;
        game.Play(async () => look = await services.Get<ItemCardDataProvider>().GetReward(new(Retired, 1)));
        Assert.Equal("Item.LifeguardBow", look!.NameKey);
        Assert.Equal("LifeguardBow", services.Get<RewardsHelper>().GetContents(new SimpleReward(Retired)).Single().ItemId);
    }

    [Fact]
    public void Restoring_a_reward_only_grants_restorable_parts()
    {
        using var game = player.Start();
        ComplexReward reward = new([new ItemReward("Gems", 5), new ItemReward("Money", 6, IsRestorable: true)], IsRestorable: true);
        game.Loop.Enter(() => Assert.True(game.Get<IRewardsManager>().TryReceive(reward, new("Restore"), isRestore: true)));
        var inventory = game.Get<InventoryManager>();
        Assert.Equal((0, 6), (inventory.GemsWallet.Balance, inventory.MoneyWallet.Balance));
        Assert.Empty(game.Errors);
    }
}
