namespace Farshot.Game.Core.Attributes;

/// <summary>
/// An object described by attributes instead of fields: an item, an offer, a fighter, a weapon, a level. Attributes are looked up by
/// kind and tag; events report additions and removals.
/// </summary>
public interface IAttributable
{
    AttributeBag Attributes { get; }
}

/// <summary>Shortcuts to the operations of the owner's <see cref="AttributeBag"/>.</summary>
public static class AttributableExtensions
{
    extension(IAttributable owner)
    {
        public T? GetAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute => owner.Attributes.GetAttribute<TTag, T>();

        public IReadOnlyList<T> GetAttributes<TTag, T>() where TTag : ITag where T : class, IAttribute => owner.Attributes.GetAttributes<TTag, T>();

        public bool ContainAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute => owner.Attributes.ContainAttribute<TTag, T>();

        public void AddAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute, new() => owner.Attributes.AddAttribute<TTag, T>();

        public void AddAttribute<TTag>(IAttribute attribute) where TTag : ITag => owner.Attributes.AddAttribute<TTag>(attribute);

        public void RemoveAttribute<TTag, T>() where TTag : ITag where T : class, IAttribute => owner.Attributes.RemoveAttribute<TTag, T>();
    }
}
