using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.App.Habits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Logging;
using Newtonsoft.Json;

namespace Farshot.Game.Events.Segments;

/// <summary>
/// Fetches personal event settings from a web service, by the player's wins and playing habits, and caches them for one round.
/// </summary>
public sealed class SegmentedSettingsProvider(
    ISegmentationService service,
    RemoteConfigsManager configs,
    IGameplayManager gameplay,
    UserHabitService habits,
    Preferences preferences,
    Debugger log) : ISegmentedSettingsProvider
{
    private const string SegmentedSettingsPrefix = "SegmentOverrideData_";

    public Task FetchDataTask { get; private set; } = Task.CompletedTask;

    public SegmentOverrideData? GetSegmentOverrideData(SegmentedEventType type) =>
        preferences.Has(SegmentedSettingsPrefix + type) ? preferences.GetRecord(SegmentedSettingsPrefix + type, new SegmentOverrideData()) : null;

    public SegmentedConfigStatus GetConfigStatus(SegmentedEventType type) =>
        Enum.TryParse<SegmentedConfigStatus>(preferences.Get(StatusKey(type), null), out var status) ? status : SegmentedConfigStatus.NotSet;

    /// <summary>Requests the settings again. They are cleared while the service is disabled, and for events that it does not know.</summary>
    public void UpdateEventSettingsOverride(SegmentedEventType type)
    {
        var config = configs.Get<SegmentedEventsRemoteConfig>();
        if (config.Enabled && type is SegmentedEventType.Headshot)
        {
            FetchDataTask = LoadOverrideSettings(type, config);
            return;
        }
        if (!config.Enabled) SetStatus(type, SegmentedConfigStatus.DisabledByRemote);
        Note($"Will not override setting for {type} due to: Segmented events disabled by remote config.");
        FlushEventSettingsOverride(type);
    }

    public void FlushEventSettingsOverride(SegmentedEventType type)
    {
        Note(preferences.Has(SegmentedSettingsPrefix + type) ? $"Cleared saved settings override for {type}."
            : $"Abort flush: No existing saved settings override for {type}.");
        preferences.Remove(SegmentedSettingsPrefix + type);
    }

    private async Task LoadOverrideSettings(SegmentedEventType type, SegmentedEventsRemoteConfig config)
    {
        if (config.EventUrls.GetValueOrDefault(type.ToString()) is not { Length: > 0 } format)
        {
            Note($"Segmented event type {type} has empty URL format.");
            return;
        }
        SetStatus(type, SegmentedConfigStatus.Fetching);
        var answer = await FetchSettingsData(format);
        if (answer is null) Note($"Failed to save override settings for {type} due to incorrect value.");
        else
        {
            preferences.SetRecord(SegmentedSettingsPrefix + type, answer);
            Note($"Saved override settings for {type}. Settings: {JsonConvert.SerializeObject(answer)}");
        }
        SetStatus(type, answer switch
        {
            null => SegmentedConfigStatus.FetchedInvalid,
            { Prize.Count: 0 } => SegmentedConfigStatus.FetchedNoPrize,
            _ => SegmentedConfigStatus.FetchedValid,
        });
    }

    /// <summary>Null when the request fails.</summary>
    private async Task<SegmentOverrideData?> FetchSettingsData(string format)
    {
        var address = format;
        try
        {
            address = string.Format(CultureInfo.InvariantCulture, format, gameplay.GlobalGamesWon, habits.GetHabit());
            return await service.Fetch(address);
        }
        catch (Exception error)
        {
            var isAnswered = error is not (HttpRequestException or TaskCanceledException);
            Note($"{(isAnswered ? "Exception" : "Error")} fetching settings: {error.Message}. URL: {address}");
            return null;
        }
    }

    private void Note(string message) => log.Log($"[{nameof(SegmentedSettingsProvider)}] {message}", DebugContext.Events);

    private void SetStatus(SegmentedEventType type, SegmentedConfigStatus status) => preferences.Set(StatusKey(type), status.ToString());

    private static string StatusKey(SegmentedEventType type) => $"{type}ConfigStatus";
}
