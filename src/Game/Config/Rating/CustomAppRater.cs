using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Config.Sharing;
using Farshot.Game.Config.Time;
using Farshot.Game.Core;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI;
using Newtonsoft.Json;

namespace Farshot.Game.Config.Rating;

/// <summary>Asks the player, after some of his wins, how he likes the game. He is asked until he has answered once.</summary>
public sealed class CustomAppRater(
    GameplayManager games,
    RemoteConfigsManager configs,
    SchedulerSystem scheduler,
    Dialogs dialogs,
    SavedFileNotice notice,
    Preferences preferences,
    DataFolder folder,
    TimeService time) : IInitialize
{
    private const string PostponedKey = "AppRater_Postponed";

    private readonly string path = folder.PathOf("rating.json");

    private AppRaterRemoteConfig Config => configs.Get<AppRaterRemoteConfig>();

    public void Initialize() => games.OnGlobalGamesWonChanged += won =>
    {
        if (Config.IsEnabled && Config.TriggerLevels.Contains(won) && IsWelcome) scheduler.ScheduleUnique("RateUs", ScheduleOrder.LowPriority, AskForRating, GameState.Popup);
    };

    private bool IsWelcome => !File.Exists(path) && time.CurrentTimeStamp - preferences.Get(PostponedKey, 0L) >= Config.PostponeCooldownInSeconds;

    public async Task AskForRating()
    {
        var stars = StarRow.Build();
        var row = stars.Get<StarRow>()!;
        if (!await dialogs.Ask(CreateQuestion(stars)))
        {
            preferences.Set(PostponedKey, time.CurrentTimeStamp);
            return;
        }
        try { AtomicFile.Write(path, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new { Stars = row.Value, At = time.CurrentUtcTime }))); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The rating cannot be written to {path}", error);
            return;
        }
        await notice.Show("Rate.Us.Thanks", path);
    }

    public static Question CreateQuestion(SceneObject stars) => new(Constants.Localization.RATE_US_TITLE, Constants.Localization.RATE_US_MESSAGE, Constants.Localization.RATE_US_RATE)
    {
        No = Constants.Localization.RATE_US_POSTPONE,
        Content = stars,
        ContentHeight = 130,
        IsYesPossible = () => stars.Get<StarRow>()!.Value > 0,
    };
}
