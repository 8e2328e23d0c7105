using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Items;

/// <summary>Filter for retired equipment: players only receive active items, anything else is replaced by another item of its rarity.</summary>
public sealed class IllegalItemSafeguard(ItemsManager items, RemoteConfigsManager settings, RandomSource random)
{
    private readonly Dictionary<string, string> replacements = [];
    private readonly CountedLock suppressions = new();
    private HashSet<string>? valid;

    /// <summary>Ids of all active equipment.</summary>
    public IReadOnlySet<string> Allowed => valid ??=
        [.. ActiveItemRemoteConfig.Slots.SelectMany(slot => Enum.GetValues<RarityType>().SelectMany(rarity => Pool(rarity, slot)))];

    /// <summary>The id itself, or its replacement, which stays the same until the game is closed.</summary>
    public string ValidateAndReplace(string id)
    {
        if (suppressions.IsHeld || items.GetItem(id) is not { HasRarity: true, SlotType: not EquipmentSlotType.Unset } item) return id;
        if (Allowed.Contains(id)) return id;
        if (replacements.TryGetValue(id, out var known)) return known;

        var illegal = $"[IllegalItemSafeguard] Illegal equipment detected: '{id}' (rarity={item.Rarity}, slot={item.SlotType}).";
        var pool = Pool(item.Rarity, item.SlotType);
        if (pool.Count == 0)
        {
            pool = [.. ActiveItemRemoteConfig.Slots.SelectMany(slot => Pool(item.Rarity, slot))];
            if (pool.Count > 0) illegal += " No same-slot replacement available.";
        }
        if (pool.Count == 0)
        {
            Log.Error($"{illegal} No replacement available.");
            return id;
        }
        var replacement = replacements[id] = random.Pick(pool);
        Log.Error($"{illegal} Replaced with '{replacement}'.");
        return replacement;
    }

    /// <summary>Disables the filter until the result and all other requests are disposed; for opponents and tools.</summary>
    public IDisposable Suppress() => suppressions.Take();

    private List<string> Pool(RarityType rarity, EquipmentSlotType slot) =>
        [.. settings.Get<ActiveItemRemoteConfig>().Pool(rarity, slot).Select(items.GetItemId).OfType<string>()];
}
