using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.App.Levels;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.App.Loading;

/// <summary>
/// Scene loader with loading screens, one load at a time. The new scenes are built while the old ones are still open: after an
/// error the player is back in the old scene, with working input.
/// </summary>
public sealed class LoadingManager(LevelsConfig levels, LoadingScreensFactory screens, IReadOnlyList<SceneTemplate> templates, World world, Stage stage)
    : IPopupObstacle
{
    private const double MostSecondsToBuild = 30; // timeout for scenes that never finish
    private const double SecondsAfterwards = 0.25; // seconds for which the screen still covers the finished scene
    private const double MostSecondsCovered = 15; // after that the new scene has failed to hide the screen

    private readonly List<LoadingScreen> shown = [];
    private readonly Dictionary<LoadingParameters, SceneObject> open = [];
    private readonly CountedLock covers = new();
    private LoadingData? current;
    private int loads;
    private bool isWaitingToHide;

    /// <summary>A load is running; others are refused.</summary>
    public bool IsLoading { get; private set; }

    bool IPopupObstacle.IsInTheWay => IsLoading;

    /// <summary>A loading screen is visible.</summary>
    public bool IsCovering => shown.Count > 0;

    /// <summary>The main menu is open, on any of its pages.</summary>
    public bool IsInMainMenu => current == levels.MainMenuData.LoadingData;

    public event Action? OnMainMenuLoadStarted;

    /// <summary>
    /// Called after a load with a loading screen has failed and the screen is hidden; true retries. The call that started the load
    /// waits for the result, and throws if there is no retry.
    /// </summary>
    public Func<LoadingData, Task<bool>>? ShouldRetry { get; set; }

    /// <summary>Loads a destination. Returns false when another load is running, which continues.</summary>
    /// <param name="autoHideLoadingScreen">Hides the screen automatically; otherwise the new scene calls <see cref="HideLoadingScreens"/>.</param>
    public Task<bool> Load(LoadingData? loadingData, bool autoHideLoadingScreen = true) => Try(loadingData, async data =>
    {
        var screen = screens.Get(data.Screen);
        if (!shown.Contains(screen)) shown.Add(screen);
        try
        {
            screen.SetProgress(0);
            await Wait.NextFrame(); // shows the screen before the work begins
            await Change(data, screen);
        }
        catch
        {
            Release(screen);
            throw;
        }
        if (autoHideLoadingScreen)
        {
            await Wait.Seconds(SecondsAfterwards, Clock.Unscaled);
            Release(screen);
        }
        else LiftForgotten(screen, loads).Forget();
    });

    /// <summary>Loads without a loading screen, while something else covers the view.</summary>
    public Task<bool> LoadHidden(LoadingData? loadingData) => Try(loadingData, data => Change(data, null), isHidden: true);

    public Task<bool> LoadMainMenuScene()
    {
        if (!IsLoading) OnMainMenuLoadStarted.Raise(this);
        return Load(levels.MainMenuData.LoadingData, autoHideLoadingScreen: false);
    }

    public Task<bool> LoadTutorialScene() => Load(levels.TutorialData.LoadingData, autoHideLoadingScreen: false);

    /// <summary>Keeps the loading screens visible until the result is disposed, for scenes that are only opened on the way to another one.</summary>
    public IDisposable KeepCovered() => covers.Take();

    /// <summary>Hides all loading screens, with a delay after the running load. Further calls have no effect until then.</summary>
    public void HideLoadingScreens(float delayAfterAutoHide = 0) => HideWhenLoaded(delayAfterAutoHide).Forget();

    private bool IsCoverNeeded => IsLoading || covers.IsHeld || stage.IsPreparing;

    private async Task HideWhenLoaded(float delayAfterAutoHide)
    {
        if (isWaitingToHide) return;
        isWaitingToHide = true;
        try
        {
            if (IsCoverNeeded) await Wait.While(() => IsCoverNeeded);
            if (delayAfterAutoHide > 0) await Wait.Seconds(delayAfterAutoHide, Clock.Unscaled);
            foreach (var screen in shown.ToArray()) Release(screen);
        }
        finally { isWaitingToHide = false; }
    }

    /// <summary>After a failure other loads can start, even while the player is being asked.</summary>
    private async Task<bool> Try(LoadingData? data, Func<LoadingData, Task> load, bool isHidden = false)
    {
        if (data is null) return !IsLoading;
        while (!IsLoading)
        {
            IsLoading = true;
            loads++;
            try
            {
                await load(data);
                IsLoading = false;
                return true;
            }
            catch (Exception error)
            {
                IsLoading = false;
                if (isHidden || ShouldRetry is null || !await ShouldRetry(data)) throw;
                Log.Warning($"{data} is loaded once more: {error.Message}");
            }
        }
        return false;
    }

    private async Task Change(LoadingData data, LoadingScreen? screen)
    {
        List<(LoadingParameters Parameters, SceneObject Scene)> built = [];
        try
        {
            foreach (var parameters in data.LoadingParameters)
            {
                screen?.SetProgress((built.Count + 1f) / data.LoadingParameters.Count);
                built.Add((parameters, await Build(parameters)));
            }
        }
        catch
        {
            foreach (var (_, scene) in built) scene.Destroy();
            throw;
        }
        if (data.LoadingParameters.Count == 0) screen?.SetProgress(1);
        if (current is not null) Close(current);
        current = data;
        foreach (var (parameters, scene) in built)
        {
            open[parameters] = await world.Load(() => scene, parameters.LoadSceneMode).Completion;
            if (scene == built[^1].Scene) break;
            await Wait.NextFrame(); // physics builds the scene's colliders, which take as long as opening the next scene
            await Wait.NextFrame();
        }
        foreach (var (parameters, scene) in open)
            if (scene.IsDestroyed) open.Remove(parameters);
    }

    private async Task<SceneObject> Build(LoadingParameters parameters)
    {
        var template = parameters.Template ?? templates.LastOrDefault(template => template.Name == parameters.Scene)
            ?? throw new InvalidOperationException($"There is no scene {parameters.Scene}.");
        using CancellationTokenSource late = new();
        var building = template.Build(late.Token);
        if (await Wait.AtMost(MostSecondsToBuild, building)) return await building;
        late.Cancel();
        Discard().Forget();
        throw new TimeoutException($"The scene {template.Name} was not ready after {MostSecondsToBuild} seconds.");

        async Task Discard()
        {
            await Task.WhenAny(building); // its error is already logged
            if (building.IsCompletedSuccessfully) (await building).Destroy();
        }
    }

    private void Close(LoadingData data)
    {
        foreach (var parameters in data.LoadingParameters)
            if (open.Remove(parameters, out var scene)) scene.Destroy();
    }

    private void Release(LoadingScreen screen)
    {
        if (shown.Remove(screen)) screens.Release(screen);
    }

    /// <summary>Hides the screen after a timeout if the new scene does not, since it would cover the game for ever.</summary>
    private async Task LiftForgotten(LoadingScreen screen, int load)
    {
        if (await Wait.AtMost(MostSecondsCovered, Wait.While(() => load == loads && shown.Contains(screen)))) return;
        Log.Warning($"The scene {current} has not lifted its loading screen");
        Release(screen);
    }
}
