/*
 * Two entry points settle a target power and share the rest: Generate turns it into equipment for
 * the given weapon slot, and GetHitChance picks the hit chance and its growth by mode. They differ
 * only in the power's source, the level's table or the player's own equipment. Both return a draft
 * whose equipment may have gaps.
 */
using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Generates opponents with the combat power for the player's progress (in the Ring Cup also for the round), or with the player's own.</summary>
public sealed class PowerOpponents(
    EnemyPowerGenerator generator, LevelProgressionManager levels, ItemsCombatHelper combat, IRankedManager ranked, RemoteConfigsManager configs)
{
    private const int LeastPlayerPower = 100;

    private LevelProgressionPowerConfig Config => configs.Get<LevelProgressionPowerConfig>();

    public OpponentDraft Create(EquipmentSlotType weapon, GameModeType mode)
    {
        var level = levels.CurrentLevel;
        // Only Rudiro scales the table's power, so ranked.PowerMultiplier has no effect in other
        // modes.
        var factor = mode is GameModeType.Rudiro ? ranked.PowerMultiplier : 1;
        // Rounding comes before the cast, which alone would cut off the fraction: 150 × 1.25 =
        // 187.5 becomes 188, not 187.
        var power = (int)MathF.Round(Config.PowerTable.GetTargetPower(level) * factor);
        Log.Info($"[LevelProgression] Generating enemy for Level {level}, Target Power: {power}, Weapon: {weapon}");
        var worn = Generate(power, weapon, level);
        var (chance, growth) = GetHitChance(mode, level);
        Log.Info($"[LevelProgression] Enemy generated with Hit Chance: {chance}%");
        // IsOverrideHitChance keeps its default of true, so this hit chance applies instead of the
        // level's.
        return new(worn, chance, growth);
    }

    /// <summary>An opponent for a tourney, as strong as the player.</summary>
    public OpponentDraft CreateEqual(EquipmentSlotType weapon, GameModeType mode)
    {
        // The lower bound keeps a weakly equipped player from getting an opponent below 100: 60
        // becomes 100, while 240 stays 240.
        var (level, power) = (levels.CurrentLevel, Math.Max(combat.CalculatePlayerCombatPower(weapon), LeastPlayerPower));
        Log.Info($"[LevelProgression] {mode} Mode - Player Power: {power}, Target: {power}");
        var worn = Generate(power, weapon, level);
        var (chance, growth) = GetHitChance(mode, level);
        Log.Info($"[LevelProgression] {mode} Enemy generated - Hit Chance: {chance}%");
        return new(worn, chance, growth);
    }

    /// <summary>
    /// Survival and Rudiro have fixed values in the config; only the other modes depend on the
    /// level.
    /// </summary>
    private (int Chance, float Growth) GetHitChance(GameModeType mode, int level)
    {
        var row = Config.PowerTable.GetKeyEntry(level);
        return mode switch
        {
            GameModeType.Survival => (Config.Survival.HitChance, Config.Survival.MissHitChanceMultiplier),
            GameModeType.Rudiro => (Config.Rudiro.HitChance, Config.Rudiro.MissHitChanceMultiplier),
            _ => (row.HitChance, row.MissHitChanceMultiplier),
        };
    }

    /// <summary>
    /// A missing piece is logged but stays null in the returned set, so users of the draft must
    /// expect it.
    /// </summary>
    private BattleItemsSet Generate(int power, EquipmentSlotType weapon, int level)
    {
        var worn = generator.GenerateEquipment(power, weapon, level);
        if (worn.Glasses is null) Log.Error("[LevelProgression] No Glasses generated! Using default.");
        if (worn.Uniform is null) Log.Error("[LevelProgression] No Uniform generated! Using default.");
        return worn;
    }
}
