using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Generates opponents with the combat power for the player's progress; in tourneys with the player's own.</summary>
public sealed class PowerOpponents(
    EnemyPowerGenerator generator, LevelProgressionManager levels, ItemsCombatHelper combat, IRankedManager ranked,
    RemoteConfigsManager configs)
{
    private const int LeastRankedPower = 100;

    private LevelProgressionPowerConfig Config => configs.Get<LevelProgressionPowerConfig>();

    public OpponentDraft CreateForLadder(EquipmentSlotType weapon)
    {
        var level = levels.CurrentLevel;
        var row = Config.PowerTable.GetKeyEntry(level);
        var power = Config.PowerTable.GetTargetPower(level);
        Log.Info($"[LevelProgression] Generating enemy for Level {level}, Target Power: {power}, Weapon: {weapon}");
        var worn = Generate(power, weapon, level);
        Log.Info($"[LevelProgression] Enemy generated with Hit Chance: {row.HitChance}%");
        return new(worn, row.HitChance, row.MissHitChanceMultiplier);
    }

    public OpponentDraft CreateForTourney(EquipmentSlotType weapon, GameModeType tourney)
    {
        var player = combat.CalculatePlayerCombatPower(weapon);
        var power = Math.Max((int)MathF.Round(player * (tourney is GameModeType.Rudiro ? ranked.PowerMultiplier : 1)), LeastRankedPower);
        var shooting = tourney is GameModeType.Survival ? Config.Survival : Config.Rudiro;
        Log.Info($"[LevelProgression] {tourney} Mode - Player Power: {power}, Target: {power}");
        var worn = Generate(power, weapon, levels.CurrentLevel);
        Log.Info($"[LevelProgression] {tourney} Enemy generated - Hit Chance: {shooting.HitChance}%");
        return new(worn, shooting.HitChance, shooting.MissHitChanceMultiplier);
    }

    private BattleItemsSet Generate(int power, EquipmentSlotType weapon, int level)
    {
        var worn = generator.GenerateEquipment(power, weapon, level);
        if (worn.Glasses is null) Log.Error("[LevelProgression] No Glasses generated! Using default.");
        if (worn.Uniform is null) Log.Error("[LevelProgression] No Uniform generated! Using default.");
        return worn;
    }
}
