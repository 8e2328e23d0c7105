using Farshot.Game.Match.Ladder;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class ArenaPlacementTests
{
    [Theory]
    [InlineData(-3, "MiamiTournament", 0, 0, "mi1")]
    [InlineData(0, "MiamiTournament", 0, 0, "mi1")]
    [InlineData(4, "MiamiTournament", 0, 4, "mi5")]
    [InlineData(5, "VermontTournament", 0, 0, "ve1")]
    [InlineData(29, "HeavenTournament", 0, 4, "he1")]
    [InlineData(30, "MiamiTournament", 1, 0, "mi1")]
    [InlineData(45, "VermontTournament", 1, 5, "ve6")]
    [InlineData(89, "HeavenTournament", 1, 9, "he2")]
    [InlineData(90, "MiamiTournament", 2, 0, "mi1")]
    [InlineData(151, "MiamiTournament", 3, 1, "mi2")]
    [InlineData(1000, "VermontTournament", 17, 0, "ve1")]
    public void Wins_lead_up_the_ladder_and_start_over_at_its_end(int wins, string arena, int loop, int level, string design)
    {
        var place = new ArenaPlacementResolver(new LevelOrderRemoteConfig().GetArenaProgressionOrBuiltIn()).Resolve(wins);
        Assert.Equal((arena, loop, level, design), (place.ArenaId, place.Loop, place.LevelInArena, place.LevelDesignId));
    }

    [Fact]
    public void Arena_length_can_grow_per_round_and_defaults_to_ten_wins()
    {
        ArenaPlacementResolver placements = new(
        [
            new() { ArenaId = "roof", Sequence = [3], LevelOrder = ["r1", "r2"] },
            new() { ArenaId = "beach", Sequence = [2, 4, 6] },
            new() { ArenaId = "cliff" },
        ]);
        Assert.Equal(["roof", "beach", "cliff"], placements.ArenaOrder);
        Assert.Equal(new("roof", 0, 2, 0, "r1"), placements.Resolve(2));
        Assert.Equal(new("cliff", 0, 9, 0, ""), placements.Resolve(14));
        Assert.Equal(new("roof", 1, 0, 0, "r1"), placements.Resolve(15));
        Assert.Equal(new("beach", 2, 5, 0, ""), placements.Resolve(15 + 17 + 8));
        Assert.Equal(new("beach", 4, 5, 0, ""), placements.Resolve(15 + 17 + 2 * 19 + 8));
    }
}
