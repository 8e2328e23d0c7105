using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.UI;
using Farshot.Game.UI.Popups;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class PopupTests
{
    [Fact]
    public void Toasts_follow_one_another_even_while_game_time_is_stopped()
    {
        using Interface ui = new();
        using var pause = ui.Game.Host.Time.RequestScale(0);
        var notes = ui.Game.Get<TinyMessagePopup>();
        ui.Game.Loop.Enter(() =>
        {
            notes.ShowMessage("first", 1);
            notes.ShowMessage("second", 1);
            notes.ShowMessage("second", 1); // it is not repeated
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
    public void Loading_screen_shown_again_during_its_fade_out_waits_for_the_new_load()
    {
        using Interface ui = new();
        using var pause = ui.Game.Host.Time.RequestScale(0);
        var screen = ui.Do(() => ui.Game.Get<LoadingScreensFactory>().Global);
        ui.Game.Loop.Enter(() =>
        {
            screen.Show();
            screen.SetProgress(1);
        });
        ui.Game.Step(6);
        ui.Game.Loop.Enter(() =>
        {
            screen.Hide();
            screen.Show();
        });
        ui.Game.Step(30);
        Assert.Equal(0, screen.Progress);
        ui.Game.Loop.Enter(() =>
        {
            screen.SetProgress(1);
            screen.SetProgress(0.4f); // it never decreases
        });
        ui.Game.Step(20);
        Assert.Equal(1, screen.Progress);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Message_stays_until_it_is_confirmed_or_removed(bool isRead)
    {
        using Interface ui = new();
        var popup = ui.ShowScreen<MessagePopup>(MessagePopup.AssetName);
        ui.Game.Loop.Enter(() =>
        {
            popup.SetContentWithTranslation("LevelMigration.Title", "LevelMigration.Message");
            popup.SetMessage("Read me");
        });
        ui.Game.Step(60);
        Assert.True(ui.Game.Shows("A fairer ladder") && ui.Game.Shows("Read me"));
        Assert.False(popup.WaitWhileActive.IsCompleted);
        if (isRead) ui.Game.Click("OK");
        else ui.Game.Loop.Enter(popup.Dispose);
        ui.Game.Step(20);
        Assert.True(popup.WaitWhileActive.IsCompleted);
        Assert.False(ui.Game.Shows("Read me"));
    }
}
