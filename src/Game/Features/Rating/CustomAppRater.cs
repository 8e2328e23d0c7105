using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Rating;

/// <summary>
/// Asks the player to rate the game, until there is an answer: after as many wins as the settings name. Where they name none, after
/// the fifth match and each later win.
/// </summary>
public sealed class CustomAppRater(
    GameplayManager games,
    EventsManager events,
    RemoteConfigsManager configs,
    SchedulerSystem scheduler,
    Dialogs dialogs,
    TinyMessagePopup messages,
    Localization texts,
    Preferences preferences,
    DataFolder folder,
    TimeService time) : IInitialize
{
    private const string PostponedKey = "AppRater_Postponed";

    public const string FileName = "rating.json";

    // Used if the settings name no wins.
    private const int MinimumGamesPlayed = 5;
    private const int UsualCooldownInSeconds = 24 * 3600;

    private readonly string path = folder.PathOf(FileName);

    private AppRaterRemoteConfig Config => configs.Get<AppRaterRemoteConfig>();

    public void Initialize()
    {
        if (Config is { IsEnabled: true, TriggerLevels.Count: > 0 })
        {
            games.OnGlobalGamesWonChanged += AfterWin;
            return;
        }
        events.Subscribe<GameWonEvent>(() => AfterGame(isWon: true));
        events.Subscribe<GameLostEvent>(() => AfterGame(isWon: false));

        void AfterGame(bool isWon)
        {
            var played = games.GlobalGamesPlayed;
            if (played == MinimumGamesPlayed || played > MinimumGamesPlayed && isWon)
                AskSoon(UsualCooldownInSeconds, () => Ask("Rate.Us.Plain.Title", "Rate.Us.Plain.Message"));
        }
    }

    /// <param name="won">Matches of the ladder won.</param>
    private void AfterWin(int won)
    {
        if (Config.IsEnabled && Config.TriggerLevels.Contains(won)) AskSoon(Config.PostponeCooldownInSeconds, AskForRating);
    }

    public Task AskForRating() => Ask(Constants.Localization.RATE_US_TITLE, Constants.Localization.RATE_US_MESSAGE);

    private void AskSoon(int cooldown, Func<Task> ask)
    {
        if (!File.Exists(path) && time.CurrentTimeStamp - preferences.Get(PostponedKey, 0L) >= cooldown)
            scheduler.ScheduleUnique("RateUs", ScheduleOrder.LowPriority, ask, GameState.Popup);
    }

    private async Task Ask(string title, string message)
    {
        var stars = StarRow.Build();
        var row = stars.Get<StarRow>()!;
        if (!await dialogs.Ask(CreateQuestion(stars) with { Title = title, Text = message }))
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
        messages.ShowMessage(texts.GetTranslation("Rate.Us.Thanks"), 1.5f, icon: SignIcons.Heart);
    }

    public static Question CreateQuestion(SceneObject stars) =>
        new(Constants.Localization.RATE_US_TITLE, Constants.Localization.RATE_US_MESSAGE, Constants.Localization.RATE_US_RATE)
        {
            No = Constants.Localization.RATE_US_POSTPONE,
            Mood = TrainerMood.Greets,
            Topic = SignIcons.Heart,
            Content = stars,
            ContentHeight = 130,
            IsYesPossible = () => stars.Get<StarRow>()!.Value > 0,
        };
}
