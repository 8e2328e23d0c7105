using Farshot.Engine;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public class HapticsTests
{
    [Fact]
    public void Every_action_is_felt_until_the_player_switches_it_off()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var haptics = game.Host.Services.Get<HapticsManager>();
        var pads = game.Host.Gamepads;
        foreach (var action in Enum.GetValues<HapticsAction>().Except([HapticsAction.None]))
        {
            haptics.PlayAction(action);
            Assert.True(pads.Rumble != (0, 0), $"{action} is not felt");
            haptics.Stop();
        }

        haptics.PlayAction(HapticsAction.PlayerDeath);
        game.Step(40);
        Assert.Equal((0, 0), pads.Rumble);
        haptics.SetEnabled(false);
        haptics.PlayAction(HapticsAction.PlayerDeath);
        Assert.Equal((0, 0), pads.Rumble);
        game.Step(60);
        Assert.Equal("False", File.ReadAllText(game.Host.Data.PathOf("Vibration.database")));
    }
}
