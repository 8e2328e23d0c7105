using Farshot.Game.App.AgeGate;
using Farshot.Game.Core.Texts;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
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

    [Theory]
    [InlineData(3, "success", "")]
    [InlineData(10, "success", "Although result is success, the received minAgeRange is null. Platform AgeRangeInfo = no_platform_detected")]
    [InlineData(13, "error", "Failure while fetching AgeRange. Complete result: IsSuccess=False, AgeRange=[?, ?], ShouldUseAgeRangeApi=False, ErrorCode=NetworkError, ErrorMessage=null")]
    public void Report_of_the_age_contains_the_reason_why_it_is_unknown(int scenario, string status, string reason)
    {
        using (var game = player.Start())
        {
            game.Get<AgeRangeRequester>().EnableTesting(scenario);
            game.Play(game.Get<AgeRangeRequester>().RequestAgeRange18);
        }
        var report = File.ReadLines(player.Saves.PathOf("events.jsonl")).Select(JObject.Parse).Last(static line => (string?)line["event"] == "age_range_evaluated");
        Assert.Equal((status, reason), ((string?)report["status"], (string?)report["error_reason"]));
    }
}
