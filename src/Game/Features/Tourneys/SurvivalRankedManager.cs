using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Features.Tourneys.Saves;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>
/// Manager of the survival tourney: three rounds on pillars, with wounds kept between them. Elimination in the first round gives
/// no reward; later places are paid. One rematch is available for a video.
/// </summary>
public sealed class SurvivalRankedManager(
    RankedMembers members,
    ISurvivalRules rules,
    ISurvivalReports reports,
    Lazy<SideMatchStarter> matches,
    ArenaLoader arenas,
    LoadingManager loading,
    ILeaguesExperienceHandler leaguePoints,
    SurvivalStageSave save,
    RandomSource random) : BaseRankedManager(members, PersonsUsagePlace.Survival, random), ISurvivalRankedManager, IInitialize
{
    public const string Id = "Survival Tourney";
    private const int VictoriesRequired = 3; // places on the podium that complete the tourney

    private readonly Dictionary<IRankedMember, float> healths = [];
    private readonly List<EquipmentSlotType> weapons = []; // of the rounds so far
    private readonly Dictionary<string, IReadOnlyList<CachedProjectile>> stuck = [];
    private bool isRematch;

    /// <summary>Counted from 1; stays at the last round after the final.</summary>
    public int CurrentRound => Math.Min((Bracket?.Round ?? 0) + 1, Rounds);
    public int LastSpentEnergy { get; private set; }
    public bool CanRematch => !isRematch;

    /// <summary>Identifies the run in analytics; a rematch belongs to the same run.</summary>
    public Guid CurrentGuid { get; private set; }

    public bool IsPlayersFirstTurn { get; set; } = true;

    /// <summary>The player's health at the end of the last round, and its maximum.</summary>
    public float PlayerLastHealth { get; set; }
    public float PlayerMaxHealth { get; set; }

    public override IReadOnlyList<string> Prizes => [$"+{rules.MatchResultKeyPrizes[0]}", $"+{rules.MatchResultPointsPrizes[0]}"];

    /// <summary>How many projectiles may stick in an opponent at the start, by round from the second; the upper limit is excluded.</summary>
    public IReadOnlyList<(int Min, int Max)> HitProjectileCounts =>
        [.. rules.HealthProjectile.Select(static setup => (setup.MinHitProjectileCount, setup.MaxHitProjectileCount))];

    /// <summary>The projectiles of earlier rounds that stick in the player, by weapon.</summary>
    public IReadOnlyDictionary<string, IReadOnlyList<CachedProjectile>> CachedProjectiles => stuck;

    /// <summary>The player's final place, counted from 0; null while there is none.</summary>
    public int? PlaceIndex
    {
        get
        {
            if (Bracket is not { } bracket) return null;
            var roundsLeft = Rounds - bracket.Round;
            if (bracket.IsOut(bracket.Members[0])) return roundsLeft < Rounds ? roundsLeft : null; // no place after a defeat in the first round
            return roundsLeft == 0 ? 0 : null;
        }
    }

    protected override string? EnemySet => rules.EnemyConfigId;

    /// <summary>Every second run uses the ice version of the arena.</summary>
    private bool IsFrozen => CurrentGuid.ToByteArray()[0] % 2 == 1;

    public void Initialize() => loading.OnMainMenuLoadStarted += CompleteMatch;

    public Task<bool> StartMatch(int energy)
    {
        (isRematch, LastSpentEnergy, CurrentGuid) = (false, energy, Guid.NewGuid());
        return Start();
    }

    public Task<bool> Restart()
    {
        if (isRematch) return Task.FromResult(false);
        isRematch = true;
        return Start();
    }

    public Task<bool> PlayRound()
    {
        var pillars = LevelScene.Of(arenas, "survival_pillars", CurrentRound, change: IsFrozen ? FrozenPillars.Freeze : null);
        return matches.Value.Open(new LoadingData(pillars, new(SceneNames.Survival, LoadMode.Additive)) { Screen = LoadingScreenNames.RankedSurvival });
    }

    public override void StartAtRound(int round)
    {
        (isRematch, CurrentGuid) = (false, Guid.NewGuid());
        Begin();
        while (CurrentRound < Math.Min(round, Rounds))
        {
            weapons.Add(EquipmentSlotType.Bow);
            (PlayerLastHealth, PlayerMaxHealth) = (1 - 0.15f * CurrentRound, 1);
            SettleOtherDuels();
            MarkMemberEliminated(Opponent!);
            ProceedToNextRound();
        }
    }

    /// <summary>Starts the next round. The player keeps the remaining health; the bots' health is drawn within served limits.</summary>
    public void ProceedToNextRound()
    {
        Bracket!.ProceedToNextRound();
        if (Bracket.Round == Rounds) return;
        healths.Clear();
        var setup = rules.HealthProjectile[Math.Min(Bracket.Round, rules.HealthProjectile.Count) - 1];
        foreach (var member in Bracket.Alive)
            healths[member] = !member.IsPlayer
                ? Random.Range(setup.MinHealthNorm, setup.MaxHealthNorm) : PlayerMaxHealth > 0 ? PlayerLastHealth / PlayerMaxHealth : 1;
    }

    public void CompleteMatch() => MatchIsRunning = false;

    /// <summary>Counts a survival that ended on the podium. When enough are counted, the tourney is complete and the count starts anew.</summary>
    public void CompleteRankedStage(bool isWin)
    {
        if (!isWin) return;
        save.SaveData.Progress++;
        save.Save();
        if (save.SaveData.Progress < VictoriesRequired) return;
        save.SaveData.Progress = 0;
        save.Save();
    }

    /// <summary>The fighters on the podium, the best first. The player's place is kept even while other duels are undecided.</summary>
    public IReadOnlyList<IRankedMember> GetWinners()
    {
        List<IRankedMember> best = [.. Enumerable.Range(1, 4).Select(Bracket!.GetMemberByPlacement).Where(static member => !member.IsPlayer).Take(2)];
        best.Insert(PlaceIndex ?? 0, Bracket.Members[0]);
        return best;
    }

    /// <summary>Keys and trophies; null for an unpaid place.</summary>
    /// <param name="place">Counted from 0; -1 for none.</param>
    public IReadOnlyList<ItemReward>? GetRewardForPlace(int place)
    {
        if (place >= 0 && place < rules.MatchResultKeyPrizes.Count && place < rules.MatchResultPointsPrizes.Count)
            return [new(Constants.Currencies.SurvivalKeys, rules.MatchResultKeyPrizes[place]),
                new(Constants.Currencies.SurvivalTrophy, rules.MatchResultPointsPrizes[place])];
        Log.Warning($"Invalid index {place}: Out of bounds for reward arrays.");
        return null;
    }

    public override float? GetCarriedHealth(IRankedMember member) => healths.GetValueOrDefault(member, 1);

    public float GetHealthNorm(Character fighter) =>
        fighter.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value is { } member ? healths.GetValueOrDefault(member, 1) : 1;

    /// <summary>Sets the kind of weapon that all fighters use in this round.</summary>
    public void AddRoundWeapon(EquipmentSlotType weapon) => weapons.Add(weapon);

    /// <summary>The weapons of the opponents in a finished round, counted from 0.</summary>
    public IReadOnlyList<string> GetAvailableWeapons(int round) => round >= weapons.Count ? []
        : [.. Bracket!.Members.SelectMany(member => member.EnemyData?.Variants.GetValueOrDefault(weapons[round]) ?? [])
            .Select(static variant => variant.ItemId).Distinct()];

    /// <summary>Saves a projectile stuck in the player for the next rounds.</summary>
    public void CacheProjectile(string weapon, CachedProjectile projectile) => stuck[weapon] = [.. stuck.GetValueOrDefault(weapon) ?? [], projectile];

    private async Task<bool> Start()
    {
        Begin();
        var isOpen = false;
        try { return isOpen = await PlayRound(); }
        finally
        {
            if (isOpen) reports.CountMatch();
            else CompleteMatch(); // otherwise the next duel would count as one of a survival
        }
    }

    protected override void Begin()
    {
        leaguePoints.ClearTemporaryExp();
        base.Begin();
        healths.Clear();
        weapons.Clear();
        stuck.Clear();
    }

    /// <summary>A projectile that sticks in a body.</summary>
    /// <param name="RootName">The name of the limb.</param>
    /// <param name="LocalRotationEuler">In degrees.</param>
    public sealed record CachedProjectile(string RootName, Vector3 Offset, Vector3 LocalRotationEuler);
}
