using Farshot.Game.App.Levels;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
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
    IPersonsProvider persons,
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
        var rival = mode switch
        {
            GameModeType.Survival => survival.Opponent,
            GameModeType.Rudiro => ranked.Opponent,
            _ => null,
        };
        var draft = CreateDraft(mode, rival, weapon, progress, arena, level);
        return Complete(weapon, draft, rival?.EnemyData ?? DrawCharacter());
    }

    /// <summary>The equipment that a member of a tourney is seen with in its match against the player. The strength is that of <see cref="GetEnemyData"/>.</summary>
    public BattleItemsSet GetRankedEnemyData(IRankedMember member, EquipmentSlotType weapon)
    {
        var mode = modes.GetCurrentMode();
        var draft = FollowsPower && mode is not GameModeType.MainProgression ? byPower.CreateEqual(weapon, mode)
            : FollowsWinRate ? byWinRate.Create(weapon, RankedHitChanceLimit)
            : byLevel.Create(weapon, member);
        return draft.Items;
    }

    private OpponentDraft CreateDraft(
        GameModeType mode, IRankedMember? rival, EquipmentSlotType weapon, TournamentInfo progress, TournamentData arena, LevelData? level)
    {
        if (FollowsPower) return byPower.Create(weapon, mode);
        if (FollowsWinRate) return byWinRate.Create(weapon, mode is GameModeType.MainProgression ? arena.HitChanceLimit : RankedHitChanceLimit);
        return rival is null ? byLevel.Create(weapon, progress, arena, level) : byLevel.Create(weapon, rival);
    }

    /// <summary>The name and face of a random person.</summary>
    private EnemyData DrawCharacter()
    {
        var person = persons.GetPersonsHolder(PersonsUsagePlace.Tournaments).GetRandomPerson();
        return new() { Name = person.Name, Body = person.Body };
    }

    /// <summary>Fills missing equipment, so that every opponent has a weapon and clothes.</summary>
    private Opponent Complete(EquipmentSlotType weapon, OpponentDraft draft, EnemyData character) => new(
        draft.Items.Weapon ?? GetAny(weapon),
        draft.Items.Glasses ?? GetAny(EquipmentSlotType.Glasses),
        draft.Items.Uniform ?? GetAny(EquipmentSlotType.Uniform),
        draft.HitChance, draft.MissHitChanceMultiplier, character, draft.IsSmurf, draft.IsOverrideHitChance);

    /// <summary>The player's own item for a slot, or else the most basic one.</summary>
    private EquipmentData GetAny(EquipmentSlotType slot) =>
        inventory.GetEquippedItemByType(slot) is { } own ? new(own.Id, own.Level, own.Stars)
        : new(items.GetPlainest(slot)?.Id ?? "");
}
