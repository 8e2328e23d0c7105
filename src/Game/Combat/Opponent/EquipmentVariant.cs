using Farshot.Engine;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Possible item of an opponent, with its possible levels; level 1 when there are none.</summary>
public sealed record EquipmentVariant(string ItemId, IReadOnlyList<int>? Levels = null)
{
    public EquipmentData Draw(RandomSource random) => new(ItemId, Levels is { Count: > 0 } ? Math.Max(1, random.Pick(Levels)) : 1);
}
