namespace Farshot.Game.Core.Attributes;

/// <summary>What all attributes have in common. A kind that carries no value, a mere marker, needs nothing more.</summary>
public abstract class AttributeKind : IAttribute
{
    public event Action<IAttribute>? OnChanged;

    public virtual IAttribute GetInstance() => this;

    public virtual void SetInstance(IAttribute? attribute) { }

    public virtual IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;

    protected void RaiseChanged() => OnChanged?.Invoke(this);
}

/// <summary>An attribute that carries a value and tells when it changes.</summary>
public abstract class ValueAttribute<T> : AttributeKind
{
    public event Action<T>? OnValueChanged;

    public T Value { get; protected set; } = default!;

    /// <summary>Stores a value and tells both events; kinds decide before what counts as a change.</summary>
    protected void Store(T value)
    {
        Value = value;
        RaiseChanged();
        OnValueChanged?.Invoke(value);
    }

    public override IAttribute CopyInstance()
    {
        var copy = (ValueAttribute<T>)base.CopyInstance();
        copy.Value = Value;
        return copy;
    }
}
