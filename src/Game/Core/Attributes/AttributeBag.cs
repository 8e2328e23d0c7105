namespace Farshot.Game.Core.Attributes;

/// <summary>
/// Attribute container, grouped by tags. Adding a second attribute of exactly the same class updates the first one; a lookup by a
/// base class finds derived attributes too.
/// </summary>
public sealed class AttributeBag : ICloneable
{
    private readonly Dictionary<Type, List<IAttribute>> byTag = [];

    /// <summary>Raised with the tag and the stored attribute, after it has been added.</summary>
    public event Action<Type, IAttribute>? OnAttributeAdded;

    /// <summary>Raised with the tag and the attribute, after it has been removed.</summary>
    public event Action<Type, IAttribute>? OnAttributeRemoved;

    /// <summary>The tags that have ever held something.</summary>
    public IReadOnlyCollection<Type> Tags => byTag.Keys;

    /// <summary>The first attribute of a kind under a tag, or null.</summary>
    public T? GetAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute
    {
        if (!byTag.TryGetValue(typeof(TTag), out var attributes)) return null;
        foreach (var attribute in attributes) // called in every frame: a loop without allocation
            if (attribute is T found) return found;
        return null;
    }

    public bool ContainAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute => GetAttribute<TTag, T>() is not null;

    /// <summary>All attributes of a kind under a tag, in order of addition; a snapshot.</summary>
    public IReadOnlyList<T> GetAttributes<TTag, T>() where TTag : ITag where T : class, IAttribute => [.. All(typeof(TTag)).OfType<T>()];

    /// <summary>Everything under a tag.</summary>
    public IReadOnlyList<IAttribute> All(Type tag) => byTag.TryGetValue(tag, out var attributes) ? attributes : [];

    /// <summary>Adds a new attribute of a kind, or resets the existing one.</summary>
    public void AddAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute, new() => AddAttribute(typeof(TTag), new T());

    public void AddAttribute<TTag>(IAttribute attribute) where TTag : ITag => AddAttribute(typeof(TTag), attribute);

    public void AddAttribute(Type tag, IAttribute attribute)
    {
        if (OfSameClass(tag, attribute) is { } stored) stored.SetInstance(attribute);
        else Append(tag, attribute);
    }

    /// <summary>Removes the first attribute of a kind; nothing happens when there is none.</summary>
    public void RemoveAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute
    {
        if (GetAttribute<TTag, T>() is { } attribute) RemoveAttribute(typeof(TTag), attribute);
    }

    public void RemoveAttribute<TTag>(IAttribute attribute) where TTag : ITag => RemoveAttribute(typeof(TTag), attribute);

    /// <summary>Removes this instance, or else the first attribute of exactly its class.</summary>
    public void RemoveAttribute(Type tag, IAttribute attribute)
    {
        if (!byTag.TryGetValue(tag, out var attributes)) return;
        var removed = attributes.Contains(attribute) ? attribute : OfSameClass(tag, attribute);
        if (removed is null) return;
        attributes.Remove(removed);
        OnAttributeRemoved?.Invoke(tag, removed);
    }

    /// <summary>A bag with copies of all attributes, without listeners.</summary>
    public object Clone()
    {
        AttributeBag copy = new();
        foreach (var (tag, attributes) in byTag)
            foreach (var attribute in attributes) copy.Append(tag, attribute.CopyInstance());
        return copy;
    }

    private IAttribute? OfSameClass(Type tag, IAttribute attribute)
    {
        foreach (var stored in All(tag))
            if (stored.GetType() == attribute.GetType()) return stored;
        return null;
    }

    private void Append(Type tag, IAttribute attribute)
    {
        if (!byTag.TryGetValue(tag, out var attributes)) byTag.Add(tag, attributes = []);
        var stored = attribute.GetInstance();
        attributes.Add(stored);
        OnAttributeAdded?.Invoke(tag, stored);
    }
}
