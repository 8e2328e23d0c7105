using Farshot.Game.App.AgeGate;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Chests;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class ChestRestrictionTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("BR", 17, "{}", false, false)]
    [InlineData("BR", 18, """{ "B": true }""", false, true)]
    [InlineData("AT", 9, "{}", true, true)]
    [InlineData("AT", 9, """{ "C": true }""", true, false)]
    public void Chests_are_sold_where_and_to_whom_they_may_be(string country, int age, string settings, bool forMoney, bool forGems)
    {
        player.Serve("AgeRangeRemoteConfig", $$"""{ "CountryCode": "{{country}}", "LowerBound": {{age}} }""");
        player.Serve("NewEconomyOffersRemoteConfig", $$"""{ "Version": "9.0.0.0", "JsonText": {{settings}} }""");
        using var game = player.Start();
        game.Step(3);
        var restriction = game.Host.Services.Get<ChestRestrictionService>();
        Assert.Equal((forMoney, forGems), (restriction.CanPurchaseWithRealMoney, restriction.CanPurchaseWithHardCurrency));
    }

    [Fact]
    public void A_Brazilian_whose_age_nobody_tells_buys_no_chests()
    {
        using var game = player.Start();
        game.Host.Services.Get<AgeRangeRequester>().EnableTesting(scenarioId: 13, "br");
        game.Step(3);
        Assert.False(game.Host.Services.Get<ChestRestrictionService>().CanPurchaseWithHardCurrency);
    }
}
