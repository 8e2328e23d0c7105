using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.App.Habits;
using Farshot.Game.Core;
using Farshot.Game.Core.Time;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Headshot;

/// <summary>Analytics events of the headshot event.</summary>
public sealed class HeadshotAnalyticService(
    HeadshotConfigsProvider configs,
    HeadshotScoreManager scores,
    HeadshotSaveDataManager save,
    ISegmentedSettingsProvider segments,
    IGameplayManager gameplay,
    UserHabitService habits,
    TimeService time,
    Preferences preferences,
    AnalyticsManager analytics)
{
    private const string EventNumber = "Analytics_HS_EventNumber";
    private const string StartHabit = "Analytics_HS_StartHabit";
    private const string StartLevel = "Analytics_HS_StartLevel";
    private const string StartTime = "Analytics_HS_StartTime";

    private string Habit => habits.GetHabit().ToString("F2", CultureInfo.InvariantCulture);
    private string Now => TimeUtility.ToAnalyticsFormat(time.CurrentUtcTime);

    public void SendStartEvent()
    {
        preferences.Set(StartLevel, gameplay.GlobalGamesWon);
        preferences.Set(StartHabit, Habit);
        preferences.Set(StartTime, Now);
        analytics.SendCustomEvent("hs_event_start",
            ("level_number", gameplay.GlobalGamesWon),
            ("habit", Habit),
            ("event_number", preferences.Get(EventNumber, 1)),
            ("segmentation_enabled", configs.ServerOverride is not null),
            ("config_status", segments.GetConfigStatus(SegmentedEventType.Headshot).ToString()),
            ("target", configs.TargetHeadshotCorrelation.EventTarget),
            ("prize_pool", save.SaveData.PrizePool),
            ("schedule_enabled", false),
            ("event_start_time", Now));
    }

    /// <summary>Must be sent before the climb's data and the player's own target are reset.</summary>
    public void SendFinishEvent()
    {
        var standings = scores.GetStandings();
        var place = standings.Index().First(static climber => climber.Item.IsPlayer);
        var number = preferences.Get(EventNumber, 1);
        analytics.SendCustomEvent("hs_event_finish",
            ("level_number", gameplay.GlobalGamesWon),
            ("level_number_start", preferences.Get(StartLevel, 0)),
            ("habit", Habit),
            ("habit_start", preferences.Get(StartHabit, "")!),
            ("event_number", number),
            ("segmentation_enabled", configs.ServerOverride is not null),
            ("target", configs.TargetHeadshotCorrelation.EventTarget),
            ("prize_pool", save.SaveData.PrizePool),
            ("score", scores.Score),
            ("prize_won", place.Item.Money),
            ("placement", place.Index + 1),
            ("schedule_enabled", false),
            ("event_start_time", preferences.Get(StartTime, "")!),
            ("event_end_time", Now));
        preferences.Set(EventNumber, number + 1);
    }

    /// <summary>Sends an event with the data of the running climb, or else of the next one.</summary>
    public void Report(string name, params ReadOnlySpan<(string Key, object Value)> properties)
    {
        var (now, data) = (time.CurrentTimeStamp, save.SaveData);
        var start = data.HasStarted || scores.Schedule.IsRunning(now) ? data.PreviousEventStartTimestamp : scores.Schedule.NextStart(now);
        // A speed-up is about to change the start, and who has too few wins for the event has none.
        var isKnown = start != 0 && name != "speedup" && !properties.Contains(("TutorialState", "InactiveByLevel"));
        var local = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(start), time.TimeZone).DateTime;
        (string, object)[] climb = isKnown ? [("EventStartTime", TimeUtility.ToAnalyticsFormat(local))] : [];
        analytics.Send($"hse.{name}",
            [.. climb, ("Seed", scores.SettingsHash.ToString(CultureInfo.InvariantCulture)), ("EventStartLevel", $"{data.StartedLevel}"), .. properties]);
    }
}
