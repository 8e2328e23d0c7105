using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu.Lobby.Scenery;

/// <summary>
/// Loads the arena of the next match as the lobby's background, without physics. It is removed when a match starts, and replaced
/// when the next match is in another arena.
/// </summary>
public sealed class LobbyLevelEnvironmentController : Component
{
    [Inject] private readonly GameStateManager states = null!;
    [Inject] private readonly IMainMenuTabManager tabs = null!;
    [Inject] private readonly ITournamentsManager tournaments = null!;
    [Inject] private readonly LobbyPreviewState preview = null!;

    private LevelData? loadedLevel;
    private LevelData? loadingLevel;
    private SceneObject? environment;
    private CancellationTokenSource swap = new();

    /// <summary>Parent of the arena.</summary>
    public required SceneObject RigRoot { get; set; }

    /// <summary>The fighter's position; the camera moves with it.</summary>
    public required SceneObject CharacterTarget { get; set; }

    public required DirectionalLightSwitcher Sun { get; set; }

    protected override void OnStart()
    {
        tabs.OnTabChanged += RefreshEnvironment;
        states.OnGameStateChanged += HandleGameStateChanged;
        RefreshEnvironment();
    }

    protected override void OnDestroy()
    {
        tabs.OnTabChanged -= RefreshEnvironment;
        states.OnGameStateChanged -= HandleGameStateChanged;
        UnloadCurrent();
        preview.SetEnvironmentReady(false);
    }

    private void RefreshEnvironment()
    {
        if (!preview.Is3DBackgroundEnabled)
        {
            UnloadCurrent();
            return;
        }
        if (states.CurrentState is not GameState.MainMenu) return;
        var level = tournaments.GetSelectedLevelData();
        if (level is null) Finish();
        else if (level != loadedLevel && level != loadingLevel) SwapEnvironment(level).Forget();
    }

    private void HandleGameStateChanged(GameState current, GameState previous)
    {
        if (current is GameState.MainMenu) RefreshEnvironment();
        if (current is not GameState.Match) return;
        preview.SetEnvironmentReady(false);
        UnloadCurrent();
    }

    private async Task SwapEnvironment(LevelData level)
    {
        UnloadCurrent();
        if (level.LoadingData.LoadingParameters.FirstOrDefault()?.Template is not { } template)
        {
            Finish();
            return;
        }
        preview.SetEnvironmentReady(false);
        loadingLevel = level;
        var cancel = swap.Token;
        try
        {
            var place = await template.Build(cancel);
            if (cancel.IsCancellationRequested)
            {
                place.Destroy();
                return;
            }
            MakeScenery(place);
            PlaceCharacter(place);
            RigRoot.Children.Add(place);
            Sun.SetPlace(place.Get<Surroundings>());
            (environment, loadedLevel) = (place, level);
        }
        catch (Exception) when (cancel.IsCancellationRequested) { return; }
        catch (Exception error) { Log.Error($"The lobby scenery {template.Name} could not be built", error); }
        loadingLevel = null;
        Finish();
    }

    /// <summary>Ends the lobby's waiting, whether the arena was loaded or not.</summary>
    private void Finish()
    {
        preview.SetFlatBackgroundVisible(environment is null);
        preview.SetEnvironmentReady(true);
    }

    private void UnloadCurrent()
    {
        swap.Cancel();
        swap.Dispose();
        swap = new();
        environment?.Destroy();
        (environment, loadedLevel, loadingLevel) = (null, null, null);
    }

    /// <summary>Removes everything from an arena that is not visible, and the weather between camera and fighter.</summary>
    internal static void MakeScenery(SceneObject place)
    {
        if (place.GetInTree<Weather>() is { } weather) weather.ClearDistance = UIResponsiveCamera.Distance;
        foreach (var part in place.GetAllInTree<Component>())
            if (part is Shape or JumpLink or Arena) part.Enabled = false;
    }

    /// <summary>
    /// Places the fighter with the back to the opponent's side, where most of the scenery is. Duels may start elsewhere, but at
    /// other spots a tree may block the camera.
    /// </summary>
    private void PlaceCharacter(SceneObject place)
    {
        if (place.Get<Arena>() is not { } arena) return;
        CharacterTarget.Transform.Position = arena.Data.Player.At;
        CharacterTarget.Transform.Rotation = Turn.ByAngles(0, arena.Data.Player.Yaw + 180);
    }
}
