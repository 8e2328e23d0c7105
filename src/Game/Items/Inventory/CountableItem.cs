using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>So many of something, as it is saved.</summary>
[MessagePackObject]
public class CountableItem
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public int Amount { get; set; }
}
