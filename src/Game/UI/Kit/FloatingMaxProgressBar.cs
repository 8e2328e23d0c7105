using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>A bar that shows how much something has and how much it can have. Both are parts of the best there is.</summary>
public class FloatingMaxProgressBar : Component
{
    public required Graphic ValueBar { get; set; }
    public required Graphic MaxValueBar { get; set; }

    public float Value { get; private set; }
    public float MaxValue { get; private set; }

    /// <summary>Sets the value, which never passes the ceiling: set that first.</summary>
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
