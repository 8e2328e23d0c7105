namespace Farshot.Game.Items;

/// <summary>
/// Asset loader for items: adds something before an item is shown or used, such as its picture or the model of its weapon. All
/// registered instances are called.
/// </summary>
public interface IItemArt
{
    /// <summary>Adds the loaded assets to the item, which is a copy that may be changed.</summary>
    Task AddTo(Item item);
}
