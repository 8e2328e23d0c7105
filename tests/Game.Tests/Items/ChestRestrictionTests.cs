using Farshot.Game.App.AgeGate;
using Farshot.Game.Items.Chests;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class ChestRestrictionTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("BR", 17, "{}", false)]
    [InlineData("BR", 18, "{}", true)]
    [InlineData("AT", 9, "{}", true)]
    [InlineData("AT", 9, """{ "C": true }""", false)]
    public void Chest_sales_depend_on_country_age_and_settings(string country, int age, string settings, bool isAllowed)
    {
        player.Serve("AgeRangeRemoteConfig", $$"""{ "CountryCode": "{{country}}", "LowerBound": {{age}} }""");
        player.Serve("NewEconomyOffersRemoteConfig", $$"""{ "Version": "9.0.0.0", "JsonText": {{settings}} }""");
        using var game = player.Start();
        game.Step(3);
        Assert.Equal(isAllowed, game.Get<IChestRestrictionService>().CanPurchaseWithHardCurrency());
    }

    [Theory]
    [InlineData(10, false)] // an answer without an age
    [InlineData(13, true)] // no answer: the network is down
    public void Brazilian_player_of_unknown_age_can_only_buy_chests_if_the_request_failed(int scenario, bool isAllowed)
    {
        player.Serve("AgeRangeRemoteConfig", """{ "CountryCode": "BR" }""");
        using var game = player.Start();
        game.Get<AgeRangeRequester>().EnableTesting(scenario);
        game.Step(3);
        Assert.Equal(isAllowed, game.Get<IChestRestrictionService>().CanPurchaseWithHardCurrency());
    }
}
