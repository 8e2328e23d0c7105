using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Generates opponents as configured by the levels, and occasionally a much stronger one (smurf); in tourneys as configured by its members.</summary>
public sealed class LevelOpponents(EnemyDatabase enemies, RandomSource random)
{
    public OpponentDraft Create(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        var isSmurf = IsSmurfLevel(progress, arena);
        var enemy = enemies.GetEnemyById(isSmurf ? random.Pick(arena.SmurfEnemies) : level?.EnemyDataId) ?? new();
        BattleItemsSet set = new(enemy.Draw(weapon, random), enemy.Draw(EquipmentSlotType.Glasses, random), enemy.Draw(EquipmentSlotType.Uniform, random));
        var (chance, growth) = level is null || enemy.IsOverrideHitChance
            ? (enemy.HitChance, enemy.MissHitChanceMultiplier) : (level.HitChance, level.MissHitChanceMultiplier);
        return new(set, chance, growth, isSmurf, enemy.IsOverrideHitChance);
    }

    /// <summary>A member of a tourney, in the clothes worn there.</summary>
    public OpponentDraft Create(EquipmentSlotType weapon, IRankedMember member)
    {
        var enemy = member.EnemyData ?? new();
        BattleItemsSet set = new(enemy.Draw(weapon, random), member.Worn?.Glasses, member.Worn?.Uniform);
        return new(set, enemy.HitChance, enemy.MissHitChanceMultiplier);
    }

    /// <summary>Decides whether the next opponent is a much stronger one, and records that in the arena's progress. Call it once for a match.</summary>
    private bool IsSmurfLevel(TournamentInfo progress, TournamentData arena)
    {
        var (played, last) = (progress.PlayedLevelsCount, progress.LastSmurfLevel);
        var isProtected = played <= arena.StartProtectedAmount || last != 0 && played <= last + arena.AfterSmurfProtectedAmount;
        if (isProtected || arena.SmurfEnemies.Count == 0) return false;
        if (played - last <= arena.MaxGamesWithoutSmurf && (arena.SmurfChance <= 0 || random.Range(0, 101) > arena.SmurfChance)) return false;
        progress.LastSmurfLevel = played;
        return true;
    }
}
