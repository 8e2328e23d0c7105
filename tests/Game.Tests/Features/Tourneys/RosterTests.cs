using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public sealed class RosterTests
{
    [Fact]
    public void Ring_Cup_keeps_its_hundred_rivals()
    {
        using ReturningPlayer player = new();
        RudiroBotData[] roster;
        using (var game = player.Start())
        {
            roster = [.. game.Get<RudiroBotsManager>().Bots];
            Assert.Equal(RudiroBotsManager.BotsAmount, roster.DistinctBy(static bot => bot.PersonId).Count());
            Assert.All(roster, static bot => Assert.True(bot is { Score: >= 0 and < RudiroBotsManager.MaxScore, PlacementNumber: >= 0 and < RudiroBotsManager.MaxPlacement }));
            game.Quit();
        }
        using var again = player.Start();
        IReadOnlyList<IAttributable> rivals = [];
        again.Loop.Enter(() => rivals = again.Get<RudiroBotsManager>().GetBotsAttributes(120));
        Assert.Equal(
            roster.Select(static bot => (bot.Score, 999, bot.PlacementNumber, 50)),
            rivals.Select(static rival =>
            {
                var (score, place) = (rival.GetAttribute<StaticsTag, RankedScoreAttribute>()!, rival.GetAttribute<StaticsTag, PlacementNumberAttribute>()!);
                return (score.Value, score.MaxValue, place.Value, place.MaxValue);
            }));
        Assert.Equal("RudiroBotsManager don't have requested 120 of bots", Assert.Single(again.Errors));
    }

    [Fact]
    public void All_people_of_the_ring_take_part_in_cups()
    {
        using ReturningPlayer player = new();
        using var game = player.Start();
        var ring = game.Get<RankedManager>();
        HashSet<string> met = [];
        for (var tourney = 0; tourney < 100; tourney++)
        {
            game.Loop.Enter(() => ring.StartAtRound(1));
            IRankedMember[] rivals = [.. ring.Bracket!.Members.Skip(1)];
            Assert.Equal(7, rivals.DistinctBy(static rival => rival.Nickname.Split(' ')[0]).Count());
            Assert.DoesNotContain(rivals, static rival => rival.EnemyData!.Body == "robin"); // the player's own portrait
            met.UnionWith(rivals.Select(static rival => rival.Nickname));
        }
        Assert.InRange(met.Count, 101, 120); // more than the roster has
    }
}
