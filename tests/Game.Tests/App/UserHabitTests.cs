using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Habits;
using Farshot.Game.Publisher;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class UserHabitTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("saves-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Fact]
    public void Habit_is_calculated_from_the_last_days()
    {
        Play("2026-07-01", plays: 4, videos: 1).Dispose();
        Play("2026-07-03", plays: 3, videos: 0).Dispose();
        using (var game = Play("2026-07-03", plays: 0, videos: 2))
        {
            var habit = game.Get<UserHabitService>();
            Assert.Equal((2, 7, 3, 5f), (habit.Days, habit.Battles, habit.Rewards, habit.GetHabit()));
            habit.DebugValue = 2.5f;
            Assert.Equal(2.5f, habit.GetHabit());
        }

        var reports = File.ReadAllLines(saves.PathOf("events.jsonl")).Select(JObject.Parse).Where(static line => (string?)line["event"] == "uh.habit_updated");
        Assert.Equal(["0 1", "2.5 2", "4 2"], reports.Select(static line => $"{line["habitValue"]} {line["consideredDays"]}"));
    }

    [Fact]
    public void Play_after_midnight_counts_for_the_day_of_the_start_and_a_clock_set_back_loses_nothing()
    {
        UserHabitData full = new();
        for (var day = 100; day < 200; day++) full.Statistics.Add($"{day}", new());
        using (var game = Start("2026-07-01T23:59:59Z"))
        {
            var habit = game.Get<UserHabitService>();
            habit.IncrementPlays();
            game.Step(120);
            habit.IncrementPlays();
            Assert.Equal((1, 2), (habit.Days, habit.Battles));
            game.Get<Preferences>().SetRecord("UserHabit_1", full);
        }
        using var later = Start("2009-01-01T12:00:00Z");
        later.Get<UserHabitService>().IncrementPlays();
        var days = later.Get<Preferences>().GetRecord("UserHabit_1", full).Statistics;
        Assert.Equal((100, 1), (days.Count, days["09-01-01"].Plays));
        Assert.Empty(later.Errors);
    }

    private HeadlessGame Start(string time, Videos? videos = null)
    {
        HeadlessGame game = new(data: saves);
        game.Clock.SetUtcNow(DateTimeOffset.Parse(time, System.Globalization.CultureInfo.InvariantCulture));
        game.Host.Install(GameScope.Install, services => services.Add(videos ?? new()));
        return game;
    }

    private HeadlessGame Play(string day, int plays, int videos)
    {
        Videos player = new();
        var game = Start(day + "T12:00:00Z", player);
        for (; plays > 0; plays--) game.Get<UserHabitService>().IncrementPlays();
        player.End(isEarned: false);
        for (; videos > 0; videos--) player.End(isEarned: true);
        return game;
    }

    private sealed class Videos : IAdvertisementEvents
    {
        public event Action<bool>? OnRewardAdFinished;

        public void End(bool isEarned) => OnRewardAdFinished?.Invoke(isEarned);
    }
}
