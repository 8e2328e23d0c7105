namespace Farshot.Game.Items;

/// <summary>A piece of equipment that a fighter brings to a duel, owned or not.</summary>
public sealed record EquipmentData(string ItemId, int UpgradeLevel = 1, int Stars = 0)
{
    public override string ToString() => $"{ItemId} L{UpgradeLevel} ★{Stars}";
}
