using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Decides who waits in the next match. He is as strong as the player's progress asks for; or, by the settings, he follows the
/// player's luck; or he is the one whom the level names.
/// </summary>
public sealed class MatchDifficultyManager(
    EnemyPowerGenerator powerGenerator,
    DifficultyScenarioCalculator scenarios,
    EnemyEquipmentProvider equipment,
    EnemyDatabase enemies,
    MatchDifficultyConfig tuning,
    LevelProgressionManager levels,
    ILevelProgressionModeProvider modes,
    IRankedManager ranked,
    ISurvivalRankedManager survival,
    GameplayManager games,
    InventoryManager inventory,
    ItemsCombatHelper combat,
    ItemsManager items,
    RemoteConfigsManager configs,
    RandomSource random)
{
    private const int LeastRankedPower = 100;
    private const int RankedHitChanceLimit = 50;

    private LevelProgressionPowerConfig Power => configs.Get<LevelProgressionPowerConfig>();
    private MatchGameplayConfig Config => configs.Get<MatchGameplayConfig>();

    /// <summary>The opponent of the next match of the ladder.</summary>
    public Opponent GetEnemyData(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        if (!Power.IsEnabled && !Config.DynamicDifficulty) return GetLevelOpponent(weapon, progress, arena, level);
        var opponent = Power.IsEnabled ? GetLevelProgressionOpponent(weapon) : GetDynamicOpponent(weapon, arena.HitChanceLimit);
        return opponent with { Character = enemies.GetEnemyById(level?.EnemyDataId) };
    }

    /// <summary>The opponent of a ranked match: as strong as the player or somewhat weaker, where opponents are not simply who they are.</summary>
    /// <param name="own">Who he is, with what he would bring by himself.</param>
    public Opponent GetRankedEnemyData(EquipmentSlotType weapon, Opponent own)
    {
        var mode = modes.GetCurrentMode();
        if ((mode is GameModeType.Survival ? survival.Opponent : ranked.Opponent)?.EnemyData is { } member) own = own with { Character = member };
        if (!Power.IsEnabled || mode is GameModeType.MainProgression)
            return Config.DynamicDifficulty ? GetDynamicOpponent(weapon, RankedHitChanceLimit) with { Character = own.Character } : own;
        var player = combat.CalculatePlayerCombatPower(weapon);
        var power = Math.Max((int)MathF.Round(player * (mode is GameModeType.Rudiro ? ranked.PowerMultiplier : 1)), LeastRankedPower);
        var shooting = mode is GameModeType.Survival ? Power.Survival : Power.Rudiro;
        Log.Info($"[LevelProgression] {mode} Mode - Player Power: {player}, Target: {power}");
        return Complete(weapon, powerGenerator.GenerateEquipment(power, weapon, levels.CurrentLevel), shooting.HitChance,
            shooting.MissHitChanceMultiplier) with
        { Character = own.Character };
    }

    private Opponent GetLevelProgressionOpponent(EquipmentSlotType weapon)
    {
        var level = levels.CurrentLevel;
        var row = Power.PowerTable.GetKeyEntry(level);
        var power = (int)MathF.Round(Power.PowerTable.GetTargetPower(level));
        Log.Info($"[LevelProgression] Generating enemy for Level {level}, Target Power: {power}, Weapon: {weapon}");
        return Complete(weapon, powerGenerator.GenerateEquipment(power, weapon, level), row.HitChance, row.MissHitChanceMultiplier);
    }

    private Opponent GetDynamicOpponent(EquipmentSlotType weapon, int hitChanceLimit)
    {
        var chance = Math.Min(tuning.EvaluateHitChance(games.WinRate, games.GlobalGamesWon / (float)Config.ClampedWinsValue), hitChanceLimit);
        DifficultyLogger.Log($"Hit chance: {chance}. Win rate: {games.WinRate}. Games won: {games.GlobalGamesWon}");
        var set = equipment.GetEquipment(scenarios.CalculateScenario(), weapon);
        return Complete(weapon, set, (int)chance, tuning.MissHitChanceMultiplier);
    }

    private Opponent GetLevelOpponent(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        var isSmurf = IsSmurfLevel(progress, arena);
        var enemy = enemies.GetEnemyById(isSmurf ? random.Pick(arena.SmurfEnemies) : level?.EnemyDataId) ?? new();
        BattleItemsSet set = new(enemy.Draw(weapon, random), enemy.Draw(EquipmentSlotType.Glasses, random), enemy.Draw(EquipmentSlotType.Uniform, random));
        var (chance, growth) = level is null || enemy.IsOverrideHitChance
            ? (enemy.HitChance, enemy.MissHitChanceMultiplier) : (level.HitChance, level.MissHitChanceMultiplier);
        return Complete(weapon, set, chance, growth) with { Character = enemy, IsSmurf = isSmurf };
    }

    /// <summary>Whether somebody much stronger waits. The arena remembers when it was the last time.</summary>
    private bool IsSmurfLevel(TournamentInfo progress, TournamentData arena)
    {
        var (played, last) = (progress.PlayedLevelsCount, progress.LastSmurfLevel);
        var isProtected = played <= arena.StartProtectedAmount || last != 0 && played <= last + arena.AfterSmurfProtectedAmount;
        if (isProtected || arena.SmurfEnemies.Count == 0) return false;
        if (played - last <= arena.MaxGamesWithoutSmurf && random.Range(0, 100) >= arena.SmurfChance) return false;
        progress.LastSmurfLevel = played;
        return true;
    }

    /// <summary>Nobody comes without a weapon or undressed.</summary>
    private Opponent Complete(EquipmentSlotType weapon, BattleItemsSet set, int hitChance, float growth) => new(
        set.Weapon ?? GetAny(weapon), set.Glasses ?? GetAny(EquipmentSlotType.Glasses), set.Uniform ?? GetAny(EquipmentSlotType.Uniform), hitChance, growth);

    /// <summary>What the player himself has for a slot, or else the plainest thing that there is.</summary>
    private EquipmentData GetAny(EquipmentSlotType slot) =>
        inventory.GetEquippedItemByType(slot) is { } own ? new(own.Id, own.Level, own.Stars)
        : new(items.GetItemsIEnumerable().Where(item => item.SlotType == slot).MinBy(static item => item.Rarity)?.Id ?? "");
}
