using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.App.StartUp;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Match;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private int menusThatFail;

    public void Dispose() => game.Dispose();

    private void Start(params StartUpWork[] works)
    {
        game.Host.Install(GameScope.Install, services =>
        {
            services.Add(new SceneTemplate(SceneNames.MainMenu, () => menusThatFail-- > 0
                ? throw new InvalidDataException("broken") : new("Menu") { Components = { new Curtain() } }));
            services.Add(new SilentPublisher());
            services.Add<ExperiencedPlayer>();
            foreach (var work in works) services.Add(work);
        });
        game.Loop.Enter(() => game.Get<AppLoader>().Run().Forget());
    }

    private bool IsInMenu => game.World.Scenes.Any(static scene => scene.Name == "Menu") && game.World.GetAll<LoadingScreen>().Count == 0;

    [Fact]
    public void Start_continues_when_services_hang_or_fail()
    {
        Start(
            new(StartUpStage.Settings, "Silence", static () => new TaskCompletionSource().Task),
            new(StartUpStage.Services, "Trouble", static () => throw new IOException("no")),
            new(StartUpStage.Scene, "More silence", static () => new TaskCompletionSource().Task));
        game.Step(60 * 35);
        Assert.True(IsInMenu);
        Assert.Equal(6, game.Get<LoadingMetrics>().Checkpoints.Count);
        Assert.Equal(2, game.Errors.Count);
    }

    [Theory]
    [InlineData("Retry")]
    [InlineData("Quit")]
    public void First_scene_can_be_retried_after_a_failure(string choice)
    {
        menusThatFail = 1;
        Start();
        game.Step(60 * 25);
        Assert.False(IsInMenu);
        game.Click(choice);
        game.Step(60 * 25);
        Assert.Equal(choice == "Retry", IsInMenu);
        Assert.Equal(choice == "Quit", game.Host.Lifecycle.IsLeaving);
    }

    [Fact]
    public void Scene_that_fails_later_leads_back_to_the_menu()
    {
        Start();
        game.Step(60 * 12);
        var menu = game.World.Scenes[^1];
        game.Loop.Enter(() => game.Get<LoadingManager>().Load(new(new LoadingParameters("Nowhere"))).Forget());
        game.Step(30);
        game.Click("Menu");
        game.Step(60 * 2);
        Assert.True(IsInMenu);
        Assert.NotSame(menu, game.World.Scenes[^1]);
    }

    [Fact]
    public void New_player_is_asked_about_notifications_in_the_first_lobby()
    {
        game.Host.Install(GameScope.Install, static services => services.Add(new SceneTemplate(SceneNames.Tutorial, static () => new("Lesson"))));
        game.Loop.Enter(() => game.Get<AppLoader>().Run().Forget());
        game.Step(60 * 5);
        Assert.False(game.Shows("Yes, please"));
        game.Loop.Enter(() =>
        {
            game.Get<GameStateManager>().SetState(GameState.MainMenu);
            game.Get<GameStateManager>().TriggerMainMenuEntered();
        });
        game.Step(90);
        Assert.True(game.Shows("Yes, please"));
    }

    private sealed class Curtain : Component
    {
        [Inject] private readonly LoadingManager loading = null!;

        protected override void OnStart() => loading.HideLoadingScreens();
    }

    private sealed class SilentPublisher : IPublisher
    {
        public Task Initialized { get; } = new TaskCompletionSource().Task;
        public int FsCooldown => 0;

        public void TrackCustomEventWithContext(string eventName, IReadOnlyDictionary<string, object>? eventContextProperties = null,
            AnalyticsProvider? only = null)
        {
            if (eventName == "LoadingMetrics") throw new IOException("nobody listens");
        }

        public void OnGameStarted(string level, IReadOnlyDictionary<string, object> context) { }
        public void OnGameFinished(bool isWon, string level, IReadOnlyDictionary<string, object> context) { }
        public void OnItemTransaction(ItemTransaction transaction) { }
        public void OnGameInteractable() { }
        public void OverrideFsCooldown(int seconds) { }
    }
}
