/*
 * Starts the game on prepared save files and checks what it makes of them, in both directions:
 * older layouts must still load, and the names written today must not change. Each test puts text
 * into the player's storage or lets a game fill it, then looks at the loaded services or at the
 * saved JSON. The player object outlives the single games, which is what lets one test start the
 * game several times on the same data. Describe turns the service behind a save key into a short
 * text, so that one theory can cover several unrelated saves.
 */
using System.Text;
using Farshot.Engine;
using Farshot.Game.App.Time;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Match.Progress;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Shop;

/// <summary>Compatibility of saves in older formats.</summary>
public sealed class SavedFormTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for every test case, so no case sees the saves of
    /// another.
    /// </summary>
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Rows that share a key and an expected text are different layouts of the same state. Times
    /// with an offset must come out as the same instant: 02:00 at +02:00 on 2 January 2026 is
    /// midnight UTC, or 1767312000 Unix seconds. The rows also fix what is dropped: the id "gone"
    /// yields no offer, and in ShownPopUps the repeated "a" counts once and the empty name not at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("LastChanceOffers", """["video-chest","gone"]""", "video-chest")]
    [InlineData("LastChanceOffers", """{"$type":"List","$values":["video-chest"]}""", "video-chest")]
    [InlineData("LastChanceOffers", """{"Offers":["video-chest"]}""", "video-chest")]
    [InlineData("MainMenuOffers", """{"$type":"Map","x":"{\"$type\":\"T\",\"offerId\":\"bow\",\"offerExpirationTime\":\"2030-01-01T02:00:00+02:00\",\"chargesLeft\":2}"}""",
        "bow 2030-01-01 00:00 2")]
    [InlineData("MainMenuOffers", """{"x":{"Expires":"2030-01-01T00:00:00Z","OfferId":"bow","ChargesLeft":2}}""", "bow 2030-01-01 00:00 2")]
    [InlineData("RankedStages", """[{"_attemptsLeft":1,"_difficultyMultiplier":0.75,"_nextAttemptsDate":"2026-01-02T02:00:00+02:00","_stageId":"Rudiro Stage 1"}]""",
        "1 0.75 1767312000")]
    [InlineData("RankedStages", """{"AttemptsLeft":1,"AttemptsReturn":1767312000,"PowerMultiplier":0.75}""", "1 0.75 1767312000")]
    [InlineData("SurvivalShopOffers", """{"OfferIndex":1,"OfferShowedAt":"2030-01-01T02:00:00+02:00"}""", "1 1893456000")]
    [InlineData("SurvivalShopOffers", """{"OfferIndex":1,"OfferShowedAt":1893456000}""", "1 1893456000")]
    [InlineData("ShownPopUps", """{"$type":"List","$values":["a","","b","a"]}""", "1 1 0")]
    public void Every_form_of_a_save_is_read(string key, string text, string expected)
    {
        // The save has to be in place before the first start, because the game is expected to load
        // it from there.
        player.PutSave(key, Encoding.UTF8.GetBytes(text));
        // The first start reads the text of the row, the second reads whatever the first one left
        // behind, so a state that loads but is written back wrongly fails in the second round.
        for (var start = 1; start <= 2; start++)
        {
            using var game = player.Start();
            Assert.Equal(expected, Describe(game, key));
            Assert.Empty(game.Errors);
            game.Loop.Enter(() => game.Get<OfferProviderStateStore>().Set("other", new(default, "seen"))); // writes the present format
            game.Quit();
        }
    }

    /// <summary>Another name would cost players what they have saved.</summary>
    [Theory]
    [InlineData("Headshot", "IsStarted", "False")]
    [InlineData("Headshot", "IntersectionGeneratedDelay", "-1")]
    [InlineData("Survival", "GenerationHash", "0")]
    [InlineData("WorldClash_Event", "EventVersion", "1")]
    [InlineData("WorldClash_Event", "HasInitialized", "True")]
    [InlineData("RankedStages", "$values[0]._attemptsLeft", "2")]
    [InlineData("RankedStages", "$values[0]._nextAttemptsDate", "0001-01-01T00:00:00")]
    [InlineData("RankedStages", "$values[0]._progress", "0")]
    [InlineData("RankedRefreshAttempts", "$values[0]._attemptsAmounts", "2")]
    [InlineData("OfferPopupScheduler", "q.WinMilestone[0].e", "1767268800000")]
    [InlineData("DailyTasks", "_dailyTasksRewards.20._isClaimed", "False")]
    [InlineData("DailyTasks", "_tasks.$values[0]._taskSemiLocalizedString._localizedKey", "Task.PlayOne")]
    [InlineData("DailyTasks", "_tasks.$values[0]._taskSemiLocalizedString._isLocalized", "True")]
    [InlineData("DailyTasks", "_tasks.$values[0]._goToBehaviour._exactTournament", "False")]
    public void Names_in_saves_stay_the_same(string key, string path, string expected)
    {
        // The block disposes the game before its save is read below, so the assertion sees what is
        // left after the shutdown.
        using (var game = player.Start())
        {
            var services = game.Host.Services;
            game.Loop.Enter(() =>
            {
                services.Get<RankedManager>().TryEnter();
                for (var wins = 0; wins < 11; wins++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
                // Nobody awaits this task, so the schedule has to reach its save by the time the
                // game is disposed.
                services.Get<OfferPopupScheduler>().RunOnLobbyArrival(LobbyEntryType.MatchReturn).Forget();
                services.Get<GameStateManager>().TriggerMainMenuEntered(); // the events save their states
            });
        }
        using JsonTextReader save = new(new StringReader(Encoding.UTF8.GetString(player.Save(key)))) { DateParseHandling = DateParseHandling.None };
        // Without DateParseHandling.None the reader would turn date texts into date values, and
        // "0001-01-01T00:00:00" would no longer compare as written. A renamed field makes
        // SelectToken return null, which differs from any expected text. JSON booleans convert to
        // "True" and "False", hence the capitals in the rows.
        Assert.Equal(expected, (string?)JToken.Load(save).SelectToken(path));
    }

    [Theory]
    [InlineData("1767272400")] // an hour after the start of a headless game
    [InlineData("\"1767272400\"")]
    public void Last_start_time_is_read_as_number_and_as_text(string saved)
    {
        // The doubled braces insert the argument as it is, so one row yields a bare JSON number
        // and the other a quoted string.
        File.WriteAllText(player.Saves.PathOf("preferences.json"), $$"""{"TimeBackwardMonitor_TimeStamp":{{saved}}}""");
        using var game = player.Start();
        // The saved time lies an hour ahead of the clock of the new game, which is what a clock
        // set back looks like.
        Assert.True(game.Get<TimeBackwardMonitor>().TimeBackwardDetected);
    }

    /// <summary>
    /// Texts are built with the invariant culture where they hold fractions or dates, so that 0.75
    /// keeps its point on every machine.
    /// </summary>
    private static string Describe(HeadlessGame game, string key)
    {
        var services = game.Host.Services;
        switch (key)
        {
            case "LastChanceOffers": return string.Join(" ", services.Get<LastChanceOffers>().GetLastChanceOffers().Select(static offer => offer.Id));
            case "MainMenuOffers":
                var state = services.Get<OfferProviderStateStore>().Get("x")!;
                return FormattableString.Invariant($"{state.OfferId} {state.Expires:yyyy-MM-dd HH:mm} {state.ChargesLeft}");
            case "RankedStages":
                var ring = services.Get<RankedSave>().SaveData;
                return FormattableString.Invariant($"{ring.AttemptsLeft} {ring.PowerMultiplier} {ring.AttemptsReturn}");
            case "SurvivalShopOffers":
                var shop = services.Get<SurvivalOffersSaveDataManager>();
                shop.Save(); // the second start reads the present format
                return $"{shop.SaveData.OfferIndex} {shop.SaveData.OfferShowedAt}";
            // Serves ShownPopUps, but a new key without its own case would land here too and be
            // compared with popup counts.
            default:
                var shown = services.Get<OfferTriggerStateStore>();
                return $"{shown.Get("a").DisplayCount} {shown.Get("b").DisplayCount} {shown.Get("").DisplayCount}";
        }
    }
}
