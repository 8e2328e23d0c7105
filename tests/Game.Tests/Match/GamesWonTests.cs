using System.Text;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class GamesWonTests : IDisposable
{
    private const string Key = "GamesProgress";

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Match_results_are_saved_even_if_a_listener_fails()
    {
        List<object> heard = [];
        List<(int Wins, int Heard)> reported = [];
        BowTypeAttribute bow = new();
        AxeTypeAttribute axe = new();
        using (var game = player.Start())
        {
            var games = game.Get<GameplayManager>();
            Assert.Equal(("Player", 1, 0.5f), (games.PlayerName, games.CurrentLevel, games.WinRate));
            game.Loop.Enter(() =>
            {
                var events = game.Get<EventsManager>();
                events.Subscribe<GameWonEvent>(news => heard.Add(news));
                games.OnGlobalGamesWonChanged += static _ => throw new InvalidOperationException("a broken listener");
                games.IncreaseLevelWinStat += won => reported.Add((won, heard.Count));
                games.OnGlobalGamesLoseChanged += lost => heard.Add(lost);
                for (var win = 0; win < 4; win++) games.AddWin(bow, "roof", 70, 3, GameType.Regular);
                games.AddLose(bow, "roof", GameType.Regular);
                games.AddLose(axe, "ring", GameType.Rudiro);
                games.AddWin(axe, "pillars", 10, 9, GameType.Survival);
                games.SetPlayerName("Robin");
            });
            game.Quit();
        }
        Assert.Equal(new GameWonEvent(4, bow, "roof", 70, 3), heard[3]);
        Assert.Equal([1, 1], heard.OfType<int>());
        Assert.Equal([(1, 1), (2, 2), (3, 3), (4, 4), (4, 7)], reported);
        Assert.Equal(new GameWonEvent(4, axe, "pillars", 10, 9), heard[^1]);

        using var next = player.Start();
        var again = next.Get<GameplayManager>();
        Assert.Equal(("Robin", 5, 4, 3, 0.8f), (again.PlayerName, again.GlobalGamesPlayed, again.GlobalGamesWon, again.CurrentLevel, again.WinRate));
        Assert.Equal((5, 1), (again.TotalGamesWon, again.SurvivalGamesWon));
    }

    [Fact]
    public void Tutorial_is_complete_for_players_with_wins()
    {
        player.PutSave(Key, """{"GamesPlayed":3,"GamesWon":1}"""u8);
        player.PutSave("Tutorials", "[]"u8);
        using var game = player.Start();
        Assert.True(game.Get<ITutorialManager>().IsFirstLoadSequenceComplete);
    }

    [Fact]
    public void Broken_progress_save_is_backed_up_and_type_names_in_it_are_ignored()
    {
        var broken = "{\"GamesWon\": 12, "u8.ToArray();
        player.PutSave(Key, broken);
        using (var game = player.Start())
        {
            game.Get<GameplayManager>().AddWin(null, "roof", 1, 1, GameType.Regular);
            game.Quit();
            Assert.Single(game.Errors);
        }
        Assert.Equal(broken, player.Save(Key + "_bckp"));
        Assert.Equal(1, (int)JObject.Parse(Encoding.UTF8.GetString(player.Save(Key)))["GamesWon"]!);

        player.PutSave(Key, """{"$type":"System.IO.FileInfo, System.Runtime","GamesWon":12}"""u8);
        using var old = player.Start();
        Assert.Equal(12, old.Get<GameplayManager>().GlobalGamesWon);
        Assert.Empty(old.Errors);
    }
}
