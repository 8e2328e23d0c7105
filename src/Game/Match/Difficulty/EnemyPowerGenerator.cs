/*
 * Turns a target combat power into three item choices. The target is split into shares, and each
 * share goes through the same path: DrawRarity picks a rarity whose power range fits it, DrawItem
 * picks an item, and Upgrade raises level and stars while StatService still measures no more than
 * the share. The slots are independent, so power that one leaves unused is not passed to another,
 * and the total logged at the end can differ from the target.
 */
using Farshot.Engine;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Progression;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Generates an opponent's equipment for a combat power: splits it between weapon, uniform and glasses, draws an item for each,
/// and upgrades it as far as its share allows.
/// </summary>
public sealed class EnemyPowerGenerator(ItemsManager items, StatService stats, RemoteConfigsManager configs, RandomSource random)
{
    private EquipmentGenerationConfig Config => configs.Get<LevelProgressionPowerConfig>().Equipment;

    /// <param name="level">Determines how unevenly the power may be split.</param>
    public BattleItemsSet GenerateEquipment(int targetPower, EquipmentSlotType weaponType, int level)
    {
        // The row of this level bounds the random shares of weapon and uniform.
        var row = configs.Get<LevelProgressionPowerConfig>().PowerTable.GetKeyEntry(level);
        var weaponPower = DrawShare();
        var uniformPower = DrawShare();
        // Glasses take the remainder, so the three shares add up to the target exactly despite
        // rounding. For 1000, shares of 0.4 and 0.35 give 400, 350 and 250. The two drawn shares
        // must stay below 1 together, or nothing is left here.
        var glassesPower = targetPower - weaponPower - uniformPower;
        Log.Info($"[EnemyGen] ===== Generating equipment for target power: {targetPower} =====");
        Log.Info($"[EnemyGen] Distribution: Weapon={weaponPower}, {EquipmentSlotType.Uniform}={uniformPower}, {EquipmentSlotType.Glasses}={glassesPower}");
        BattleItemsSet set = new(
            Weapon: GenerateSlotEquipment(weaponType, weaponPower),
            Uniform: GenerateSlotEquipment(EquipmentSlotType.Uniform, uniformPower),
            Glasses: GenerateSlotEquipment(EquipmentSlotType.Glasses, glassesPower));
        var total = CalculateActualPower(set.Weapon) + CalculateActualPower(set.Uniform) + CalculateActualPower(set.Glasses);
        Log.Info($"[EnemyGen] Final: {total} / {targetPower} = {total / (float)targetPower:P0}");
        Log.Info("[EnemyGen] ===== Generation complete =====");
        return set;

        int DrawShare() => (int)MathF.Round(random.Range(row.MinPowerRandom, row.MaxPowerRandom) * targetPower);
    }

    /// <summary>
    /// Null only when the catalogue has no item for the slot; a missing rarity or whitelist match
    /// is bridged by DrawItem.
    /// </summary>
    private EquipmentData? GenerateSlotEquipment(EquipmentSlotType slot, int targetPower)
    {
        var option = DrawRarity(targetPower, Config.GetOptions(slot));
        Log.Info($"[PowerMatcher] GetEquipmentForPower: target={targetPower}, slot={slot}, rolled rarity={option.Rarity}");
        if (DrawItem(slot, option) is not { } item) return null;
        Log.Info($"[PowerMatcher] Selected {option.Rarity} {slot} item for {targetPower} power: {item.Id}");
        var data = Upgrade(item, targetPower);
        Log.Info($"[EnemyGen] {slot}: {data.ItemId} L{data.UpgradeLevel} ★{data.Stars} = {CalculateActualPower(data)} (target: {targetPower})");
        return data;
    }

    private int CalculateActualPower(EquipmentData? data) => stats.GetValueFromEquipmentData(data, Constants.Characteristics.CombatPower);

    private EquipmentGenerationConfig.RarityOption DrawRarity(int targetPower, IReadOnlyList<EquipmentGenerationConfig.RarityOption> options)
    {
        // Both limits are inclusive and ranges may overlap; the weights then decide between the
        // options that fit.
        var eligible = options.Where(option => option.MinPowerReq <= targetPower && targetPower <= option.MaxPowerReq).ToList();
        // A power outside all ranges falls back to Uncommon instead of failing.
        return random.PickByWeight(eligible, static option => option.Weight) ?? new() { Rarity = RarityType.Uncommon };
    }

    /// <summary>An item of the list; otherwise one of the rarity, or any for the slot.</summary>
    private Item? DrawItem(EquipmentSlotType slot, EquipmentGenerationConfig.RarityOption option)
    {
        var all = items.GetItemsIEnumerable().Where(item => item.SlotType == slot).ToList();
        var ofRarity = all.FindAll(item => item.Rarity == option.Rarity);
        // An empty whitelist means no restriction. A filled one narrows the rarity further and
        // cannot bring in items of another.
        var listed = option.Whitelist.Count == 0 ? ofRarity : ofRarity.FindAll(item => option.Whitelist.Contains(item.Id));
        if (listed.Count == 0) Log.Error($"[PowerMatcher] No {option.Rarity} {slot} item match the filter");
        if (ofRarity.Count == 0) Log.Error($"[PowerMatcher] No {option.Rarity} {slot} item found at all");
        // Takes the first list that is not empty, from the strictest to the widest, so the errors
        // logged above do not stop the generation.
        return new[] { listed, ofRarity, all }.FirstOrDefault(static choice => choice.Count > 0) is { } choice ? random.Pick(choice) : null;
    }

    /// <summary>Upgrades an item up to a combat power. One that is too strong already stays at its first level.</summary>
    private EquipmentData Upgrade(Item item, int targetPower)
    {
        // Starts from the default level and stars, which are the least this item can have.
        EquipmentData data = new(item.Id);
        var power = CalculateActualPower(data);
        if (power >= targetPower)
        {
            Log.Warning($"[PowerMatcher] Item {item.Id} base level power ({power}) exceeds target power ({targetPower}). No upgrades.");
            return data;
        }
        // Steps run in configured order, each repeated as often as it fits and continuing from the
        // last result, so coarse steps belong before fine ones. If 7 levels fit the power, a step
        // of 5 is taken once and a following step of 1 twice.
        foreach (var step in Config.UpgradeSteps)
        {
            while (true)
            {
                var next = data with
                {
                    UpgradeLevel = Math.Min(data.UpgradeLevel + step.Levels, item.MaxLevel),
                    Stars = Math.Min(data.Stars + step.Stars, item.MaxStars),
                };
                // Equality means that both caps are reached or the step adds nothing; without this
                // test the loop would not end. A step that overshoots is dropped whole, levels and
                // stars together, so the result stays within the target.
                if (next == data || CalculateActualPower(next) > targetPower) break;
                data = next;
            }
            if (data != new EquipmentData(item.Id)) Log.Info($"[PowerMatcher] Upgraded: {item.Id} to {data.Stars}★  {data.UpgradeLevel} level");
        }
        return data;
    }
}
