using Farshot.Game.App.Levels;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// The ladder of arenas. Determines arena, weapon, opponent and rewards before each match, and saves the player's progress in each
/// arena afterwards.
/// </summary>
public sealed class TournamentsManager(
    GameplayManager games,
    ArenaPlacementResolver placements,
    ArenaLevels levels,
    TournamentsDatabase arenas,
    TournamentInfos infos,
    MatchDifficultyManager difficulty,
    MatchWeapons weapons,
    MatchPrizes prizes,
    EquipmentProvider equipment,
    ItemsCombatHelper combat,
    ITutorialManager tutorials,
    RemoteConfigsManager configs) : ITournamentsManager
{
    // Debugging: these override the level and arena that follow from the player's wins and the settings.
    public int? DebugLevel { get; set; }
    public string? DebugTournamentId { get; set; }

    public TemporaryLevelInfo? TemporaryLevelInfo { get; private set; }

    /// <summary>The arena of the next match. It can change with a win; the match just played keeps its own.</summary>
    public string SelectedTournamentId => DebugTournamentId ?? (placements.Resolve(Wins) is { ArenaId: { Length: > 0 } id } ? id : FallbackId);

    public TournamentInfo SelectedTournamentInfo => infos.Get(SelectedTournamentId);

    private TournamentsConfig.Body Served => configs.Get<TournamentsConfig>().JsonText;
    private string FallbackId => Served.TournamentsOrder?.FirstOrDefault(arenas.Ids.Contains) ?? arenas.Ids[0];

    private int Wins => DebugLevel ?? games.GlobalGamesWon;

    /// <summary>The ids of the arenas that testers can choose.</summary>
    public IReadOnlyList<string> TournamentKeys => arenas.Select(Served.TournamentDataIds);

    public TournamentInfo GetTournamentInfo(string arenaId) => infos.Get(arenaId);

    public EquipmentSlotType NextWeapon
    {
        get
        {
            var arena = arenas.GetTournamentById(SelectedTournamentId);
            return weapons.GetNext(games.GlobalGamesWon, arena.WeaponTypeOnSpecificWinsCount.GetValueOrDefault(SelectedTournamentInfo.WonLevelsCount));
        }
    }

    public LevelData? GetSelectedLevelData() => DebugTournamentId is { } arena ? levels.Find(arena, DebugLevel ?? 0) : levels.Find(Wins);

    /// <summary>Determines all settings of the next match.</summary>
    /// <param name="ownWeapon">The weapon type of a match outside the ladder; null takes the ladder's next one.</param>
    public TemporaryLevelInfo ComputeTemporaryLevelInfo(EquipmentSlotType? ownWeapon = null)
    {
        var arenaId = SelectedTournamentId;
        var arena = arenas.GetTournamentById(arenaId);
        var progress = infos.Get(arenaId);
        var weapon = ownWeapon ?? weapons.Take(games.GlobalGamesWon, arena.WeaponTypeOnSpecificWinsCount.GetValueOrDefault(progress.WonLevelsCount));
        var level = GetSelectedLevelData();
        var opponent = difficulty.GetEnemyData(weapon, progress, arena, level);
        BattleItemsSet worn = new(
            Weapon: equipment.GetEnemyEquipment(weapon, opponent.Weapon),
            Uniform: equipment.GetEnemyEquipment(EquipmentSlotType.Uniform, opponent.Uniform),
            Glasses: equipment.GetEnemyEquipment(EquipmentSlotType.Glasses, opponent.Glasses));
        games.SetEnemyName(opponent.Character.Name);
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
            IsOverrideHitChance = opponent.IsOverrideHitChance,
            EnemySmurfLogicApplied = opponent.IsSmurf,
            PlayerPower = combat.CalculatePlayerCombatPower(weapon),
            EnemyPower = combat.CalculateCombatPower(worn, isPlayer: false),
            WinMoney = prizes.DrawMoney(),
            WinItems = prizes.GetItems(games.GlobalGamesWon, arena, progress.WonLevelsCount),
        };
    }

    public void PrepareFirstLoadLevelInfo()
    {
        if (tutorials.IsFirstLoadSequenceComplete) return;
        if (configs.Get<GameRemoteConfig>().SkipTutorialLevel)
            TemporaryLevelInfo = ComputeTemporaryLevelInfo() with { IsSkipTutorial = true, AllowsMovement = true };
        else PrepareTutorialLevelInfo();
    }

    /// <summary>The tutorial chooses opponent and equipment itself.</summary>
    public void PrepareTutorialLevelInfo() =>
        TemporaryLevelInfo = new() { IsTutorial = true, ArenaId = SelectedTournamentId, GamesWon = games.GlobalGamesWon, AllowsMovement = true };

    /// <summary>
    /// Counts the result of a match for its arena. Returns false if it was counted before: rewards and analytics must then be
    /// skipped.
    /// </summary>
    public bool TryFinishMatch(TemporaryLevelInfo match, bool isWin)
    {
        if (match.IsFinished) return false;
        match.IsFinished = true;
        infos.Get(match.ArenaId).IncreasePlayedLevelsCount(isWin);
        infos.Save();
        return true;
    }
}
