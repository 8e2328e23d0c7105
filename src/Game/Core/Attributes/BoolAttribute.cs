namespace Farshot.Game.Core.Attributes;

/// <summary>A flag. Setting it always tells, taking over an equal one does not.</summary>
public class BoolAttribute : ValueAttribute<bool>
{
    public BoolAttribute() { }

    public BoolAttribute(bool value) => Value = value;

    public virtual void SetValue(bool value) => Store(value);

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is BoolAttribute other && other.Value != Value) SetValue(other.Value);
    }
}
