using Farshot.Engine.Graphics;
using Xunit;

namespace Farshot.Engine.Tests;

public class DynamicResolutionTests
{
    private const double Rate = 60;

    private readonly DynamicResolution resolution = new();
    private int changes;

    [Theory]
    [InlineData(0.012, 1)]
    [InlineData(0.018, 0.9f)]
    [InlineData(0.035, 0.6f)]
    [InlineData(0.2, 0.5f)] // too slow at any size, but limited to this scale
    public void Resolution_scale_follows_the_time_that_pixels_take(double secondsOfPixels, float scale)
    {
        Run(0.9, secondsOfPixels, otherSeconds: 0.002);
        Assert.Equal(scale < 1, resolution.Scale < 1);
        Run(60, secondsOfPixels, otherSeconds: 0.002);
        Assert.InRange(resolution.Scale, scale, scale + 0.101f); // from time to time a higher scale is tried
        Assert.InRange(changes, 0, 20);
        Run(30, 0.005, otherSeconds: 0.002);
        Assert.Equal(1, resolution.Scale);
    }

    [Fact]
    public void Software_rendering_reaches_its_scale_in_one_step_and_keeps_it_when_frames_stay_slow()
    {
        resolution.IsLimitedByPixels = true;
        Run(1, 0.04, otherSeconds: 0.002);
        Assert.Equal((0.6f, 1), (resolution.Scale, changes));
        Run(10, 0.001, otherSeconds: 0.03);
        Assert.Equal(0.5f, resolution.Scale);
    }

    [Fact]
    public void Resolution_stays_when_frames_are_slow_for_other_reasons()
    {
        Run(10, 0.001, otherSeconds: 0.03);
        Assert.Equal(1, resolution.Scale);
    }

    [Fact]
    public void Resolution_stays_after_a_single_slow_frame_or_a_pause()
    {
        for (var i = 0; i < 20; i++)
        {
            Run(1, 0.01, otherSeconds: 0);
            resolution.Count(0.2, Rate);
            Run(1, 0.01, otherSeconds: 0);
            resolution.Count(30, Rate);
        }
        Assert.Equal(0, changes);
    }

    private void Run(double seconds, double secondsOfPixels, double otherSeconds)
    {
        while (seconds > 0)
        {
            var before = resolution.Scale;
            var length = Math.Max(1 / Rate, secondsOfPixels * before * before + otherSeconds);
            resolution.Count(length, Rate);
            if (resolution.Scale != before) changes++;
            seconds -= length;
        }
    }
}
