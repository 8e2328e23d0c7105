using Xunit;

namespace Farshot.Engine.Tests;

public class QuittingTests
{
    [Fact]
    public void A_game_that_ends_finishes_its_work_but_waits_for_no_dreamer()
    {
        using HeadlessGame game = new();
        var life = game.Host.Lifecycle;
        var isSaved = false;
        life.Quitting += () => throw new InvalidOperationException("not now");
        life.Quitting += () => life.FinishFirst(Save());
        game.Quit();
        Assert.Equal((true, 1), (isSaved, game.Errors.Count));

        var frame = game.Loop.Time.Frame;
        life.FinishFirst(new TaskCompletionSource().Task);
        game.Quit();
        Assert.InRange(game.Loop.Time.Frame - frame, 60, 600);

        async Task Save()
        {
            await Wait.Seconds(0.5);
            isSaved = true;
        }
    }
}
