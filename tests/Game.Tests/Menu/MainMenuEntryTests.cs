using Farshot.Game.App.Connection;
using Farshot.Game.Config.Remote;
using Farshot.Game.Menu;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class MainMenuEntryTests
{
    [Theory]
    [InlineData(0, 0, true, "lobby")]
    [InlineData(3, 2, true, "match")]
    [InlineData(3, 3, true, "lobby")]
    [InlineData(3, 0, false, "match lobby")]
    [InlineData(3, 0, true, "lobby", false)]
    public void First_matches_follow_each_other_without_the_lobby(int skippedGames, int played, bool isMatchFound, string expected, bool isOnline = true)
    {
        using HeadlessGame game = new();
        Menu menu = new(isMatchFound);
        game.Host.Install(GameScope.Install, services =>
        {
            services.Add(menu);
            services.Add(new Career { GlobalGamesPlayed = played });
        });
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(config => config with { SkipLobbyUntilLevel = skippedGames });
        game.Get<Network>().IsReachable = isOnline;
        game.Open(new("Menu") { Components = { new StartUIScreensLoader() } });
        game.Step(5);
        Assert.Equal(expected, string.Join(" ", menu.Seen));
        Assert.Empty(game.Errors);
    }

    private sealed class Menu(bool isMatchFound) : IMainMenuEntry
    {
        public List<string> Seen { get; } = [];

        public Task PrepareToEnter() => Task.CompletedTask;
        public void EnterLobby() => Seen.Add("lobby");

        public Task<bool> FindMatch()
        {
            Seen.Add("match");
            return Task.FromResult(isMatchFound);
        }
    }
}
