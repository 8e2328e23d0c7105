using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Connection;
using Farshot.Game.Config.Habits;
using Farshot.Game.Config.Levels;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Notifications;
using Farshot.Game.Config.Quality;
using Farshot.Game.Config.Rating;
using Farshot.Game.Config.Remote;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Config.Sharing;
using Farshot.Game.Config.StartUp;
using Farshot.Game.Config.Survey;
using Farshot.Game.Config.Texts;
using Farshot.Game.Config.Time;

namespace Farshot.Game.Config;

/// <summary>Settings and texts. The program may register other folders afterwards: the last registration counts.</summary>
public static class ConfigInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(new SettingsFolders(AssetFolder.PathOf("settings")));
        services.Add(new TextsFolder(AssetFolder.PathOf("texts")));
        services.Add<Localization>();
        services.Add(new SystemLanguage(Localization.English));
        services.Add<LocalizationManager>();
        services.Add<RemoteConfigsManager>();
        services.Add<TimeServiceLocalConfig>();
        services.Add<TimeService>();
        services.Add<VersionMonitor>();
        services.Add<TimeBackwardMonitor>();
        services.Add<SessionTimer>();
        services.Add<LevelsConfig>();
        services.Add<LevelsManager>();
        services.Add<LevelDatabase>();
        services.Add<LoadingManager>();
        services.Add<LoadingFailures>();
        services.Add<GameStateManager>();
        services.Add<SchedulerSystem>();
        services.Add<UserHabitService>();
        services.Add<LocalNotificationManager>();
        services.Add<SavingWarning>();
        services.Add<Network>();
        services.Add<PlaneModeController>();
        services.Add(new FolderOpener(static path => Log.Info($"The folder {path} would open")));
        services.Add(new PageOpener(static page => Log.Info($"The page {page} would open")));
        services.Add<SavedFileNotice>();
        services.Add<LogShareService>();
        services.Add<CustomAppRater>();
        services.Add<SurveySaveManager>();
        services.Add<SurveyManager>();
        services.Add<QualityManager>();
        services.Add<AdaptiveTierState>();
        services.Add<AdaptiveTierEvaluator>();
        services.Add<LaunchTimeline>();
        services.Add<LoadingMetrics>();
        services.Add<AppLoader>();
    }
}
