using Farshot.Engine.Canvas;
using Farshot.Game.UI;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class PopupTests
{
    [Fact]
    public void Notes_follow_one_another_and_go_by_themselves_even_while_time_stands_still()
    {
        using Interface ui = new();
        using var pause = ui.Game.Host.Time.RequestScale(0);
        var notes = ui.Game.Host.Services.Get<TinyMessages>();
        ui.Game.Loop.Enter(() =>
        {
            notes.ShowTinyMessage("first", 0.55f);
            notes.ShowTinyMessage("second", 0.55f);
        });
        List<int> seen = [];
        ui.Game.Step(3);
        for (var tenth = 0; tenth < 14; tenth++)
        {
            seen.Add(ui.Game.World.GetAll<Label>().Count(static label => label.Text is "first" or "second"));
            ui.Game.Step(6);
        }
        Assert.Equal([1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 1, 1, 0, 0], seen);
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void A_message_lasts_until_it_is_read()
    {
        using Interface ui = new();
        var reading = ui.Do(() => ui.Game.Host.Services.Get<Dialogs>().Tell("Loading.Failed", "Loading.FailedText"));
        ui.Game.Step(60);
        Assert.False(reading.IsCompleted);
        ui.Game.Click("OK");
        Assert.True(reading.IsCompleted);
        ui.Game.Step(20);
        Assert.False(ui.Game.Shows("OK"));
    }
}
