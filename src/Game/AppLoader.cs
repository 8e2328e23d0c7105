using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Notifications;
using Farshot.Game.App.StartUp;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game;

/// <summary>
/// Leads from the built services to the first scene, behind the loading screen. Nothing that is slow or broken keeps the
/// player there: whatever is waited for has a limit, and a step that fails can be tried again.
/// </summary>
public sealed class AppLoader(
    LoadingManager loading,
    LoadingFailures failures,
    LoadingScreensFactory screens,
    IFailurePrompt prompt,
    IReadOnlyList<StartUpWork> works,
    RemoteConfigsManager configs,
    ITutorialManager tutorials,
    ITournamentsManager ladder,
    IPublisher publisher,
    AnalyticsManager analytics,
    LocalNotificationManager notifications,
    LoadingMetrics metrics,
    LaunchTimeline timeline,
    Lifecycle lifecycle)
{
    private const double MostSecondsToWait = 10;

    public async Task Run()
    {
        timeline.Section("GameScope.Build()", timeline.Begin);
        timeline.Mark("AppLoader.Start: Bootstrap scene alive");
        metrics.Record("Initial");
        Func<Task>[] steps = [Prepare, OpenFirstScene, Finish];
        for (var step = 0; step < steps.Length;)
        {
            try
            {
                await steps[step]();
                step++;
            }
            catch (Exception error)
            {
                Log.Error($"The start failed at its step {step + 1}", error);
                if (await prompt.AskForRetry(IFailurePrompt.Quit)) continue;
                lifecycle.Leave();
                return;
            }
        }
    }

    private async Task Prepare()
    {
        var screen = screens.Get(null);
        screen.SetProgress(0.2f);
        await Do(StartUpStage.Base, "Base scene load");
        metrics.Record("AfterBase");
        screen.SetProgress(0.4f);
        await Do(StartUpStage.Settings, "Tivrel wait");
        metrics.Record("AfterQW");
        screen.SetProgress(0.6f);
        await Wait.NextFrame();
        metrics.Record("AfterDI");
        var start = timeline.Now;
        await Task.WhenAll(Do(StartUpStage.Services), Limit("The publisher's start", () => publisher.Initialized));
        timeline.Section("Fonts + PX init wait", start);
        Log.Info($"LevelNumber: {analytics.LevelNumber}"); // for crash reports, which contain the log
    }

    /// <summary>Opens the first scene: the lobby, or for a new player the tutorial or the first match.</summary>
    private async Task OpenFirstScene()
    {
        ladder.PrepareFirstLoadLevelInfo();
        var start = timeline.Now;
        if (tutorials.IsFirstLoadSequenceComplete)
        {
            var scene = Do(StartUpStage.Scene);
            await loading.LoadMainMenuScene();
            timeline.Section("Main menu scenes", start);
            await scene;
        }
        else
        {
            await Do(StartUpStage.Scene);
            if (configs.Get<GameRemoteConfig>().SkipTutorialLevel) await loading.Load(ladder.GetSelectedLevelData()?.LoadingData, autoHideLoadingScreen: false);
            else await loading.LoadTutorialScene();
        }
        timeline.Section("Menu/level load + equipped items", start);
    }

    private async Task Finish()
    {
        var isFirstSession = !tutorials.IsFirstLoadSequenceComplete;
        metrics.Record("AfterWorking");
        metrics.Record("AfterItems");
        await Limit("Launch metrics", () => metrics.SaveAndSend(isFirstSession));
        failures.IsAsking = true;
        await Limit("Notifications", () => notifications.AskForNotificationPermission(NotificationPermissionAsked));
        publisher.OnGameInteractable();
        timeline.Mark("OnGameInteractable");
    }

    private void NotificationPermissionAsked(bool isAccepted) =>
        analytics.SendCustomEvent(isAccepted ? "local_notification_permission_accepted" : "local_notification_permission_denied");

    private async Task Do(StartUpStage stage, string? section = null)
    {
        var start = timeline.Now;
        await Task.WhenAll(works.Where(work => work.Stage == stage).Select(work => Limit(work.Name, work.Run)));
        if (section is not null) timeline.Section(section, start);
    }

    private Task Limit(string name, Action work) => Limit(name, () =>
    {
        work();
        return Task.CompletedTask;
    });

    private async Task Limit(string name, Func<Task> work)
    {
        var start = timeline.Now;
        try
        {
            if (!await Wait.AtMost(MostSecondsToWait, work())) Log.Warning($"{name} takes longer than {MostSecondsToWait} seconds; the game begins without it");
        }
        catch (Exception error) { Log.Error($"{name} failed; the game begins without it", error); }
        timeline.Section(name, start);
    }
}
