using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Config;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class HeadshotClimbTests
{
    private readonly HeadshotV2RemoteConfig remote = new();
    private readonly HeadshotV2LocalConfig local = new();
    private readonly HeadshotLevelCorrelation row = new();

    [Fact]
    public void Tower_ranks_get_harder_and_most_rivals_end_in_the_lower_half()
    {
        var climb = Create();
        Assert.Equal([78, 170, 278, 405, 555, 731, 938, 1181, 1467, 2164], climb.RankDatas.Select(static rank => rank.EndScore));
        Assert.Equal([4, 6, 8, 8, 7, 5, 3, 3, 3, 2], climb.RankDatas.Select(static rank => rank.BotsPerRank));
        Assert.Equal([0, 1, 9, 9], new[] { 78, 79, 1468, 99_999 }.Select(climb.GetRankFromScore));
        Assert.Equal(0.5f, climb.GetRankProgress(39));
    }

    [Fact]
    public void Rivals_climb_to_their_final_rank_and_the_prize_pool_grows()
    {
        var climb = Create();
        var ends = Enumerable.Range(0, 49).Select(bot => climb.GetBotScore(bot, remote.DurationSec)).ToList();
        Assert.Equal(1803, ends[0]);
        Assert.Equal(climb.RankDatas.Select(static rank => rank.BotsPerRank),
            ends.CountBy(climb.GetRankFromScore).OrderBy(static rank => rank.Key).Select(static rank => rank.Value));
        Assert.Equal(ends, Enumerable.Range(0, 49).Select(bot => climb.GetBotScore(bot, 1_000_000_000)));
        Assert.All(Enumerable.Range(0, 49), bot => Assert.InRange(climb.GetBotScore(bot, -5), 0, 278)); // on the third rank at most
        Assert.Equal(3750 + 62 * (180 + 4), climb.GetPrizePool(remote.DurationSec, 500));
        Assert.Equal(climb.BotDatas, Create().BotDatas);
        Assert.NotEqual(climb.BotDatas, new HeadshotCalculatedData(remote, local, row with { FromLevel = 51 }, 15_000).BotDatas);
    }

    [Fact]
    public void First_places_get_most_of_the_pool_and_everyone_gets_something()
    {
        var shares = Create().PlaceShares;
        Assert.Equal([0.2m, 0.125m, 0.075m, 0.049m, 0.034m, 0.028m], shares.Take(6));
        Assert.Equal((50, 0.007m, 0.999m), (shares.Count, shares[^1], shares.Sum()));
    }

    [Theory]
    [InlineData(300, 10, 0.85f, 1)]
    [InlineData(1_000_000_000, 2, 0.5f, 500)]
    [InlineData(300, 10, 0.01f, 49)]
    public void Any_served_Headshot_settings_give_a_playable_event(int target, int ranks, float grow, int bots)
    {
        HeadshotCalculatedData climb = new(
            new() { RanksCount = ranks, BotsCount = bots, FirstPlacesPrizePercents = [60, 60] }, new() { RankGrowCoefficient = grow },
            new() { EventTarget = target }, int.MaxValue);
        Assert.All(Enumerable.Range(0, climb.BotDatas.Count), bot => Assert.True(climb.GetBotScore(bot, 100_000_000) >= 0));
        Assert.True(climb.GetPrizePool(270_000, 0) > 0);
    }

    private HeadshotCalculatedData Create() => new(remote, local, row, 15_000);
}
