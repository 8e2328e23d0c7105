using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Scheduling;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class OfflineTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> heard = [];

    public OfflineTests() => game.Host.Install(GameScope.Install, services => services.Add(new SceneTemplate(SceneNames.MainMenu, static () => new("Menu"))));

    private PlaneModeController Connection => game.Get<PlaneModeController>();
    private bool IsOnline { set => game.Get<Network>().IsReachable = value; }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, "second")]
    [InlineData(true, "")]
    public void Duel_starts_after_reconnecting_unless_the_player_has_left(bool isElsewhere, string started)
    {
        IsOnline = false;
        game.Loop.Enter(() =>
        {
            Connection.TryStartGame(() => heard.Add("first"));
            Connection.TryStartGame(() => heard.Add("second"));
        });
        game.Step(30);
        Assert.True(game.Shows("Check your connection"));
        if (isElsewhere) game.Loop.Enter(() => game.Get<GameStateManager>().SetState(GameState.Store));
        IsOnline = true;
        game.Step(60);
        Assert.Equal(started, string.Join(" ", heard));
    }

    [Fact]
    public void Lost_connection_pauses_the_duel()
    {
        Fight();
        Assert.Equal(["lost"], heard);
        game.Click("Try again"); // too early
        game.Step(60);
        Assert.True(game.Shows("No connection"));
        IsOnline = true;
        game.Step(60);
        Assert.False(game.Shows("No connection"));
        Assert.Equal(["lost", "back"], heard);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Player_can_leave_while_the_connection_is_lost()
    {
        Fight();
        game.Click("Leave");
        game.Step(60 * 5);
        Assert.Equal("Menu", game.World.Scenes[^1].Name);
        Assert.False(game.Shows("No connection"));
        Assert.Equal(["lost", "back"], heard);
    }

    private void Fight()
    {
        game.Loop.Enter(() => Connection.RegisterToInGameDisconnection(() =>
        {
            heard.Add("lost");
            Connection.ShowInGamePopup();
        }, () => heard.Add("back")));
        game.Step(60);
        IsOnline = false;
        game.Step(60 * 4);
    }
}
