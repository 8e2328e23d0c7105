using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Opponent;

/// <summary>An opponent with a character of his own: how well he shoots, and what he may come with.</summary>
public sealed record EnemyData
{
    public string Name { get; init; } = "";

    /// <summary>Whose face and hair he has, a row of the wardrobe.</summary>
    public string Body { get; init; } = "";

    /// <summary>He shoots as he always does, and not as the level asks.</summary>
    public bool IsOverrideHitChance { get; init; }

    /// <summary>In per cent.</summary>
    public int HitChance { get; init => field = Math.Clamp(value, 0, 100); }

    /// <summary>By which share of the hit chance it grows with each miss.</summary>
    public float MissHitChanceMultiplier { get; init; }

    public IReadOnlyDictionary<EquipmentSlotType, IReadOnlyList<EquipmentVariant>> Variants { get; init; } =
        new Dictionary<EquipmentSlotType, IReadOnlyList<EquipmentVariant>>();

    /// <summary>What he comes with this time; null when he has nothing for a slot.</summary>
    public EquipmentData? Draw(EquipmentSlotType slot, RandomSource random) =>
        Variants.GetValueOrDefault(slot) is { Count: > 0 } choice ? random.Pick(choice).Draw(random) : null;

    /// <summary>The same opponent with what settings change in him.</summary>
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
