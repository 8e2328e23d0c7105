namespace Farshot.Game.Core.Attributes;

/// <summary>Base of references to scene objects. Setting one always raises the events; copying the same reference does not.</summary>
public abstract class ObjectAttribute<T> : ValueAttribute<T?> where T : class
{
    public virtual void SetValue(T? value) => Store(value);

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is ObjectAttribute<T> other && !ReferenceEquals(other.Value, Value)) Store(other.Value);
    }
}
