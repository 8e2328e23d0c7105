using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public class HapticsTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_action_has_haptics_unless_disabled(bool isExtended)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        var haptics = game.Get<HapticsManager>();
        if (isExtended) haptics.EnableExtendedHaptics();
        else haptics.DisableExtendedHaptics();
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
        game.Get<VibrationManager>().SetVibrationEnabled(false);
        haptics.PlayAction(HapticsAction.PlayerDeath);
        Assert.Equal((0, 0), pads.Rumble);
        game.Step(60);
        Assert.Equal("False", File.ReadAllText(game.Host.Data.PathOf("Vibration.database")));
    }

    [Theory]
    [InlineData(true, "0")]
    [InlineData(false, "19 0 21 0")]
    public void Simple_vibrations_only_play_without_served_haptics(bool isEnabled, string felt)
    {
        using ReturningPlayer player = new();
        player.Serve("HapticsConfig", $$"""{ "Version": "1.0.0.0", "JsonText": { "IsEnabled": {{(isEnabled ? "true" : "false")}} } }""");
        using var game = player.Start();
        game.Get<VibrationManager>().PlaySuccess();
        var pulses = Record(game, 20);
        Assert.Equal(felt, string.Join(" ",
            pulses.Where((pulse, frame) => frame == 0 || pulse != pulses[frame - 1]).Select(static pulse => (int)(pulse * 100))));
        game.Get<HapticsManager>().PlayButtonPress();
        Assert.Equal(!isEnabled, game.Host.Gamepads.Rumble != (0, 0));
    }

    [Fact]
    public void Served_haptic_curve_is_played_and_replaced_by_the_next()
    {
        using ReturningPlayer player = new();
        player.Serve("HapticsConfig", """
            { "Version": "1.0.0.0", "JsonText": { "IsEnabled": true, "B": { "Sneeze": {}, "UITap": { "A": 3, "D": { "A": 2, "D": 1,
              "B": { "keys": [{ "time": 0, "value": 0.2, "outTangent": 0.8 }, { "time": 1, "value": 1, "inTangent": 0.8 }] }, "C": { "keys": [] } } } } } }
            """);
        using var game = player.Start();
        var haptics = game.Get<HapticsManager>();
        haptics.PlayAction(HapticsAction.UITap);
        var first = Record(game, 30);
        Assert.Equal(0.6f, first[^1], 0.02f);
        haptics.PlayAction(HapticsAction.UITap);
        var second = Record(game, 70);
        Assert.Equal(0.6f, second[29], 0.02f);
        Assert.Equal((true, 0), (second[55] > 0.9f, second[^1]));
    }

    [Fact]
    public void Haptic_sequence_never_repeats_the_same_pulse()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        HapticsSequence sequence = new()
        {
            DefaultHaptics = [new HapticEmphasisParams(0.1f, 0), new HapticEmphasisParams(0.2f, 0), new HapticEmphasisParams(0.3f, 0)],
            AlternativeHaptics = [new HapticEmphasisParams(0.8f, 0), new HapticEmphasisParams(0.9f, 0)],
        };
        game.Open(new("Wheel") { Components = { sequence } });
        Assert.Equal([0.8f, 0.9f, 0.8f], Play(3));
        sequence.UseDefaultHaptics();
        Assert.Equal([0.2f, 0.3f], Play(2)); // continues with the second
        for (var frame = 0; frame < 2; frame++)
        {
            game.Step();
            sequence.Tick(); // plays only in the first frame
        }
        Assert.Equal([0.2f, 0.3f], Play(2));
        sequence.UseAlternativeHaptics();
        sequence.SequenceType = HapticsSequenceType.RandomlyWithoutRepeatingTheSameHapticTwice;
        Assert.Equal([0.8f, 0.9f, 0.8f, 0.9f], Play(4));
        sequence.AlternativeHaptics = [];
        Assert.Equal([0], Play(1));

        List<float> Play(int times) =>
        [
            .. Enumerable.Range(0, times).Select(_ =>
            {
                game.Step(6);
                sequence.PlayNextHaptic();
                return game.Host.Gamepads.Rumble.Strong;
            }),
        ];
    }

    /// <summary>Records the strength of the rumble in each frame.</summary>
    private static List<float> Record(HeadlessGame game, int frames)
    {
        List<float> felt = [];
        for (; frames > 0; frames--)
        {
            game.Step();
            felt.Add(game.Host.Gamepads.Rumble.Strong);
        }
        return felt;
    }
}
