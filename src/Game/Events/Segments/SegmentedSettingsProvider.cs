using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Habits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Events.Segments;

/// <summary>
/// Fetches personal event settings from a web service, by the player's wins and playing habits, and caches them for one round.
/// </summary>
public sealed class SegmentedSettingsProvider(
    ISegmentationService service,
    RemoteConfigsManager configs,
    IGameplayManager gameplay,
    UserHabitService habits,
    Preferences preferences) : ISegmentedSettingsProvider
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
        FlushEventSettingsOverride(type);
    }

    public void FlushEventSettingsOverride(SegmentedEventType type) => preferences.Remove(SegmentedSettingsPrefix + type);

    private async Task LoadOverrideSettings(SegmentedEventType type, SegmentedEventsRemoteConfig config)
    {
        if (config.EventUrls.GetValueOrDefault(type.ToString()) is not { Length: > 0 } address) return;
        SetStatus(type, SegmentedConfigStatus.Fetching);
        try
        {
            var answer = await service.Fetch(string.Format(CultureInfo.InvariantCulture, address, gameplay.GlobalGamesWon, habits.GetHabit()));
            if (answer is not null) preferences.SetRecord(SegmentedSettingsPrefix + type, answer);
            SetStatus(type, answer switch
            {
                null => SegmentedConfigStatus.FetchedInvalid,
                { Prize.Count: 0 } => SegmentedConfigStatus.FetchedNoPrize,
                _ => SegmentedConfigStatus.FetchedValid,
            });
        }
        catch (Exception error)
        {
            Log.Warning($"No settings for {type} were fetched: {error.Message}");
            SetStatus(type, SegmentedConfigStatus.FetchedInvalid);
        }
    }

    private void SetStatus(SegmentedEventType type, SegmentedConfigStatus status) => preferences.Set(StatusKey(type), status.ToString());

    private static string StatusKey(SegmentedEventType type) => $"{type}ConfigStatus";
}
