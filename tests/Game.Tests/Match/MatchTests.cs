using Farshot.Game.Config.Remote;
using Farshot.Game.Match.Remote;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class MatchTests
{
    [Fact]
    public void A_new_player_wins_his_first_duels_and_the_lobby_leads_from_one_to_the_next()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            for (var match = 1; match <= 3; match++)
            {
                await game.PlayMatch(hitChance: 0);
                Assert.Equal(match, game.Games.GlobalGamesWon);
                await game.Continue();
                await game.LeaveLobby();
            }
        });
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Who_cannot_aim_loses()
    {
        using LadderGame game = new();
        game.Get<RemoteConfigsManager>().Get<MatchGameplayConfig>().GuaranteedWins = 0;
        game.Play(() => game.PlayMatch(error: 20, hitChance: 100));
        Assert.Equal((1, 0), (game.Games.GlobalGamesPlayed, game.Games.GlobalGamesWon));
        Assert.Empty(game.Game.Errors);
    }
}
