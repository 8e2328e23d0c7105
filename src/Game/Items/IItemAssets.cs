using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Items;

/// <summary>The catalogue, as far as it brings the things that are seen: weapons and what they shoot.</summary>
public interface IItemAssets
{
    /// <summary>The item with its assets loaded, the same object for all who ask; null when there is no such item.</summary>
    Task<IAttributable?> GetItemWithAssetsAsync(string id);
}
