using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Definition of a named opponent: accuracy, and variants of the equipment.</summary>
public sealed record EnemyData
{
    public string Name { get; init; } = "";

    /// <summary>Row of the wardrobe with face and hair.</summary>
    public string Body { get; init; } = "";

    /// <summary>The opponent's own hit chance replaces the level's.</summary>
    public bool IsOverrideHitChance { get; init; }

    /// <summary>In per cent.</summary>
    public int HitChance { get; init => field = Math.Clamp(value, 0, 100); }

    /// <summary>Change of the hit chance with each miss, as a share of it.</summary>
    public float MissHitChanceMultiplier { get; init; }

    public IReadOnlyDictionary<EquipmentSlotType, IReadOnlyList<EquipmentVariant>> Variants { get; init; } =
        new Dictionary<EquipmentSlotType, IReadOnlyList<EquipmentVariant>>();

    /// <summary>Picks a random item for a slot; null without one.</summary>
    public EquipmentData? Draw(EquipmentSlotType slot, RandomSource random) =>
        Variants.GetValueOrDefault(slot) is { Count: > 0 } choice ? random.Pick(choice).Draw(random) : null;

    /// <summary>Copy with the served changes.</summary>
    internal EnemyData With(EnemyDataRemoteData served)
    {
        Dictionary<EquipmentSlotType, IReadOnlyList<EquipmentVariant>> variants = new(Variants);
        foreach (var (slot, items) in served.Items)
            if (items is not null)
                variants[slot] = [.. items.Where(static item => !string.IsNullOrEmpty(item?.ItemId))
                    .Select(static item => new EquipmentVariant(item!.ItemId!, item.Levels))];
        return this with
        {
            IsOverrideHitChance = served.IsOverrideHitChance ?? IsOverrideHitChance,
            HitChance = served.HitChance ?? HitChance,
            MissHitChanceMultiplier = served.MissHitChanceMultiplier ?? MissHitChanceMultiplier,
            Variants = variants,
        };
    }
}
