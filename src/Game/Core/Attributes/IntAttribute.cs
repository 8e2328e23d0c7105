namespace Farshot.Game.Core.Attributes;

/// <summary>A whole number within bounds. A new one has the bounds 0 and 0: set the maximum before the value.</summary>
public class IntAttribute : ValueAttribute<int>
{
    public IntAttribute() { }

    public IntAttribute(int value, int min, int max) => (Value, MinValue, MaxValue) = (value, min, max);

    public int MinValue { get; private set; }
    public int MaxValue { get; private set; }

    /// <summary>Stores the value within the bounds; the maximum wins when they contradict each other.</summary>
    public virtual void SetValue(int value)
    {
        if (value != Value) Store(Math.Min(Math.Max(value, MinValue), MaxValue));
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is IntAttribute other) SetValue(other.Value);
    }

    public override IAttribute CopyInstance()
    {
        var copy = (IntAttribute)base.CopyInstance();
        (copy.MinValue, copy.MaxValue) = (MinValue, MaxValue);
        return copy;
    }
}
