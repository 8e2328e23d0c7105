using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Selects the opponent of the next match: by the player's progress, or, depending on the settings, by the win rate or as
/// configured by the level.
/// </summary>
public sealed class MatchDifficultyManager(
    PowerOpponents byPower,
    WinRateOpponents byWinRate,
    LevelOpponents byLevel,
    EnemyDatabase enemies,
    ILevelProgressionModeProvider modes,
    IRankedManager ranked,
    ISurvivalRankedManager survival,
    InventoryManager inventory,
    ItemsManager items,
    RemoteConfigsManager configs)
{
    private const int RankedHitChanceLimit = 50;

    private bool FollowsPower => configs.Get<LevelProgressionPowerConfig>().IsEnabled;
    private bool FollowsWinRate => configs.Get<MatchGameplayConfig>().DynamicDifficulty;

    /// <summary>The opponent of the next match.</summary>
    public Opponent GetEnemyData(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        var mode = modes.GetCurrentMode();
        var isLadder = mode is GameModeType.MainProgression;
        var character = isLadder ? null : (mode is GameModeType.Survival ? survival.Opponent : ranked.Opponent)?.EnemyData;
        if (!FollowsPower && !FollowsWinRate)
        {
            var own = byLevel.Create(weapon, progress, arena, level);
            return Complete(weapon, own with { Character = character ?? own.Character });
        }
        var equipped = (isLadder, FollowsPower) switch
        {
            (true, true) => byPower.CreateForLadder(weapon),
            (false, true) => byPower.CreateForTourney(weapon, mode),
            _ => byWinRate.Create(weapon, isLadder ? arena.HitChanceLimit : RankedHitChanceLimit),
        };
        return Complete(weapon, equipped with { Character = character ?? enemies.GetEnemyById(level?.EnemyDataId) });
    }

    /// <summary>Fills missing equipment, so that every opponent has a weapon and clothes.</summary>
    private Opponent Complete(EquipmentSlotType weapon, OpponentDraft draft) => new(
        draft.Items.Weapon ?? GetAny(weapon),
        draft.Items.Glasses ?? GetAny(EquipmentSlotType.Glasses),
        draft.Items.Uniform ?? GetAny(EquipmentSlotType.Uniform),
        draft.HitChance, draft.MissHitChanceMultiplier, draft.Character, draft.IsSmurf, draft.IsOverrideHitChance);

    /// <summary>The player's own item for a slot, or else the most basic one.</summary>
    private EquipmentData GetAny(EquipmentSlotType slot) =>
        inventory.GetEquippedItemByType(slot) is { } own ? new(own.Id, own.Level, own.Stars)
        : new(items.GetPlainest(slot)?.Id ?? "");
}
