using Xunit;

namespace Farshot.Engine.Tests;

public class RandomSourceTests
{
    [Fact]
    public void Each_derived_generator_has_numbers_of_its_own_and_the_same_in_every_game_of_a_seed()
    {
        RandomSource random = new(7), again = new(7);
        var draws = Enumerable.Range(0, 5).Select(_ => Draw(random.Apart())).ToList();
        Assert.Equal(5, draws.Distinct().Count());
        Assert.Equal(draws, Enumerable.Range(0, 5).Select(_ => Draw(again.Apart())));
        Assert.Equal(Draw(new(7)), Draw(random)); // undisturbed

        static string Draw(RandomSource source) => string.Join(" ", Enumerable.Range(0, 7).Select(_ => source.Range(0, 7)));
    }
}
