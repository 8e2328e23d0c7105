using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Save data of an item with an amount beyond 32 bits.</summary>
[MessagePackObject]
public sealed class CountableItemLong
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public long Amount { get; set; }
}
