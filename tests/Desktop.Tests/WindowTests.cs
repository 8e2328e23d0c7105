using Farshot.Engine;
using Farshot.Engine.Desktop;
using Xunit;

namespace Farshot.Desktop.Tests;

[Collection("One window at a time")]
public class WindowTests
{
    [Fact]
    public void A_window_runs_frames_and_can_be_photographed()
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

    [Fact]
    public void A_game_that_cannot_be_drawn_ends_instead_of_staying_black()
    {
        using GameHost host = new(TimeProvider.System, new ConsoleLog());
        using DesktopWindow window = new(host, "Test", 180, 320);
        window.Layers.Add(static (_, _) => throw new DivideByZeroException());
        Assert.IsType<DivideByZeroException>(Assert.Throws<InvalidOperationException>(window.Run).InnerException);
    }
}
