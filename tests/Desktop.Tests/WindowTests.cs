using Farshot.Engine;
using Farshot.Engine.Desktop;
using Xunit;

namespace Farshot.Desktop.Tests;

[Collection("One window at a time")]
public class WindowTests
{
    [Fact]
    public void Window_runs_frames_and_saves_a_screenshot()
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog());
        using DesktopWindow window = new(host, "Test", 180, 320);
        var frames = 0;
        window.Layers.Add((width, height) =>
        {
            Assert.Equal((180, 320), (width, height));
            window.IsClosing = ++frames == 3;
        });
        window.Run();
        Assert.Equal(3, frames);

        var picture = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        window.SavePicture(picture);
        Assert.True(new FileInfo(picture).Length > 0);
        File.Delete(picture);
    }

    [Theory]
    [InlineData(96, true, 180)]
    [InlineData(144, true, 270)]
    [InlineData(144, false, 180)]
    public void Window_is_scaled_like_those_of_other_programs_unless_its_size_was_chosen(int dotsPerInch, bool isScaled, int width)
    {
        using WindowManager desktop = new();
        desktop.SetDotsPerInch(dotsPerInch);
        try
        {
            using GameHost host = new(TimeProvider.System, new ConsoleLog());
            using DesktopWindow window = new(host, "Test", 180, 320);
            window.FitScreen(isScaled);
            window.Layers.Add((_, _) => window.IsClosing = true);
            window.Run();
            Assert.Equal(width, window.Width);
        }
        finally { desktop.SetDotsPerInch(96); }
    }

    [Fact]
    public void Minimized_game_is_notified_and_paused_and_can_be_closed()
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog());
        using DesktopWindow window = new(host, "Put away", 180, 320);
        using WindowManager desktop = new();
        using Timer end = new(_ => window.IsClosing = true);
        using Timer rescue = new(_ =>
        {
            window.IsClosing = true;
            desktop.Restore("Put away");
        }, null, 10_000, Timeout.Infinite);
        var frames = 0;
        window.Layers.Add((_, _) =>
        {
            if (++frames == 3) desktop.Minimize("Put away");
        });
        host.Lifecycle.Paused += () => end.Change(500, Timeout.Infinite);
        window.Run();
        Assert.True(host.Lifecycle.IsPaused);
        Assert.InRange(frames, 3, 8);
    }

    [Fact]
    public void Clicks_in_other_windows_while_the_game_is_minimized_do_not_reach_it()
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog());
        using DesktopWindow window = new(host, "Put away", 180, 320);
        using WindowManager desktop = new();
        using Mouse mouse = new();
        using Timer restore = new(_ => desktop.Restore("Put away"));
        var (frames, presses) = (0, 0);
        host.Pointers.Changed += pointer => presses += pointer.IsDown ? 1 : 0;
        host.Lifecycle.Paused += () =>
        {
            mouse.Press();
            mouse.Release();
            restore.Change(500, Timeout.Infinite);
        };
        window.Layers.Add((_, _) =>
        {
            if (++frames == 3) mouse.MoveTo(new(90, 160));
            if (frames == 6) desktop.Minimize("Put away");
            window.IsClosing = frames == 20;
        });
        window.Run();
        Assert.Equal(0, presses);
    }

    [Fact]
    public void Game_that_cannot_draw_exits_instead_of_showing_black()
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog());
        using DesktopWindow window = new(host, "Test", 180, 320);
        window.Layers.Add(static (_, _) => throw new DivideByZeroException());
        Assert.IsType<DivideByZeroException>(Assert.Throws<InvalidOperationException>(window.Run).InnerException);
    }
}
