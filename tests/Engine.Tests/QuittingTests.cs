/*
 * Checks that an exception in one Quitting listener is logged while the next one still runs; the
 * failing listener is added first, because listeners are called in that order.
 */
using Xunit;

namespace Farshot.Engine.Tests;

public class QuittingTests
{
    [Fact]
    public void Failing_quit_listener_does_not_stop_the_others_from_saving()
    {
        using HeadlessGame game = new();
        var isSaved = false;
        game.Host.Lifecycle.Quitting += () => throw new InvalidOperationException("not now");
        game.Host.Lifecycle.Quitting += () => isSaved = true;
        game.Quit();
        Assert.Equal((true, 1), (isSaved, game.Errors.Count));
    }
}
