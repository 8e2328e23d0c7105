/*
 * Checks that forks of one generator differ, repeat for an equal seed and leave the parent's own
 * sequence untouched, by comparing strings of seven draws.
 */
using Xunit;

namespace Farshot.Engine.Tests;

public class RandomSourceTests
{
    [Fact]
    public void Forked_generators_differ_and_are_reproducible()
    {
        RandomSource random = new(7), again = new(7);
        var draws = Enumerable.Range(0, 5).Select(_ => Draw(random.Fork())).ToList();
        Assert.Equal(5, draws.Distinct().Count());
        Assert.Equal(draws, Enumerable.Range(0, 5).Select(_ => Draw(again.Fork())));
        Assert.Equal(Draw(new(7)), Draw(random)); // undisturbed

        static string Draw(RandomSource source) => string.Join(" ", Enumerable.Range(0, 7).Select(_ => source.Range(0, 7)));
    }
}
