namespace Farshot.Game.Core.Attributes;

/// <summary>Base of all attributes. A mere marker without a value derives from it directly.</summary>
public abstract class AttributeKind : IAttribute
{
    public event Action<IAttribute>? OnChanged;

    public virtual IAttribute GetInstance() => this;

    public virtual void SetInstance(IAttribute? attribute) { }

    public virtual IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;

    protected void RaiseChanged() => OnChanged?.Invoke(this);
}

/// <summary>Base of attributes with a value and a change event.</summary>
public abstract class ValueAttribute<T> : AttributeKind
{
    public event Action<T>? OnValueChanged;

    public T Value { get; protected set; } = default!;

    /// <summary>Stores a value and raises both events; derived classes decide before what counts as a change.</summary>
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
