using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Notifications;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Survival;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class NotificationTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("saves-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    private const string Reminders =
        "15:00! Time for a duel? | 12:00! Your daily tasks are ready! | 12:00! Somebody says you can't hit any more! | 12:00! Your bow is gathering dust!";

    [Theory]
    [InlineData(null, null, Reminders)]
    [InlineData("11:00", null, Reminders)] // has begun without the player
    [InlineData("13:00", null, "13:00 World Clash begins! | " + Reminders)]
    [InlineData(null, "14:00", "14:00 World Clash is over. Who won? | " + Reminders)] // less than three hours are left
    [InlineData(null, "17:00", "14:00 World Clash ends in 3 hours! | 15:00! Time for a duel? | 17:00 World Clash is over. Who won? | 12:00! Your daily tasks are ready! | 12:00! Somebody says you can't hit any more! | 12:00! Your bow is gathering dust!")]
    [InlineData("14:59:30", null, Reminders)] // the next one follows immediately
    public void Notifications_are_scheduled_for_an_absent_player(string? start, string? end, string expected)
    {
        using var game = Start(start, end);
        game.Loop.Enter(() => game.Host.Lifecycle.IsPaused = true);
        Assert.Equal(expected, string.Join(" | ", Schedule().Select(static note => $"{note.At:HH:mm}{(note.IsReminder ? "!" : "")} {note.Text}")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Simultaneous_notices_leave_the_one_of_the_more_important_event()
    {
        using HeadlessGame game = new(data: saves);
        game.Host.Install(GameScope.Install, static services =>
        {
            foreach (var (name, priority) in new[] { ("Headshot", 10), ("ActionTournament", 25), ("WorldClash", 20) })
                services.Add(new Announced(name, priority, At("13:00"), null));
        });
        game.Loop.Enter(() => game.Host.Lifecycle.IsPaused = true);
        Assert.Equal(game.Get<Localization>().GetTranslation("Notification.ActionTournamentStart.Body"), Assert.Single(Schedule(), static note => !note.IsReminder).Text);
    }

    [Fact]
    public void Present_player_gets_event_notices_but_no_reminders()
    {
        using (var before = Start("12:30", null)) before.Quit();
        using var game = Start("12:30", null);
        Assert.Equal("World Clash begins!", Assert.Single(Schedule()).Text);
        game.Clock.Advance(30 * 60);
        game.Step(60 * 3);
        Assert.True(game.Shows("World Clash begins!"));
        game.Step(60 * 6);
        Assert.False(game.Shows("World Clash begins!"));
    }

    [Theory]
    [InlineData(180, false)]
    [InlineData(180, true)]
    [InlineData(1, true)]
    public void Notice_that_is_due_in_a_duel_covers_neither_the_opponent_nor_an_offer_after_it(int secondsLeft, bool hasOffer)
    {
        using (var before = Start("12:30", null)) before.Quit();
        using var game = Start("12:30", null);
        IDisposable? duel = null;
        game.Loop.Enter(() => duel = game.Get<GameStateManager>().HoldState(GameState.Match));
        game.Clock.Advance(30 * 60 + secondsLeft);
        game.Step(30);
        Assert.False(game.Shows("World Clash begins!"));
        game.Loop.Enter(duel!.Dispose);
        game.Step(60);
        if (hasOffer) game.Loop.Enter(() => game.Get<GameStateManager>().PushState(GameState.Popup));
        game.Step(60 * 2);
        Assert.Equal(!hasOffer, game.Shows("World Clash begins!"));
    }

    [Fact]
    public void Notice_is_shown_on_the_page_between_two_survivals()
    {
        using MenuGame menu = new(saves, 35, static services => services.Add(new Announced("WorldClash", 20, At("13:00"), null)));
        menu.Do(menu.Get<LocalNotificationManager>().ScheduleNotifications);
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(60);
        menu.Do(() => menu.Get<SurvivalFlow>().OpenTab(SurvivalFlow.Match).Forget());
        menu.Game.Clock.Advance(3600);
        menu.Game.Step(90);
        Assert.True(menu.Game.Shows("World Clash begins!"));
    }

    [Fact]
    public void End_notice_does_not_cover_an_event_that_shows_its_results()
    {
        using (var before = Start(null, "12:30")) before.Quit();
        using var game = Start(null, "12:30");
        game.Clock.Advance(30 * 60);
        game.Step(60); // the results open up to a second after the end
        game.Loop.Enter(() => game.Get<GameStateManager>().PushState(GameState.Popup));
        game.Step(60 * 3);
        Assert.False(game.Shows("World Clash is over. Who won?"));
    }

    [Fact]
    public void Notices_follow_a_change_of_the_language()
    {
        using (var before = Start("12:30", null)) before.Quit();
        using var game = Start("12:30", null);
        game.Loop.Enter(() => game.Get<LocalizationManager>().SetLanguage("DE"));
        Assert.Equal("Das Weltduell beginnt!", Assert.Single(Schedule()).Text);
    }

    [Fact]
    public void Outdated_notices_are_skipped_after_sleep_mode()
    {
        using (var before = Start(null, "17:00")) before.Quit();
        using var game = Start(null, "17:00");
        game.Clock.Advance(12 * 3600);
        game.Step(60);
        Assert.False(game.Shows("World Clash ends in 3 hours!"));
    }

    [Theory]
    [InlineData("Yes, please", 5)]
    [InlineData("No", 0)]
    public void Permission_for_notifications_is_requested_once(string answer, int notes)
    {
        List<bool> answers = [];
        using (var game = Ask()) game.Click(answer);
        using (var game = Ask())
        {
            Assert.False(game.Shows(answer));
            game.Quit();
        }
        Assert.Equal([notes > 0], answers);
        Assert.Equal(notes, Schedule().Length);

        HeadlessGame Ask()
        {
            var game = Start("13:00", null);
            game.Loop.Enter(() =>
            {
                game.Get<GameStateManager>().SetState(GameState.MainMenu);
                game.Get<GameStateManager>().TriggerMainMenuEntered();
                game.Get<LocalNotificationManager>().AskForNotificationPermission(answers.Add);
            });
            game.Step(90);
            return game;
        }
    }

    [Fact]
    public void Each_time_that_the_disk_is_full_the_player_is_told()
    {
        using MenuGame menu = new(saves);
        var away = saves.Path + "-away";
        for (var time = 0; time < 2; time++)
        {
            Directory.Move(saves.Path, away);
            File.WriteAllText(saves.Path, "in the way");
            menu.Do(() => menu.Get<InventoryManager>().MoneyWallet.Add(10, TransactionPayload.Default));
            menu.StepUntil(() => menu.Game.Shows("Nothing is saved"));
            File.Delete(saves.Path);
            Directory.Move(away, saves.Path);
            menu.Do(() => menu.Get<UIService>().TryGetScreen<MessagePopup>()!.Close());
            menu.StepUntil(() => !menu.Get<DatabaseManager>().IsFailing && menu.States.CurrentState is GameState.MainMenu);
        }
    }

    [Fact]
    public void Every_event_has_texts_for_its_start_and_end()
    {
        using var game = Start(null, null);
        foreach (var name in game.Get<IReadOnlyList<IAnnouncedEvent>>().Select(static announced => announced.Name))
        {
            foreach (var moment in new[] { "Start", "BeforeEnd", "End" })
            {
                game.Get<Localization>().GetTranslation($"Notification.{name}{moment}.Title");
                game.Get<Localization>().GetTranslation($"Notification.{name}{moment}.Body");
            }
        }
        Assert.Empty(game.Errors);
    }

    private HeadlessGame Start(string? start, string? end)
    {
        HeadlessGame game = new(data: saves);
        game.Host.Install(GameScope.Install, services => services.Add(new Announced("WorldClash", 20, At(start), At(end))));
        return game;
    }

    private static long? At(string? time) =>
        time is null ? null : DateTimeOffset.Parse($"2026-01-01T{time}Z", CultureInfo.InvariantCulture).ToUnixTimeSeconds();

    private Notification[] Schedule() => JsonConvert.DeserializeObject<Notification[]>(File.ReadAllText(saves.PathOf("notifications.json")))!;

    private sealed record Announced(string Name, int Priority, long? Start, long? End) : IAnnouncedEvent;
}
