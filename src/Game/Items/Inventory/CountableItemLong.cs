using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Very many of something, as it is saved.</summary>
[MessagePackObject]
public sealed class CountableItemLong
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public long Amount { get; set; }
}
