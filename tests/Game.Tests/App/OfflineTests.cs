using Farshot.Engine;
using Farshot.Game.App.Connection;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class OfflineTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> heard = [];

    public OfflineTests() => game.Host.Install(GameScope.Install);

    private PlaneModeController Connection => game.Get<PlaneModeController>();
    private bool IsOnline { set => game.Get<Network>().IsReachable = value; }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_the_last_start_without_a_connection_is_held()
    {
        IsOnline = false;
        Connection.TryStartGame(() => heard.Add("first"));
        Connection.TryStartGame(() => heard.Add("second"));
        Assert.Empty(heard);
        IsOnline = true;
        game.Loop.Enter(() => Connection.HideInGamePopup(isPlayedOn: false));
        Connection.TryStartGame(() => heard.Add("third"));
        Assert.Equal(["second", "third"], heard);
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
