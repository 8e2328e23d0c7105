using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Time;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Habits;

/// <summary>
/// Measures the player's habit: the average number of matches and rewarded videos a day over the recent days. It selects the
/// variants of timed events.
/// </summary>
public sealed class UserHabitService(TimeService time, IAdvertisementEvents advertisements, Preferences preferences, RemoteConfigsManager configs,
    AnalyticsManager analytics) : IInitialize
{
    private const string SaveKey = "UserHabit_1";
    private const string DebugKey = "UserHabitDebug";
    private const int SavedDaysLimit = 100;

    private UserHabitData data = new();
    private string today = "";

    /// <summary>Number of days in the average.</summary>
    public int Days => Math.Min(data.Statistics.Count, configs.Get<SegmentedEventsRemoteConfig>().DaysMax);
    public int Battles => LastDays.Sum(static day => day.Plays);
    public int Rewards => LastDays.Sum(static day => day.Watches);

    /// <summary>Debug override of the habit, if above 0.</summary>
    public float DebugValue
    {
        get => preferences.Get(DebugKey, -1f);
        set => preferences.Set(DebugKey, value);
    }

    private IEnumerable<PlayWatchData> LastDays => data.Statistics.Values.TakeLast(Days);

    public void Initialize()
    {
        data = preferences.GetRecord(SaveKey, data);
        today = time.CurrentTime.ToString("yy-MM-dd", CultureInfo.InvariantCulture); // a session past midnight belongs to the day on which it began
        data.Statistics.TryAdd(today, new());
        // today may be the first entry, if the clock was set back
        while (data.Statistics.Count > SavedDaysLimit) data.Statistics.Remove(data.Statistics.Keys.First(day => day != today));
        preferences.SetRecord(SaveKey, data);
        advertisements.OnRewardAdFinished += isEarned =>
        {
            if (isEarned) Count(static day => day.Watches++);
        };
        analytics.SendCustomEvent(
            "uh.habit_updated", ("habitValue", GetHabit()), ("consideredDays", Days), ("plays", Battles), ("rewards", Rewards));
    }

    public float GetHabit() => DebugValue > 0 ? DebugValue : MathF.Round((Battles + Rewards) / (float)Math.Max(1, Days), 2);

    public void IncrementPlays() => Count(static day => day.Plays++);

    private void Count(Action<PlayWatchData> change)
    {
        change(data.Statistics[today]);
        preferences.SetRecord(SaveKey, data);
    }
}
