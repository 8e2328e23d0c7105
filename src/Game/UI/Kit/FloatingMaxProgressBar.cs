using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Progress bar with a value and a variable maximum. Both are fractions of the highest possible value.</summary>
public class FloatingMaxProgressBar : Component
{
    public required Graphic ValueBar { get; set; }
    public required Graphic MaxValueBar { get; set; }

    public float Value { get; private set; }
    public float MaxValue { get; private set; }

    /// <summary>Sets the value, clamped to the maximum: set that first.</summary>
    public virtual void SetValue(float value)
    {
        Value = Math.Clamp(value, 0, MaxValue);
        UpdateState();
    }

    public virtual void SetMaxValue(float value)
    {
        MaxValue = Math.Clamp(value, 0, 1);
        Value = Math.Min(Value, MaxValue);
        UpdateState();
    }

    protected virtual void UpdateState() => (ValueBar.FillAmount, MaxValueBar.FillAmount) = (Value, MaxValue);
}
