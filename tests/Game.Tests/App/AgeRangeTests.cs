using Farshot.Game.App.AgeGate;
using Farshot.Game.Core.Texts;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class AgeRangeTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("{}", "pt_BR.UTF-8", "[18, ?]", true)]
    [InlineData("""{ "LowerBound": 16, "UpperBound": 17 }""", "pt-BR", "[0, 17]", true)]
    [InlineData("""{ "LowerBound": 0, "CountryCode": "br" }""", "de_AT", "[0, ?]", true)]
    [InlineData("""{ "CountryCode": "AT" }""", "pt_BR", "[18, ?]", false)]
    [InlineData("{}", "C", "[18, ?]", false)]
    public void Age_and_country_come_from_settings_or_else_from_the_system(string settings, string locale, string age, bool isBrazil)
    {
        player.Serve("AgeRangeRemoteConfig", settings);
        player.Changes = services => services.Add(new SystemLanguage(locale));
        using var game = player.Start();
        var requester = game.Get<AgeRangeRequester>();
        game.Play(async () => Assert.Equal(age, $"{(await requester.RequestAgeRange18()).AgeRange}"));
        Assert.Equal(isBrazil, requester.IsCountryBrazil());
    }
}
