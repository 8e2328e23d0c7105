/*
 * Opens the crash panel in a headless game and presses its two buttons through simulated pointer
 * input, so that layout, hit testing and callbacks are checked together.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class CrashPanelTests
{
    [Fact]
    public void Crash_panel_offers_retry_and_quit()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        List<string> chosen = [];
        var panel = game.Open(CrashPanel.Build("log.txt", () => chosen.Add("retry"), () => chosen.Add("quit")));
        foreach (var button in new[] { "Panel/Retry", "Panel/Quit" })
        {
            // The middle of the button goes from its own space to the world and then to pixels,
            // the unit the pointers take.
            var place = panel.Find(button)!.Transform.ToWorldPoint(new(panel.Find(button)!.Transform.Placement!.Rect.Center, 0));
            var pixels = game.Host.Canvas.ToPixels(new(place.X, place.Y));
            game.Host.Pointers.Press(0, pixels);
            game.Host.Pointers.Release(0, pixels);
            // Lets the click arrive before the next button is pressed, since the order in the list
            // is asserted.
            game.Step(3);
        }
        Assert.Equal(["retry", "quit"], chosen);
        Assert.Empty(game.Errors);
    }
}
