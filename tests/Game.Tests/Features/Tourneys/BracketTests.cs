using Farshot.Game.Features.Tourneys;
using Farshot.Game.Modes;
using Xunit;

namespace Farshot.Game.Tests.Features.Tourneys;

public class BracketTests
{
    /// <summary>In each round any fighter may fall at any time, including winners; open fights are decided at its end.</summary>
    [Fact]
    public void One_member_of_each_pair_advances_and_no_eliminated_one_returns()
    {
        Random chance = new(5);
        for (var tourney = 0; tourney < 200; tourney++)
        {
            RankedEnemyData[] members = [.. Enumerable.Range(0, 8).Select(static id => new RankedEnemyData(new(id, "", null, ""), new()))];
            Bracket bracket = new(members);
            for (var left = 8; left > 1; left /= 2)
            {
                IRankedMember[][] pairs = [.. bracket.Pairs];
                Assert.Equal(left / 2, pairs.Length);
                foreach (var member in members.OrderBy(_ => chance.Next()).Take(chance.Next(9))) bracket.Eliminate(member);
                foreach (var pair in pairs) bracket.Eliminate(pair[chance.Next(2)]);
                bracket.ProceedToNextRound();
                Assert.All(pairs, pair => Assert.Single(pair, bracket.IsOut));
                Assert.Equal(bracket.Alive, bracket.GetSurvivors(bracket.Round));
            }
            IRankedMember[] places = [.. Enumerable.Range(1, 8).Select(bracket.GetMemberByPlacement)];
            Assert.Distinct(places);
            Assert.Equal(bracket.Alive, places[..1]);
            Assert.Equal(bracket.GetSurvivors(2).ToHashSet(), [.. places[..2]]);
            Assert.Equal(bracket.GetSurvivors(1).ToHashSet(), [.. places[..4]]);
        }
    }
}
