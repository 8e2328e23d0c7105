namespace Farshot.Game.Core.Attributes;

/// <summary>Holds something of the scene, or nothing. Setting it always tells, taking over the same one does not.</summary>
public abstract class ObjectAttribute<T> : ValueAttribute<T?> where T : class
{
    public void SetValue(T? value) => Store(value);

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is ObjectAttribute<T> other && !ReferenceEquals(other.Value, Value)) SetValue(other.Value);
    }
}
