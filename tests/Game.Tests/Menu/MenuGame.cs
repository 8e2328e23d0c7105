using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Tests.Menu;

/// <summary>Test fixture: the whole game, with the player in the lobby.</summary>
internal sealed class MenuGame : IDisposable
{
    private const int MostFrames = 900;

    /// <param name="wins">The player's number of wins.</param>
    public MenuGame(int wins = 0, params Action<ScopeBuilder>[] changes) : this(null, wins, changes) { }

    /// <param name="saves">A folder that outlives this game, for tests with several starts.</param>
    public MenuGame(DataFolder? saves, int wins = 0, params Action<ScopeBuilder>[] changes) : this(saves, wins, isTaught: true, hasEvents: false, changes) { }

    /// <param name="isTaught">Tutorials are completed and pages unlocked; otherwise tutorials are shown automatically, and pages unlock one by one.</param>
    public MenuGame(int wins, bool isTaught) : this(null, wins, isTaught, hasEvents: false, []) { }

    /// <param name="hasEvents">Whether timed events invite the player.</param>
    public MenuGame(DataFolder? saves, int wins, bool hasEvents, params Action<ScopeBuilder>[] changes)
        : this(saves, wins, isTaught: true, hasEvents, changes) { }

    private MenuGame(DataFolder? saves, int wins, bool isTaught, bool hasEvents, Action<ScopeBuilder>[] changes)
    {
        Game = new(data: saves) { Delta = 1 / 30.0 };
        Game.Host.Install([GameScope.Install, static services => services.Add<OpenedChests>(), .. changes]);
        if (!hasEvents) Get<RemoteConfigsManager>().CloseEvents();
        Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue }); // it has its own tests
        Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        // its question would be shown at these wins
        Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] }); // offers would interfere
        if (isTaught) Get<RemoteConfigsManager>().OpenPages();
        Do(() =>
        {
            if (isTaught) Get<TutorialManager>().CompleteAll();
            for (var win = 0; win < wins; win++) Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            Get<InventoryManager>().CacheEquippedItemAssets().Forget();
            Get<LoadingManager>().LoadMainMenuScene().Forget();
        });
        StepUntil(() => States.IsMainMenuReady && (Get<SchedulerSystem>().IsInIdle(true) || Get<CasesManager>().IsOpening)); // every fifth win brings a chest
    }

    public HeadlessGame Game { get; }
    public GameStateManager States => Get<GameStateManager>();

    public NavigationBarView Bar => Get<UIService>().TryGetScreen<NavigationBarView>()!;

    /// <summary>The visible pages; there should be exactly one.</summary>
    public IReadOnlyList<string> Pages =>
        [.. Get<UiLayers>()[UILayer.Base].Object.Children.Where(static page => page.Active)
            .Select(static page => page.Require<MainMenuViewBase>().GetType().Name)];

    public T Get<T>() where T : class => Game.Get<T>();

    /// <summary>Calls an action between two frames, in the context of the game.</summary>
    public void Do(Action action) => Game.Loop.Enter(action);

    public void StepUntil(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            if (frame == MostFrames) throw new TimeoutException($"It did not come to that.\n{string.Join("\n", Game.Lines.TakeLast(30))}");
            Game.Step();
        }
    }

    public SceneObject TabOf(GameState state) => Bar.StateElements.First(tab => tab.State == state).Element.Object;

    public void Dispose() => Game.Dispose();
}
