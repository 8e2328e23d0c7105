using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Armory;

/// <summary>A stat of an item: its value, the gain of the next upgrade, and a bar for both.</summary>
public sealed class GearStatRow : Component
{
    private const float LeastGain = 0.03f; // share of the bar: a smaller gain would be invisible

    public required Image Icon { get; set; }
    public required Label Name { get; set; }
    public required SimpleTextAnim Value { get; set; }
    public required Label Gain { get; set; }
    public required NextStateFloatingMaxProgressBar Bar { get; set; }

    /// <param name="isSame">The value belongs to the same item as before, and counts to its new number.</param>
    public void Show(GearStat stat, string name, bool isLast, bool isSame)
    {
        Icon.Picture = stat.Icon;
        Name.Text = name;
        Value.SetValue(stat.Value, animate: isSame);
        Value.Object.Require<Placement>().Hang(1, 1, isLast ? -30 : -206, -6);
        Gain.Text = isLast || stat.Gain == 0 ? "" : $"+{stat.Gain}";
        Bar.Object.Active = stat.Best > 0;
        var least = isLast || stat.Gain == 0 ? 0 : LeastGain;
        Bar.SetMaxValue(Length(stat.Most));
        Bar.SetNextStateLevel(Math.Max(Length(stat.Value + stat.Gain), Length(stat.Value) + least));
        Bar.SetValue(Math.Min(Length(stat.Value), Bar.NextStateValue - least));

        // Strength grows ever faster: on a linear scale the first levels would be invisible.
        float Length(int value) => MathF.Cbrt(value / (float)Math.Max(1, stat.Best));
    }
}
