using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

/// <summary>Shows an attribute of somebody in the scene, and follows it while it runs.</summary>
/// <typeparam name="T">The kind of attribute. The first one under the tag counts.</typeparam>
public abstract class AttributeHandler<T> : Component where T : class, IAttribute
{
    private T? followed;

    /// <summary>Whose attribute it is; the one on this object or above it when nobody says.</summary>
    public IAttributable? Attributable
    {
        get;
        set
        {
            field = value;
            if (IsRunning) Follow();
        }
    }

    public Type Tag { get; set; } = typeof(StaticsTag);

    protected abstract void Apply(T attribute);

    protected override void OnEnable() => Follow();

    protected override void OnDisable() => Leave();

    private void Follow()
    {
        Leave();
        followed = (Attributable ?? Object.GetInParents<IAttributable>())?.Attributes.All(Tag).OfType<T>().FirstOrDefault();
        if (followed is null) return;
        followed.OnChanged += Change;
        Apply(followed);
    }

    private void Leave()
    {
        if (followed is not null) followed.OnChanged -= Change;
        followed = null;
    }

    private void Change(IAttribute attribute) => Apply((T)attribute);
}
