using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Rating;
using Farshot.Game.Match.Progress;
using Farshot.Game.UI.Kit;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class RatingTests : IDisposable
{
    private const string Question = "Do you like Farshot?";

    private readonly HeadlessGame game = new();
    private readonly List<string> opened = [];

    private void Start(params Action<ScopeBuilder>[] changes)
    {
        game.Host.Install([GameScope.Install, services => services.Add(new FolderOpener(opened.Add)), .. changes]);
        game.Loop.Enter(() =>
        {
            game.Get<GameStateManager>().SetState(GameState.MainMenu);
            game.Get<GameStateManager>().TriggerMainMenuEntered();
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Player_is_asked_for_a_rating_after_some_wins_until_it_is_given()
    {
        Start();
        Win(4);
        Win(1, GameType.Survival);
        Assert.False(game.Shows(Question));
        Win(1);
        game.Click("Later");
        game.Clock.Advance(60);
        Win(4);
        Assert.False(game.Shows(Question));
        Win(1);

        var rate = game.World.GetAll<ButtonLook>().Single(static button => button.Object.Name == Constants.Localization.RATE_US_RATE);
        Assert.False(rate.IsUsable);
        game.Click("Rate"); // without a number of stars
        Assert.True(game.Shows(Question));
        game.Click(game.World.Persistent.Find($"Rate.Us.Title/Popup/Content/Stars/4")!);
        game.Step();
        Assert.True(rate.IsUsable);
        game.Click("Rate");
        game.Step(30);
        Assert.Contains("\"Stars\":4", File.ReadAllText(game.Host.Data.PathOf("rating.json")));
        Assert.True(game.Shows("Thank you!"));
        Assert.False(game.Shows("Open folder"));
        Win(5);
        Assert.False(game.Shows(Question));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Rating_request_appears_after_enough_play_by_default()
    {
        Start(static services => services.Add(new SettingsFolders()));
        // it would be shown first
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { ShowLoseOffer = false });
        Win(4);
        Assert.False(game.Shows("Like the game?"));
        Lose();
        game.Click("Later");
        game.Clock.Advance(25 * 3600);
        Lose();
        Assert.False(game.Shows("Like the game?"));
        Win(1);
        Assert.True(game.Shows("Like the game?"));
    }

    [Fact]
    public void Log_can_be_exported_from_the_rating_dialog()
    {
        Start();
        Directory.CreateDirectory(game.Host.Data.Path);
        File.WriteAllLines(game.Host.Data.PathOf(LogFile.Name),
            ["2026-01-01 11:59:00 +00:00", "11:59:01.500 Info    Ready", "11:59:02.000 Error   It broke", "   at Here"]);
        game.Loop.Enter(() => game.Get<LogShareService>().ShareLogs().Forget());
        game.Step(30);
        game.Click("Open folder");
        game.Step(30);
        var copy = Assert.Single(Directory.GetFiles(Assert.Single(opened)));
        Assert.Equal("Farshot_1.0.0_26-01-01_12-00-00.log", Path.GetFileName(copy));
        const string End = "--------------------";
        Assert.Equal(["[11:59:01.500][Log] Ready", End, "[11:59:02.000][Error] It broke", "   at Here", End], File.ReadAllLines(copy));
    }

    private void Lose()
    {
        game.Loop.Enter(() => game.Get<GameplayManager>().AddLose(null, "beach_town", GameType.Regular));
        game.Step(60);
    }

    private void Win(int matches, GameType type = GameType.Regular)
    {
        for (; matches > 0; matches--) game.Loop.Enter(() => game.Get<GameplayManager>().AddWin(null, "beach_town", 100, 3, type));
        game.Step(60);
    }
}
