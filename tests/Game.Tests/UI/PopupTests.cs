using Farshot.Engine;
using Farshot.Game.UI.Popups;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class PopupTests
{
    [Fact]
    public void Notes_follow_one_another_and_go_by_themselves_even_while_time_stands_still()
    {
        using Interface ui = new();
        using var pause = ui.Game.Host.Time.RequestScale(0);
        var notes = ui.ShowScreen<TinyMessagePopup>(nameof(TinyMessagePopup));
        ui.Game.Loop.Enter(() =>
        {
            notes.ShowMessage("first", 1);
            notes.ShowMessage("second", 1);
        });
        List<int> seen = [];
        ui.Game.Step(3);
        for (var tenth = 0; tenth < 14; tenth++)
        {
            seen.Add(notes.Object.Children.Count);
            ui.Game.Step(6);
        }
        Assert.Equal([1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 1, 1, 0, 0], seen);

        ui.Game.Loop.Enter(() => notes.ShowMessage("cut short", 1));
        notes.Object.Active = false;
        notes.Object.Active = true;
        ui.Game.Step(2);
        Assert.Empty(notes.Object.Children);
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void A_message_lasts_until_it_is_read()
    {
        using Interface ui = new();
        var reading = ui.Do(() => MessagePopup.Tell(ui.Service, "Loading.Failed", "Loading.FailedText"));
        ui.Game.Step(60);
        Assert.False(reading.IsCompleted);
        ui.Tap(ui.Service.TryGetScreen<MessagePopup>()!.CloseButton.Object);
        ui.Game.Step(20);
        Assert.True(reading.IsCompleted);
        Assert.Null(ui.Service.TryGetScreen<MessagePopup>());
    }
}
