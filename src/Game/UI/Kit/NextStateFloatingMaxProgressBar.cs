using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// A bar that shows how much something has, how much it will have next, and how much it can ever have. Everything is a part
/// of the best there is; what comes earlier never passes what comes later.
/// </summary>
public sealed class NextStateFloatingMaxProgressBar : Component
{
    public required Graphic ValueBar { get; set; }
    public required Graphic NextStateBar { get; set; }
    public required Graphic MaxValueBar { get; set; }

    [NotAuthored] public float Value { get; private set; }
    [NotAuthored] public float NextStateValue { get; private set; }
    [NotAuthored] public float MaxValue { get; private set; }

    public void SetMaxValue(float value)
    {
        MaxValue = Math.Clamp(value, 0, 1);
        SetNextStateLevel(NextStateValue);
    }

    public void SetNextStateLevel(float value)
    {
        NextStateValue = Math.Clamp(value, 0, MaxValue);
        SetValue(Value);
    }

    public void SetValue(float value)
    {
        Value = Math.Clamp(value, 0, NextStateValue);
        (ValueBar.FillAmount, NextStateBar.FillAmount, MaxValueBar.FillAmount) = (Value, NextStateValue, MaxValue);
    }
}
