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
/// Decides who waits in the next match. He is as strong as the player's progress asks for; or, by the settings, he follows the
/// player's luck; or he is the one whom the level names.
/// </summary>
public sealed class MatchDifficultyManager(
    PowerOpponents byPower,
    LuckOpponents byLuck,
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
    private bool FollowsLuck => configs.Get<MatchGameplayConfig>().DynamicDifficulty;

    /// <summary>The opponent of the next match.</summary>
    public Opponent GetEnemyData(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        var own = GetLadderEnemyData(weapon, progress, arena, level);
        return Complete(weapon, modes.GetCurrentMode() is GameModeType.MainProgression ? own : GetRankedEnemyData(weapon, own));
    }

    private OpponentDraft GetLadderEnemyData(EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        if (!FollowsPower && !FollowsLuck) return byLevel.Create(weapon, progress, arena, level);
        var opponent = FollowsPower ? byPower.CreateForLadder(weapon) : byLuck.Create(weapon, arena.HitChanceLimit);
        return opponent with { Character = enemies.GetEnemyById(level?.EnemyDataId) };
    }

    /// <summary>The opponent of a ranked match: as strong as the player or somewhat weaker, where opponents are not simply who they are.</summary>
    /// <param name="own">Who he is, with what he would bring by himself.</param>
    private OpponentDraft GetRankedEnemyData(EquipmentSlotType weapon, OpponentDraft own)
    {
        var mode = modes.GetCurrentMode();
        var character = (mode is GameModeType.Survival ? survival.Opponent : ranked.Opponent)?.EnemyData ?? own.Character;
        if (!FollowsPower && !FollowsLuck) return own with { Character = character };
        var opponent = FollowsPower ? byPower.CreateForTourney(weapon, mode) : byLuck.Create(weapon, RankedHitChanceLimit);
        return opponent with { Character = character };
    }

    /// <summary>Nobody comes without a weapon or undressed.</summary>
    private Opponent Complete(EquipmentSlotType weapon, OpponentDraft draft) => new(
        draft.Items.Weapon ?? GetAny(weapon),
        draft.Items.Glasses ?? GetAny(EquipmentSlotType.Glasses),
        draft.Items.Uniform ?? GetAny(EquipmentSlotType.Uniform),
        draft.HitChance, draft.MissHitChanceMultiplier, draft.Character, draft.IsSmurf);

    /// <summary>What the player himself has for a slot, or else the plainest thing that there is.</summary>
    private EquipmentData GetAny(EquipmentSlotType slot) =>
        inventory.GetEquippedItemByType(slot) is { } own ? new(own.Id, own.Level, own.Stars)
        : new(items.GetItemsIEnumerable().Where(item => item.SlotType == slot).MinBy(static item => item.Rarity)?.Id ?? "");
}
