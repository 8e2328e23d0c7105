namespace Farshot.Game.Core.Attributes;

/// <summary>A number with bounds, which are only a hint for display: values beyond them are kept.</summary>
public class FloatAttribute : ValueAttribute<float>
{
    public FloatAttribute() { }

    public FloatAttribute(float value) => Value = value;
    public float MaxValue { get; private set; }

    public virtual void SetValue(float value)
    {
        if (value != Value) Store(value);
    }

    public void SetValueWithoutNotify(float value) => Value = value;
    public void SetMaxValue(float value) => MaxValue = value;
    public void DecreaseValue(float by) => SetValue(Value - by);

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is FloatAttribute other) SetValue(other.Value);
    }
}
