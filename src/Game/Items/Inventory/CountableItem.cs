using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Save data of an item with an amount.</summary>
[MessagePackObject]
public class CountableItem
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public int Amount { get; set; }
}
