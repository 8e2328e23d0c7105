/*
 * Plays a wait of one second in a headless game and checks that the frame counter then stands at
 * 61.
 */
using Xunit;

namespace Farshot.Engine.Tests;

public class RuntimeSmokeTests
{
    [Fact]
    public void A_headless_second_takes_sixty_frames()
    {
        using HeadlessGame game = new();
        game.Play(async () => await Wait.Seconds(1));
        Assert.Equal(61, game.Loop.Time.Frame);
    }
}
