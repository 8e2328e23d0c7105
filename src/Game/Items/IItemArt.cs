namespace Farshot.Game.Items;

/// <summary>Adds something to an item before it is shown or used: its picture, the template of its weapon. All that are registered take part.</summary>
public interface IItemArt
{
    /// <summary>Files what it loads in the item, a copy that is the art's own.</summary>
    Task AddTo(Item item);
}
