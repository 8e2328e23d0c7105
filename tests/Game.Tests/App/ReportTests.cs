using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Store;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Tests.Match;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.App;

/// <summary>What the event file says of the things that really happened.</summary>
public sealed class ReportTests
{
    private static List<JObject> Read(DataFolder folder, params string[] names) =>
        [.. File.ReadLines(folder.PathOf("events.jsonl")).Select(JObject.Parse).Where(line => names.Contains((string?)line["event"]))];

    [Fact]
    public void Match_report_contains_the_opponents_hit_chance()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        game.Play(async () =>
        {
            await Wait.Until(() => game.Player?.PlayerController is not null);
            game.KeepShooting(error: 12, game.Player!.WhileAlive).Forget();
            await Wait.Until(() => FindShot() is not null);
        });
        game.Game.Step(60);
        var report = Read(game.Get<DataFolder>(), "game_started").Single();
        Assert.Equal(("True", "enemyData"), ((string?)report["enemyOverrideHitChance"], (string?)report["hitChanceOverrideSource"]));
        Assert.Contains($"baseHitChance {report["enemyHitChance"]},", FindShot());

        string? FindShot() => game.Game.Lines.Find(static line => line.Contains("baseHitChance "));
    }

    [Fact]
    public void Store_gifts_are_reported_when_they_become_visible()
    {
        using MenuGame menu = new(wins: 8);
        menu.Game.Step(60);
        Assert.Equal([], Gifts());
        Assert.DoesNotContain(menu.Game.Lines, static line => line.Contains("was updated from"));
        menu.Game.Click(menu.TabOf(GameState.Store));
        menu.Game.Step(90);
        Assert.Equal(["Shop Gift Chest", "Shop Gift Gems", "Shop Gift Money"], Gifts());

        IEnumerable<string> Gifts() => Read(menu.Get<DataFolder>(), "rv_source_shown").Select(static line => (string)line["placement"]!)
            .Where(static placement => placement.StartsWith("Shop Gift")).Order();
    }

    [Fact]
    public void Costume_preview_is_reported_with_its_page_and_exit()
    {
        using MenuGame menu = new(wins: 8);
        menu.Game.Click(menu.TabOf(GameState.Store));
        menu.Game.Step(30);
        var costume = menu.Get<OffersConfig>().GetOffers(OfferLists.Costumes)[0];
        menu.Do(() => menu.Get<CharacterPreviewService>().ShowOffer(costume).Forget());
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<CostumePreview>() is { Object.IsActiveInTree: true });
        menu.Game.Step(30);
        menu.Game.Click(menu.Get<UIService>().TryGetScreen<CostumePreview>()!.CloseButton.Object);
        menu.Game.Step(60);
        Assert.Equal([$"of.impression legacy {costume.Id}  Store", $"of.closed legacy {costume.Id} user Store"],
            Read(menu.Get<DataFolder>(), "of.impression", "of.closed")
                .Select(static line => $"{line["event"]} {line["offerType"]} {line["offerId"]} {line["closeReason"]} {line["showContext"]}"));
    }

    [Theory]
    [InlineData("Yes", "flow")] // the player has too few gems and is led to the store
    [InlineData("No", "user")]
    public void Closed_offer_is_reported_with_the_last_answer(string button, string reason)
    {
        using MenuGame menu = new(wins: 8);
        menu.Do(() => menu.Get<OfferPresenter>().Show(menu.Get<OffersConfig>().GetOfferByID("90ae7e27-d4b5-4268-bf67-115d1dc009cb")!).Forget());
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<OfferPopup>() is { Object.IsActiveInTree: true });
        menu.Game.Step(60);
        menu.Game.Click(menu.Get<UIService>().TryGetScreen<OfferPopup>()!.Object.GetAllInTree<Button>().First(choice => choice.Object.Name == button).Object);
        menu.Game.Step(90);
        Assert.Equal(reason, Read(menu.Get<DataFolder>(), "of.closed").Single()["closeReason"]);
    }

    [Fact]
    public void Loading_time_is_reported_once()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Step(90);
        game.Loop.Enter(game.Get<IPublisher>().OnGameInteractable);
        game.Loop.Enter(game.Get<IPublisher>().OnGameInteractable);
        game.Step(60);
        var report = Read(game.Get<DataFolder>(), "loading_time").Single();
        Assert.Equal((1500, 1500), ((int)report["duration"]!, (long)report["end"]! - (long)report["start"]!));
        Assert.True(Guid.TryParse((string?)report["session_id"], out _));
    }

    [Fact]
    public void Headshot_reports_contain_the_event_settings_and_the_players_time()
    {
        using MenuGame menu = new(wins: 8);
        menu.Game.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Tokyo", TimeSpan.FromHours(9), null, null);
        var climb = menu.Get<HeadshotSaveDataManager>().SaveData;
        (climb.HasStarted, climb.PreviousEventStartTimestamp, climb.StartedLevel) = (true, 1_741_356_309, 7);
        menu.Do(() => menu.Get<HeadshotAnalyticService>().Report("screen_main_popup"));
        menu.Do(() => menu.Get<HeadshotAnalyticService>().Report("speedup"));
        menu.Do(() => menu.Get<HeadshotAnalyticService>().Report("screen_tutorial_popup", ("TutorialState", "InactiveByLevel")));
        menu.Game.Step(60);
        var reports = Read(menu.Get<DataFolder>(), "hse.screen_main_popup", "hse.speedup", "hse.screen_tutorial_popup");
        Assert.Equal(["03/07/2025 23:05:09", null, null], reports.Select(static report => (string?)report["EventStartTime"]));
        Assert.All(reports, report => Assert.Equal(($"{menu.Get<HeadshotScoreManager>().SettingsHash}", "7"), ((string?)report["Seed"], (string?)report["EventStartLevel"])));
    }

    [Fact]
    public void League_reports_contain_the_players_standing_as_text()
    {
        using MenuGame menu = new(wins: 8);
        menu.Do(() => menu.Get<LeagueReports>().Send("screen_open"));
        menu.Game.Step(60);
        var report = Read(menu.Get<DataFolder>(), "leagues.screen_open").Single();
        Assert.Equal(["0", "0", "100"], new[] { "LeagueIndex", "Experience", "PlayerPlace" }.Select(name => report[name]!.ToObject<object>()));
    }
}
