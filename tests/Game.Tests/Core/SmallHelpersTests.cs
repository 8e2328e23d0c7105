using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core;
using Xunit;

namespace Farshot.Game.Tests.Core;

public class SmallHelpersTests
{
    [Theory]
    [InlineData(0, 2, "BACD")]
    [InlineData(3, 1, "ADBC")]
    [InlineData(0, 4, "ABCD")]
    public void An_element_moves_before_the_one_at_its_target(int from, int to, string expected)
    {
        using HeadlessGame game = new();
        List<char> list = [.. "ABCD"];
        game.Loop.Enter(() => list.ChangeElementIndex(from, to));
        Assert.Equal(expected, string.Concat(list));
        Assert.Equal(to == 4, game.Errors.Count == 1);
    }

    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(0, "")]
    public void Numbers_can_be_carved_in_stone(int number, string text) => Assert.Equal(text, number.ToRomanString());

    [Theory]
    [InlineData(1, 1, Direction.Right)]
    [InlineData(1, -1, Direction.Right)]
    [InlineData(-1, 1, Direction.Left)]
    [InlineData(0.5f, 1, Direction.Up)]
    [InlineData(0.5f, -1, Direction.Down)]
    public void A_swipe_leads_to_one_of_four_sides(float x, float y, Direction direction) => Assert.Equal(direction, new Vector2(x, y).ToDirection());

    private sealed class Prices
    {
        public Dictionary<string, List<int>> Of { get; set; } = new() { ["bow"] = [10] };
    }

    [Fact]
    public void A_copy_of_settings_shares_nothing_with_them()
    {
        Prices prices = new();
        prices.Of["axe"] = [7, 8];
        var copy = prices.DeepCopy();
        copy.Of["axe"][0] = 99;
        copy.Of.Remove("bow");
        Assert.Equal((7, 2, 99), (prices.Of["axe"][0], prices.Of.Count, copy.Of["axe"][0]));
    }

    [Fact]
    public void Thresholds_divide_a_hundred()
    {
        RandomSource random = new(1);
        var draws = Enumerable.Range(0, 10_000).Select(_ => random.PickByThreshold([(100, 'C'), (30, 'A'), (70, 'B')], static pair => pair.Item1).Item2).CountBy(static letter => letter).ToDictionary();
        Assert.InRange(draws['A'], 2_900, 3_300); // 0 to 30 of 0 to 100
        Assert.InRange(draws['B'], 3_750, 4_150);
        Assert.All(Enumerable.Range(0, 100), _ => Assert.NotEqual(default, random.PickByThreshold([(10, 'A'), (20, 'B')], static pair => pair.Item1)));
    }
}
