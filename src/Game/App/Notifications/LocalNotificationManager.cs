using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Newtonsoft.Json;

namespace Farshot.Game.App.Notifications;

/// <summary>
/// Schedules local notifications for the time after the player leaves: starts and ends of events, and reminders to return. The list
/// is saved as notifications.json in the data folder, for external programs that display it; notifications that are due during the
/// game appear as messages, after a duel if one is running, unless a popup is open: at its end an event opens its own results. The player
/// is asked for permission only once.
/// </summary>
public sealed class LocalNotificationManager(
    DataFolder folder,
    TimeService time,
    Lifecycle lifecycle,
    RemoteConfigsManager configs,
    Localization texts,
    TinyMessagePopup messages,
    SchedulerSystem scheduler,
    GameStateManager states,
    Dialogs dialogs,
    DatabaseManager database,
    Preferences preferences,
    Lazy<IReadOnlyList<IAnnouncedEvent>> events) : IInitialize, ITick
{
    private const string AskPermission = "AskPermission";
    private const string AllowedKey = "NotificationsAllowed";
    private const double SecondsShown = 4;

    private static readonly TimeSpan BeforeEnd = TimeSpan.FromHours(3);
    private static readonly TimeSpan LeastDistance = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan TimeForResults = TimeSpan.FromSeconds(2); // an event notices its end within a second
    private static readonly TimeSpan MostDelay = TimeSpan.FromMinutes(10); // for a duel; after a longer time the computer was asleep

    private static readonly (string Name, TimeSpan Delay)[] Reminders =
    [
        ("HoursThree", TimeSpan.FromHours(3)),
        ("DayOne", TimeSpan.FromDays(1)),
        ("DayThree", TimeSpan.FromDays(3)),
        ("WeekOne", TimeSpan.FromDays(7)),
    ];

    private readonly string path = folder.PathOf("notifications.json");
    private List<Notification> schedule = [];
    private DateTime busyAt; // last moment of a duel, or of something that the lobby shows after it

    private LocalNotificationRemoteConfig Config => configs.Get<LocalNotificationRemoteConfig>();

    public void Initialize()
    {
        schedule = Read();
        ForgetReminders();
        lifecycle.Paused += ScheduleNotifications;
        lifecycle.Resumed += ForgetReminders;
        lifecycle.Quitting += ScheduleNotifications;
        texts.LanguageChanged += Renew;
    }

    public void Tick()
    {
        var now = time.CurrentUtcTime;
        if (schedule.Count == 0 || schedule[0].At > now) return;
        // the message would cover the opponent, or make an offer that opens after the duel look like the event's prize
        var isLobbyBusy = states.CurrentState is not GameState.Ranked // the page of survivals holds back popups as long as it is open
            && (scheduler.ArePopupsDelayed || !scheduler.IsInIdle(considerState: false));
        if (isLobbyBusy || states.CurrentState is GameState.Match) busyAt = now;
        var isCovered = states.CurrentState is GameState.Popup;
        if (now - schedule[0].At < TimeForResults || !isCovered && now - busyAt < TimeForResults) return;
        var due = schedule[0];
        schedule.RemoveAt(0);
        var isOutdated = now - due.At > MostDelay;
        if (!isOutdated && !isCovered) messages.ShowMessage(due.Text, (float)SecondsShown, SignIcons.Clock, due.Title);
    }

    /// <summary>Asks for permission to show notifications: once, during a quiet moment in the main menu.</summary>
    /// <param name="answered">Receives the answer; not called if the player was asked before.</param>
    public void AskForNotificationPermission(Action<bool>? answered = null)
    {
        if (!Config.IsEnabled || database.Contain(AskPermission)) return;
        scheduler.ScheduleUnique(AskPermission, ScheduleOrder.LowPriority, async () =>
        {
            var isAllowed = await dialogs.Ask(CreateQuestion());
            preferences.Set(AllowedKey, isAllowed);
            database.Provide(AskPermission, "true");
            Renew();
            answered?.Invoke(isAllowed);
        }, GameState.Popup);
    }

    public static Question CreateQuestion() => new("Notification.Ask.Title", "Notification.Ask.Text", "Notification.Ask.Yes")
    {
        No = "Notification.Ask.No",
        Mood = TrainerMood.Greets,
        Topic = SignIcons.Clock,
    };

    /// <summary>Creates a new schedule, as if the player left now.</summary>
    public void ScheduleNotifications()
    {
        schedule = [];
        if (Config.IsEnabled && preferences.Get(AllowedKey, true))
        {
            var now = At(time.CurrentTimeStamp); // whole seconds are easier to read
            foreach (var (name, delay) in Reminders) Add(now + delay, name, isReminder: true);
            foreach (var announced in events.Value.OrderByDescending(static announced => announced.Priority))
            {
                if (announced.Start is { } start) Add(At(start), announced.Name + "Start");
                if (announced.End is not { } end) continue;
                Add(At(end) - BeforeEnd, announced.Name + "BeforeEnd");
                Add(At(end), announced.Name + "End");
            }
            schedule.Sort(static (a, b) => a.At.CompareTo(b.At));
        }
        Write();
    }

    /// <summary>Creates a new schedule for a player who is still in the game.</summary>
    private void Renew()
    {
        ScheduleNotifications();
        ForgetReminders();
    }

    private static DateTime At(long timestamp) => DateTimeOffset.FromUnixTimeSeconds(timestamp).UtcDateTime;

    /// <summary>Adds a notification, unless its time has passed or another one follows within a minute.</summary>
    private void Add(DateTime at, string name, bool isReminder = false)
    {
        if (at <= time.CurrentUtcTime || schedule.Exists(other => other.At >= at && other.At - at < LeastDistance)) return;
        var set = $"Notification{Config.ConfigIndex}";
        if (!texts.KeyExist($"{set}.{name}.Title")) set = "Notification";
        schedule.Add(new(at, texts.GetTranslation($"{set}.{name}.Title"), texts.GetTranslation($"{set}.{name}.Body"), isReminder));
    }

    /// <summary>Removes reminders and past notifications, since the player is in the game.</summary>
    private void ForgetReminders()
    {
        if (schedule.RemoveAll(notification => notification.IsReminder || notification.At <= time.CurrentUtcTime) > 0) Write();
    }

    private List<Notification> Read()
    {
        try { return AtomicFile.Read(path) is { } bytes ? SavedJson.Read<List<Notification>>(Encoding.UTF8.GetString(bytes)) ?? [] : []; }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The notifications in {path} cannot be read: {error.Message}");
            return [];
        }
    }

    private void Write()
    {
        try { AtomicFile.Write(path, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(schedule, Formatting.Indented))); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The notifications cannot be written to {path}: {error.Message}");
        }
    }
}
