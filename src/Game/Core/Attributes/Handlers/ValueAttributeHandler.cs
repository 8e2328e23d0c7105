namespace Farshot.Game.Core.Attributes.Handlers;

/// <summary>Follows one attribute while it is enabled. Once found, the attribute is kept.</summary>
public abstract class ValueAttributeHandler<TAttribute, TValue> : AttributeHandler where TAttribute : ValueAttribute<TValue>
{
    /// <summary>The type of the tag under which the attribute is looked up.</summary>
    public Type Tag { get; set; } = typeof(StaticsTag);

    protected TAttribute? Followed { get; private set; }

    protected abstract void OnValueChangedHandler(TValue value);

    protected override void OnEnable() => Initialize();

    protected override void OnDisable()
    {
        Followed?.OnValueChanged -= OnValueChangedHandler;
    }

    /// <summary>Looks the attribute up and subscribes to it; without one nothing happens.</summary>
    protected virtual void Initialize()
    {
        Followed ??= Find<TAttribute>();
        Followed?.OnValueChanged += OnValueChangedHandler;
    }

    protected void Follow(IAttributable? other)
    {
        OnDisable();
        (Attributable, Followed) = (other, null);
        if (IsRunning) Initialize();
    }

    protected T? Find<T>() where T : class, IAttribute => Attributable?.Attributes.All(Tag).OfType<T>().FirstOrDefault();
}
