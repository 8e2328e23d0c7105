using Xunit;

namespace Farshot.Engine.Tests;

public class CurveTests
{
    private static readonly Curve Hill = Curve.Straight((1, 0), (2, 10), (4, 0));

    [Theory]
    [InlineData(CurveEnd.Hold, 0.5f, 0)]
    [InlineData(CurveEnd.Hold, 1.5f, 5)]
    [InlineData(CurveEnd.Hold, 3, 5)]
    [InlineData(CurveEnd.Hold, 9, 0)]
    [InlineData(CurveEnd.Repeat, 4.5f, 5)]
    [InlineData(CurveEnd.Repeat, -1, 10)]
    [InlineData(CurveEnd.Mirror, 5, 5)]
    [InlineData(CurveEnd.Mirror, 0.5f, 5)]
    public void Curve_passes_through_its_keys_and_continues_as_its_ends_say(CurveEnd ends, float time, float value) =>
        Assert.Equal(value, new Curve([.. Hill.Keys]) { Before = ends, After = ends }[time], 4);

    [Fact]
    public void Slopes_bend_a_curve_and_an_infinite_slope_makes_a_step()
    {
        Assert.Equal(0.15625f, Curve.Smooth((0, 0), (1, 1))[0.25f], 4);
        Assert.Equal(0, new Curve(new(0, 0, 0, float.PositiveInfinity), new(1, 1))[0.99f]);
        Curve reaching = new(new Curve.Key(0, 0) { WeightOut = 1, Weighted = CurveWeights.Out }, new(1, 1));
        Assert.InRange(reaching[0.5f], 0.1f, 0.3f); // the flat start holds longer
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5_000_000)] // what follows the clock of a window that stays open for weeks
    public void Noise_has_no_jumps(double start)
    {
        for (var place = start; place < start + 5; place += 0.01) Assert.InRange(Smooth.Noise(place + 0.01) - Smooth.Noise(place), -0.02, 0.02);
    }

    [Theory]
    [InlineData("#0af", 0, 170, 255, 255)]
    [InlineData("#00AAFF80", 0, 170, 255, 128)]
    [InlineData(" orange ", 255, 165, 0, 255)]
    public void Colours_are_parsed_from_text(string text, uint r, uint g, uint b, uint a) =>
        Assert.Equal(r | g << 8 | b << 16 | a << 24, Color.Parse(text).Packed);

    [Theory]
    [InlineData("")]
    [InlineData("#12")]
    [InlineData("#ggg")]
    [InlineData("sunset")]
    public void Invalid_colour_text_throws(string text) => Assert.False(Color.TryParse(text, out _));
}
