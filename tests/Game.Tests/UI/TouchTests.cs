using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class TouchTests
{
    /// <summary>The finger moves so many pixels in so many frames, and the list with the button moves along.</summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 25, true)]
    [InlineData(0, 40, false)] // held too long
    [InlineData(200, 10, false)]
    [InlineData(200, 25, false)]
    public void A_button_in_a_list_clicks_when_it_is_tapped_and_not_when_the_list_is_dragged(int way, int frames, bool isClick)
    {
        using Interface ui = new();
        var clicks = 0;
        var button = Buttons.Text("Button", Tone.Gold);
        button.Require<Button>().OnPointerClick += () => clicks++;
        SceneObject content = new("Content") { Components = { Placement.AlongTop(4000) }, Children = { button } };
        ui.Game.Open(new("List")
        {
            Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), new ScrollView { Content = content.Get<Placement>() } },
            Children = { content },
        });
        button.Require<Placement>().Position = new(0, 1040); // in view, where the list begins
        ui.Game.Step();

        var finger = ui.Game.MiddleOf(button);
        for (var frame = 0; frame <= frames; frame++)
        {
            ui.Game.Host.Pointers.Press(0, finger + new Vector2(0, -way * frame / (float)frames));
            ui.Game.Step();
        }
        ui.Game.Host.Pointers.Release(0, finger + new Vector2(0, -way));
        ui.Game.Step();
        Assert.Equal(isClick ? 1 : 0, clicks);
        Assert.Equal(way > 0, MathF.Abs(ui.Game.MiddleOf(button).Y - finger.Y) > 100);
    }
}
