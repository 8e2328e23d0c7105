using Farshot.Engine;
using Farshot.Game.Config.Levels;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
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
    LevelDatabase levelDatabase,
    TournamentInfos infos,
    MatchDifficultyManager difficulty,
    EconomyManager economy,
    InventoryManager inventory,
    ItemsCombatHelper combat,
    ITutorialManager tutorials,
    RemoteConfigsManager configs,
    RandomSource random) : ITournamentsManager
{
    private static readonly EquipmentSlotType[] Weapons = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    private readonly ArenaLevels levels = new(levelDatabase, placements);

    // For trying things out: they take the place of what the player's wins and the settings say.
    public int? DebugLevel { get; set; }
    public string? DebugTournamentId { get; set; }
    public EquipmentSlotType DebugWeaponType { get; set; }

    public TemporaryLevelInfo? TemporaryLevelInfo { get; private set; }

    /// <summary>The arena of the next match. A win can change it; the match just played keeps its own.</summary>
    public string SelectedTournamentId => DebugTournamentId ?? placements.Resolve(Wins).ArenaId;

    public TournamentInfo SelectedTournamentInfo => infos.Get(SelectedTournamentId);

    public string CurrentMatchArenaId => TemporaryLevelInfo is { ArenaId.Length: > 0 } match ? match.ArenaId : SelectedTournamentId;

    private int Wins => DebugLevel ?? games.GlobalGamesWon;

    /// <summary>All arenas from the first to the last.</summary>
    public IReadOnlyList<string> TournamentKeys => placements.ArenaOrder;

    public TournamentInfo GetTournamentInfo(string arenaId) => infos.Get(arenaId);

    public LevelData? GetSelectedLevelData() => DebugTournamentId is { } arena ? levels.Find(arena, DebugLevel ?? 0) : levels.Find(Wins);

    /// <summary>Settles the next match.</summary>
    /// <param name="forcedWeaponType">With what it has to be fought; unset to have it chosen.</param>
    public TemporaryLevelInfo ComputeTemporaryLevelInfo(EquipmentSlotType forcedWeaponType = EquipmentSlotType.Unset)
    {
        var arenaId = SelectedTournamentId;
        var weapon = ChooseWeapon(forcedWeaponType);
        var level = GetSelectedLevelData();
        var opponent = difficulty.GetOpponent(weapon);
        return TemporaryLevelInfo = new()
        {
            ArenaId = arenaId,
            LevelId = level?.Id ?? "",
            GamesWon = games.GlobalGamesWon,
            WeaponType = weapon,
            EnemyWeaponData = opponent.Weapon,
            EnemyGlassesData = opponent.Glasses,
            EnemyUniformData = opponent.Uniform,
            HitChance = opponent.HitChance,
            MissHitChanceMultiplier = opponent.MissHitChanceMultiplier,
            PlayerPower = combat.CalculatePlayerCombatPower(weapon),
            EnemyPower = combat.CalculateCombatPower(new(opponent.Weapon, opponent.Glasses, opponent.Uniform), isPlayer: false),
            WinMoney = economy.GetCurrentMatchWinMoney(),
            WinItems = setups.GetRewards(games.GlobalGamesWon),
        };
    }

    public void PrepareFirstLoadLevelInfo()
    {
        if (tutorials.IsFirstLoadSequenceComplete) return;
        TemporaryLevelInfo = configs.Get<GameRemoteConfig>().SkipTutorialLevel
            ? ComputeTemporaryLevelInfo() with { IsSkipTutorial = true, AllowsMovement = true }
            : new() { IsTutorial = true, ArenaId = SelectedTournamentId, GamesWon = games.GlobalGamesWon, AllowsMovement = true };
    }

    /// <summary>What winning the present match gives besides money; the same before and after it is counted.</summary>
    public IReadOnlyList<ItemReward> GetItemsWinReward() => TemporaryLevelInfo?.WinItems ?? [];

    /// <summary>The money for winning the present match.</summary>
    public int GetMoneyPrizeAmount() => TemporaryLevelInfo?.WinMoney ?? 0;

    public void SaveTournamentsInfo() => infos.Save();

    private EquipmentSlotType ChooseWeapon(EquipmentSlotType forced)
    {
        if (DebugWeaponType is not EquipmentSlotType.Unset) return DebugWeaponType;
        if (forced is not EquipmentSlotType.Unset) return forced;
        var owned = Weapons.Where(weapon => inventory.GetItems().Any(item => item.SlotType == weapon)).ToList();
        List<EquipmentSlotType> choice = [.. setups.GetWeaponTypes(games.GlobalGamesWon).Where(owned.Contains)];
        if (choice.Count == 0) choice = owned;
        return choice.Count == 0 ? EquipmentSlotType.Bow : random.Pick(choice);
    }
}
