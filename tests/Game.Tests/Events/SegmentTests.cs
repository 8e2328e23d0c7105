using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json;
using Xunit;

namespace Farshot.Game.Tests.Events;

public sealed class SegmentTests : IDisposable
{
    private const string Address = """{ "Enabled": true, "EventUrls": { "Headshot": "https://segments/{0}/{1}" } }""";

    private readonly ReturningPlayer player = new();
    private readonly Answers answers = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("""{ "effort": 5000.9, "prize": [{ "currency": "Money", "prize": 2000 }] }""", SegmentedConfigStatus.FetchedValid, 5000.9)]
    [InlineData("""{ "effort": 70, "prize": null }""", SegmentedConfigStatus.FetchedNoPrize, 70.0)]
    [InlineData("", SegmentedConfigStatus.FetchedInvalid, null)]
    [InlineData("<html>", SegmentedConfigStatus.FetchedInvalid, null)]
    public void Segment_settings_are_kept_for_one_event_round(string answer, SegmentedConfigStatus status, double? effort)
    {
        answers.Text = answer;
        player.Serve("SegmentedEventsRemoteConfig", Address);
        using (var game = Start())
        {
            game.Play(() =>
            {
                Settings(game).UpdateEventSettingsOverride(SegmentedEventType.Headshot);
                return Settings(game).FetchDataTask;
            });
            Assert.Equal("https://segments/0/0", answers.Asked);
        }

        using var later = Start();
        Assert.Equal(status, Settings(later).GetConfigStatus(SegmentedEventType.Headshot));
        Assert.Equal(effort, Settings(later).GetSegmentOverrideData(SegmentedEventType.Headshot)?.Effort);
        later.Loop.Enter(() => Settings(later).FlushEventSettingsOverride(SegmentedEventType.Headshot));
        Assert.Null(Settings(later).GetSegmentOverrideData(SegmentedEventType.Headshot));
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void Segmentation_service_is_not_called_while_disabled()
    {
        using var game = Start();
        game.Loop.Enter(() => Settings(game).UpdateEventSettingsOverride(SegmentedEventType.Headshot));
        Assert.Equal(SegmentedConfigStatus.DisabledByRemote, Settings(game).GetConfigStatus(SegmentedEventType.Headshot));
        Assert.Null(answers.Asked);
    }

    [Fact]
    public void Survival_uses_the_players_own_target_and_prizes()
    {
        using (var game = Start())
        {
            game.Get<Preferences>().SetRecord("SegmentOverrideData_Survival",
                new SegmentOverrideData { Effort = 4200.9, Prize = [new("Survival Keys", 7000.5), new("Survival Keys", 5000)] });
        }

        using var later = Start();
        var settings = later.Get<SurvivalConfigsProvider>().MetaSettings;
        Assert.Equal(4200, settings.LbMaxBotScore);
        Assert.Equal([7000, 5000], settings.LbResultKeysPrizes);
    }

    private HeadlessGame Start()
    {
        player.Changes = services => services.Add(answers);
        return player.Start();
    }

    private static SegmentedSettingsProvider Settings(HeadlessGame game) => game.Get<SegmentedSettingsProvider>();

    private sealed class Answers : ISegmentationService
    {
        public string Text { get; set; } = "";
        public string? Asked { get; private set; }

        public async Task<SegmentOverrideData?> Fetch(string address)
        {
            Asked = address;
            await Wait.NextFrame();
            return JsonConvert.DeserializeObject<SegmentOverrideData>(Text);
        }
    }
}
