using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.App.Ads;
using Farshot.Game.App.Ads.Network;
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
using Farshot.Game.Config.Playtests;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;

namespace Farshot.Game.App;

/// <summary>Settings and texts. The program may register other folders afterwards: the last registration counts.</summary>
public static class ConfigInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<DebugQWManager>();
        services.Add(static scope => new SettingsFolders([AssetFolder.PathOf("settings"), .. scope.Get<DebugQWManager>().Folders]));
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
        services.Add<AgeRangeEventTracker>();
        services.Add<AgeRangeRequester>();
        services.Add<NobraAdHistory>();
        services.Add<NobraPublisherSignals>();
        services.Add<NobraSdk>();
        services.Add<InterstitialPacing>();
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
    }
}
