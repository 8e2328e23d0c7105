using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Rewards;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class EconomyTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(0, 156)]
    [InlineData(1, 157)]
    [InlineData(5, 173)]
    [InlineData(6, 178)]
    [InlineData(25, 341)]
    [InlineData(100, 745)]
    [InlineData(200, 1084)]
    [InlineData(201, 1087)]
    [InlineData(500, 1759)]
    public void Match_money_grows_with_the_level(int level, int money)
    {
        using var game = player.Start();
        Assert.Equal(money, game.Get<EconomyManager>().CalculateLevelMoney(level));
    }

    [Fact]
    public void Defeat_pays_a_share_and_money_of_a_win_varies()
    {
        player.Serve("EconomyRemoteConfig", """{"Version":"1.0.0.0","JsonText":{"E":0.25,"F":0.1,"B":[{"B":9,"C":200,"D":0}]}}""");
        using var game = player.Start();
        var economy = game.Get<EconomyManager>();
        Assert.Equal(50, economy.GetCurrentMatchLoseMoney());
        var wins = Enumerable.Range(0, 200).Select(_ => economy.GetCurrentMatchWinMoney()).ToHashSet();
        Assert.True(wins.Count > 10 && wins.Min() >= 181 && wins.Max() <= 221, string.Join(" ", wins));
    }

    [Fact]
    public void Partly_served_offers_keep_the_default_money_for_a_video()
    {
        player.Serve("NewEconomyOffersRemoteConfig", """{ "Version": "9.0.0.0", "JsonText": { "D": true } }""");
        using var game = player.Start();
        var economy = game.Get<EconomyManager>();
        var video = game.Get<RewardsManager>().GetOfferReward("money_rv")!;
        Assert.Equal(economy.CalculateCurrentLevelMoneyWithMultiplier(2), Assert.IsType<ItemReward>(video.Rewards[0]).Amount);
    }
}
