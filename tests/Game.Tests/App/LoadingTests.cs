using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Match.Ladder;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class LoadingTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public LoadingTests()
    {
        game.Host.Install(GameScope.Install, services =>
        {
            services.Add(new SceneTemplate("Meadow", static () => new("Meadow")));
            services.Add(new SceneTemplate("Flowers", static () => new("Flowers")));
            services.Add(new SceneTemplate("Swamp", static () => throw new InvalidDataException("sunk")));
            services.Add(new SceneTemplate("Fog", static cancel => new TaskCompletionSource<SceneObject>().Task));
            services.Add(static scope => new SceneTemplate("Beach", cancel => scope.Get<ArenaLoader>().Build("beach_town", cancel: cancel)));
        });
    }

    private LoadingManager Loading => game.Get<LoadingManager>();
    private string Scenes => string.Join(" ", game.World.Scenes.Select(static scene => scene.Name).Where(static name => name != "Persistent"));
    private bool IsCovered => game.World.GetAll<LoadingScreen>().Count > 0;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(SceneNames.Tournament, "The fighters arrive")]
    [InlineData(SceneNames.Survival, "The fighters arrive")]
    [InlineData(SceneNames.Tutorial, "FARSHOT")]
    public void Tourney_has_its_own_loading_screen(string level, string title)
    {
        var screen = game.Get<LevelsConfig>().GetLevelData(level)!.LoadingData.Screen;
        game.Loop.Enter(() => Loading.Load(new(new LoadingParameters("Meadow")) { Screen = screen }).Forget());
        game.Step(2);
        Assert.True(game.Shows(title));
        game.Step(60);
        Assert.False(IsCovered);
    }

    [Fact]
    public void Scenes_load_one_at_a_time_and_progress_only_grows()
    {
        List<float> bar = [];
        game.Play(async () =>
        {
            var load = Loading.Load(new(new("Meadow"), new("Flowers", LoadMode.Additive)));
            Assert.False(await Loading.Load(new(new LoadingParameters("Flowers"))));
            while (!load.IsCompleted)
            {
                if (game.World.GetAll<LoadingScreen>() is [var screen]) bar.Add(screen.Progress);
                await Wait.NextFrame();
            }
            Assert.True(await load);
        });
        Assert.Equal("Meadow Flowers", Scenes);
        Assert.False(IsCovered);
        Assert.Equal(bar.Order(), bar);
        Assert.InRange(bar[^1], 0.5f, 1);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("Swamp")]
    [InlineData("Nowhere")]
    [InlineData("Fog")]
    public void Scene_that_fails_to_load_returns_to_the_previous_one(string broken)
    {
        var clicks = 0;
        Clickable button = new();
        button.Clicked += () => clicks++;
        game.Play(() => Loading.Load(new(new LoadingParameters("Meadow"))));
        game.World.Scenes[^1].Children.Add(new("Menu") { Components = { Placement.Fill(), new CanvasLayer(), new Surface(), button } });

        game.Play(() => Assert.ThrowsAnyAsync<Exception>(() => Loading.Load(new(new("Beach"), new(broken, LoadMode.Additive)))));

        Assert.Equal("Meadow", Scenes);
        Assert.Equal(0, game.Host.Assets.References);
        Assert.False(IsCovered);
        game.Host.Pointers.Press(0, new(500, 500));
        game.Step();
        game.Host.Pointers.Release(0, new(500, 500));
        game.Step();
        Assert.Equal(1, clicks);
        game.Play(() => Loading.Load(new(new LoadingParameters("Flowers"))));
        Assert.Equal("Flowers", Scenes);
    }

    [Fact]
    public void Loading_screen_is_removed_even_if_the_new_scene_does_not_do_it()
    {
        game.Play(() => Loading.Load(new(new LoadingParameters("Meadow")), autoHideLoadingScreen: false));
        Assert.True(IsCovered);
        game.Step(60 * 20);
        Assert.False(IsCovered);
    }

    [Fact]
    public void Fifty_scene_changes_leave_nothing_behind()
    {
        var levels = game.Get<LevelDatabase>();
        game.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
        List<(int, int, int, int)> after = [];
        for (var change = 0; change < 50; change++)
        {
            game.Play(() => Loading.Load(levels.GetLevelById(change % 2 == 0 ? "mi1" : "ch1")!.LoadingData));
            game.Step(60 * 6); // unused content is cached for some seconds
            var host = game.Host;
            after.Add((host.Assets.Count, host.Assets.References, host.Physics.BodyCount, game.Loop.Tasks.Waiting));
        }
        Assert.Equal(after[1], after[49]);
        Assert.Equal(after[2], after[48]);
        Assert.Empty(game.Errors);
    }
}
