namespace Farshot.Game.Core.Attributes;

/// <summary>
/// Something described by attributes instead of fields: an item, an offer, a fighter, a weapon, a level. Code asks it for
/// the attribute of a kind under a tag, and hears when one comes or goes.
/// </summary>
public interface IAttributable
{
    AttributeBag Attributes { get; }
}

/// <summary>The bag's everyday operations, said to its owner.</summary>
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
