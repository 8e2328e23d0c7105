using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.App.AgeGate;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Habits;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Notifications;
using Farshot.Game.App.Quality;
using Farshot.Game.App.Sharing;
using Farshot.Game.App.StartUp;
using Farshot.Game.App.Time;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;

namespace Farshot.Game.App;

public static class AppInstaller
{
    public static void Install(ScopeBuilder services)
    {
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
        services.Add<AgeRangeEventTracker>();
        services.Add<AgeRangeRequester>();
        services.Add<NobraPreferences>();
        services.Add<InterstitialPacing>();
        services.Add<TrainerTips>();
        services.Add<AdvertisementsManager>();
        services.Add(new FolderOpener(static path => Log.Info($"The folder {path} would open")));
        services.Add(new PageOpener(static page => Log.Info($"The page {page} would open")));
        services.Add(new ClipboardWriter(static text => Log.Info($"The clipboard would hold {text}")));
        services.Add<SavedFileNotice>();
        services.Add<LogShareService>();
        services.Add<QualityManager>();
        services.Add<AdaptiveTierState>();
        services.Add<AdaptiveTierEvaluator>();
        services.Add<LaunchTimeline>();
        services.Add<LoadingMetrics>();
        services.Add<LoadingScreensFactory>();
        services.Add<FailurePrompt>();
        services.Add<InternetCheckerPopup>();
    }
}
