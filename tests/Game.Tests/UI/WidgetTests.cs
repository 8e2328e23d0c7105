/*
 * Checks two drawn parts of the interface kit: the growth bar, whose three fills must stay in
 * order, and a fade, whose opacity must rise evenly down the screen. The bar test replays a short
 * script of setter calls and compares the final fills, while the fade test renders a frame to a
 * bitmap and reads its pixels.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using SkiaSharp;
using Xunit;

namespace Farshot.Game.Tests.UI;

/// <summary>
/// Growth bar rows pin value &lt;= next &lt;= ceiling, within 0 to 1. In "m0.8 n0.9 v0.7 m0.5 m0.9"
/// the ceiling of 0.5 cuts the other two to 0.5, and raising it to 0.9 does not bring them back.
/// </summary>
public class WidgetTests
{
    /// <summary>Arguments: the steps that set the ceiling (m), the next value (n) and the value (v).</summary>
    [Theory]
    [InlineData("v0.7", 0, 0, 0)]
    [InlineData("m0.8 n0.6 v0.7", 0.6f, 0.6f, 0.8f)]
    [InlineData("m0.8 n0.9 v0.7 m0.5 m0.9", 0.5f, 0.5f, 0.9f)]
    [InlineData("m1.4 n2 v2", 1, 1, 1)]
    [InlineData("m0.8 n0.6 v0.4 m-0.2", 0, 0, 0)]
    public void Growth_bar_parts_never_overtake_the_next(string steps, float value, float next, float most)
    {
        var bar = Bars.Growth(400, 40).Require<NextStateFloatingMaxProgressBar>();
        foreach (var step in steps.Split(' '))
        {
            // Invariant culture keeps "0.7" readable on machines that use a decimal comma.
            var amount = float.Parse(step[1..], System.Globalization.CultureInfo.InvariantCulture);
            Action<float> set = step[0] switch { 'm' => bar.SetMaxValue, 'n' => bar.SetNextStateLevel, _ => bar.SetValue };
            set(amount);
        }
        Assert.Equal((value, next, most), (bar.ValueBar.FillAmount, bar.NextStateBar.FillAmount, bar.MaxValueBar.FillAmount));
    }

    [Fact]
    public void A_fade_has_no_seam_where_its_gradient_ends_between_two_pixels()
    {
        using Interface ui = new();
        ui.Game.Host.Canvas.Resize(405, 720);
        // Over 720 rows, 0.56 and 0.72 come to 403.2 and 518.4, so neither end of the gradient
        // meets a whole pixel.
        var fade = Parts.Surface("Dusk", FadeSkin.To(Color.Black, 0.56f, 0.72f), Placement.Fill());
        ui.Game.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { fade } });
        ui.Game.Step();
        using SKBitmap picture = new(405, 720);
        using SKCanvas target = new(picture);
        // Starting from transparent pixels makes each alpha read below come from the drawn canvas
        // alone.
        target.Clear();
        ui.Game.Host.Canvas.Draw(target);
        int[] alphas = [.. Enumerable.Range(0, 720).Select(y => (int)picture.GetPixel(200, y).Alpha)];
        Assert.Equal((0, 255), (alphas[0], alphas[^1]));
        // Equal to its own sorted copy means alpha never drops from one row to the next; a lighter
        // seam would break the order.
        Assert.Equal(alphas.Order(), alphas);
    }
}
