using Farshot.Engine;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Opponent;

/// <summary>An item that an opponent may come with, on one of some levels; on the first when there are none.</summary>
public sealed record EquipmentVariant(string ItemId, IReadOnlyList<int>? Levels = null)
{
    public EquipmentData Draw(RandomSource random) => new(ItemId, Levels is { Count: > 0 } ? Math.Max(1, random.Pick(Levels)) : 1);
}
