using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// The ladder of arenas. Before each match it settles where it is played, with what, against whom and for what; afterwards it
/// keeps how the player does in each arena.
/// </summary>
public sealed class TournamentsManager(
    GameplayManager games,
    ArenaPlacementResolver placements,
    LevelSetupByWinsResolver setups,
    ArenaLevels levels,
    TournamentsDatabase arenas,
    TournamentInfos infos,
    MatchDifficultyManager difficulty,
    ILevelProgressionModeProvider modes,
    EconomyManager economy,
    InventoryManager inventory,
    EquipmentProvider equipment,
    ItemsCombatHelper combat,
    IllegalItemSafeguard safeguard,
    ITutorialManager tutorials,
    RemoteConfigsManager configs,
    RandomSource random) : ITournamentsManager
{
    private static readonly EquipmentSlotType[] Weapons = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    private EquipmentSlotType debugWeaponType;

    // For trying things out: they take the place of what the player's wins and the settings say.
    public int? DebugLevel { get; set; }
    public string? DebugTournamentId { get; set; }

    public TemporaryLevelInfo? TemporaryLevelInfo { get; private set; }

    /// <summary>The arena of the next match. A win can change it; the match just played keeps its own.</summary>
    public string SelectedTournamentId => DebugTournamentId ?? placements.Resolve(Wins).ArenaId;

    public TournamentInfo SelectedTournamentInfo => infos.Get(SelectedTournamentId);

    private int Wins => DebugLevel ?? games.GlobalGamesWon;

    /// <summary>All arenas from the first to the last.</summary>
    public IReadOnlyList<string> TournamentKeys => placements.ArenaOrder;

    public TournamentInfo GetTournamentInfo(string arenaId) => infos.Get(arenaId);

    public LevelData? GetSelectedLevelData() => DebugTournamentId is { } arena ? levels.Find(arena, DebugLevel ?? 0) : levels.Find(Wins);

    /// <summary>Has all matches from the next one on fought with one kind of weapon; unset ends that.</summary>
    public void DebugForceWeapon(EquipmentSlotType weaponType) => debugWeaponType = weaponType;

    /// <summary>Settles the next match.</summary>
    /// <param name="forcedWeaponType">With what it has to be fought; unset to have it chosen.</param>
    public TemporaryLevelInfo ComputeTemporaryLevelInfo(EquipmentSlotType forcedWeaponType = EquipmentSlotType.Unset)
    {
        var arenaId = SelectedTournamentId;
        var arena = arenas.GetTournamentById(arenaId);
        var progress = infos.Get(arenaId);
        var weapon = ChooseWeapon(forcedWeaponType, arena.WeaponTypeOnSpecificWinsCount.GetValueOrDefault(progress.WonLevelsCount));
        var level = GetSelectedLevelData();
        var opponent = difficulty.GetEnemyData(weapon, progress, arena, level);
        if (modes.GetCurrentMode() is not GameModeType.MainProgression) opponent = difficulty.GetRankedEnemyData(weapon, opponent);
        BattleItemsSet worn = new(
            Weapon: equipment.GetEnemyEquipment(weapon, opponent.Weapon),
            Uniform: equipment.GetEnemyEquipment(EquipmentSlotType.Uniform, opponent.Uniform),
            Glasses: equipment.GetEnemyEquipment(EquipmentSlotType.Glasses, opponent.Glasses));
        games.SetEnemyName(opponent.Character?.Name ?? "");
        return TemporaryLevelInfo = new()
        {
            ArenaId = arenaId,
            LevelId = level?.Id ?? "",
            GamesWon = games.GlobalGamesWon,
            WeaponType = weapon,
            Enemy = opponent.Character,
            EnemyWeaponData = worn.Weapon,
            EnemyGlassesData = worn.Glasses,
            EnemyUniformData = worn.Uniform,
            HitChance = opponent.HitChance,
            MissHitChanceMultiplier = opponent.MissHitChanceMultiplier,
            EnemySmurfLogicApplied = opponent.IsSmurf,
            PlayerPower = combat.CalculatePlayerCombatPower(weapon),
            EnemyPower = combat.CalculateCombatPower(worn, isPlayer: false),
            WinMoney = economy.GetCurrentMatchWinMoney(),
            WinItems = InPlay(setups.IsEnabled ? setups.GetRewards(games.GlobalGamesWon)
                : ItemRewardData.Read(arena.SpecificRewardOnWinCount.GetValueOrDefault(progress.WonLevelsCount) ?? [])),
        };
    }

    public void PrepareFirstLoadLevelInfo()
    {
        if (tutorials.IsFirstLoadSequenceComplete) return;
        if (configs.Get<GameRemoteConfig>().SkipTutorialLevel)
            TemporaryLevelInfo = ComputeTemporaryLevelInfo() with { IsSkipTutorial = true, AllowsMovement = true };
        else PrepareTutorialLevelInfo();
    }

    /// <summary>The tutorial settles by itself who comes with what.</summary>
    public void PrepareTutorialLevelInfo() =>
        TemporaryLevelInfo = new() { IsTutorial = true, ArenaId = SelectedTournamentId, GamesWon = games.GlobalGamesWon, AllowsMovement = true };

    /// <summary>
    /// Counts the result of a match for its arena, and says whether it was not counted before: only then is there something to
    /// pay and to tell.
    /// </summary>
    public bool TryFinishMatch(TemporaryLevelInfo match, bool isWin)
    {
        if (match.IsFinished) return false;
        match.IsFinished = true;
        infos.Get(match.ArenaId).IncreasePlayedLevelsCount(isWin);
        infos.Save();
        return true;
    }

    /// <summary>Checked here, and not when they are given: what is shown is what the player gets.</summary>
    private List<ItemReward> InPlay(IReadOnlyList<ItemReward> rewards) =>
        [.. rewards.Select(reward => reward with { ItemId = safeguard.ValidateAndReplace(reward.ItemId) })];

    /// <summary>One that the player has ready, whatever the settings ask for.</summary>
    private EquipmentSlotType ChooseWeapon(EquipmentSlotType forced, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        if (debugWeaponType is not EquipmentSlotType.Unset) return debugWeaponType;
        if (forced is not EquipmentSlotType.Unset) return forced;
        var owned = Array.FindAll(Weapons, weapon => inventory.GetEquippedItemByType(weapon) is not null);
        foreach (var choice in new[] { setups.GetWeaponTypes(games.GlobalGamesWon), ofArena ?? [] })
            if (choice.Where(owned.Contains).ToList() is { Count: > 0 } weapons) return random.Pick(weapons);
        var any = equipment.GetWeaponType();
        return owned.Length == 0 || owned.Contains(any) ? any : random.Pick(owned);
    }
}
