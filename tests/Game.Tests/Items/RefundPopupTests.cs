using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Popups;
using Xunit;

namespace Farshot.Game.Tests.Items;

public class RefundPopupTests
{
    [Theory]
    [InlineData("Popup/Confirm", 1)]
    [InlineData("Popup/Close", 0)]
    public void Both_refund_buttons_close_the_popup_and_only_one_confirms(string button, int agreed)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var popup = game.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { RefundPopupView.Build() } })
            .Find("Refund popup")!;
        var confirmed = 0;
        for (var time = 0; time < 2; time++) // the first confirmation does not count again
        {
            game.Loop.Enter(() => popup.Require<RefundPopupView>().ShowPopup(0.8m, 2720, time == 0 ? () => confirmed++ : null));
            game.Step(30);
            game.Click(popup.Find(button)!);
            game.Step(20);
            Assert.False(popup.Active);
        }
        Assert.Equal(agreed, confirmed);
        Assert.Empty(game.Errors);
    }
}
