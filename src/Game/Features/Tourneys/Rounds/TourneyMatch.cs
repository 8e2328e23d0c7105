using Farshot.Engine;
using Farshot.Game.App.Habits;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Items;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Base match executor of a tourney's round: the player's duel, and beside it the duels of the remaining bots.</summary>
public abstract class TourneyMatch<TTourney>(MatchTemplate.Duel duel) : MatchGameplayExecutor(duel) where TTourney : BaseRankedManager
{
    private const double MostSecondsToGather = 8;

    [Inject] private readonly IRankedManager ring = null!;
    [Inject] private readonly UserHabitService habits = null!;
    [Inject] private readonly EquipmentProvider equipment = null!;
    [Inject] private readonly World world = null!;
    [Inject] private readonly MatchDifficultyManager difficulty = null!;

    [field: Inject] protected TTourney Tourney { get; } = null!;

    protected virtual bool IsPlayersFirstTurn => true;

    /// <summary>All rounds count as one match. A rematch is another one.</summary>
    protected sealed override bool KeepsCounts => Tourney.Bracket is { Round: > 0 };

    protected sealed override async Task Play(MatchGameplayDependencies match)
    {
        Func<Task>? showResult = null;
        using var _ = SettleWhenLeft(SettleOnce);
        if (Tourney.MatchIsRunning) SeatMembers(match);
        var others = Object.GetAllInTree<BackgroundDuel>().ToList();
        others.ForEach(static duel => duel.Prepare());
        PlaceFighters(match);
        Start.ArmFighters(Tourney.Opponent?.Worn);
        Start.PlayMusic();
        try { await Gather(match); }
        finally { Start.LiftLoadingScreen(); }
        await Prepare(match);
        await Start.ShowScreen();
        Start.Begin(LevelType.Ranked, needsConnection: ring is not { MatchIsRunning: true, IsTutorial: true });
        ReportStart();
        others.ForEach(static duel => duel.Begin());
        if (!IsPlayersFirstTurn) await Rounds.ExecuteEnemyTurn();
        await Rounds.PlayToTheEnd();
        match.InternetChecker.StopChecking();
        SettleOnce();
        if (showResult is not null) await showResult();

        void SettleOnce()
        {
            if (!Tourney.MatchIsRunning || showResult is not null || !match.Player.IsDead && !match.Enemy.IsDead) return;
            habits.IncrementPlays();
            showResult = Settle(match);
        }
    }

    protected virtual void PlaceFighters(MatchGameplayDependencies match) => Start.PlaceFighters();

    /// <summary>Hook for a tourney's own preparation; the fighters are already placed and equipped.</summary>
    protected abstract Task Prepare(MatchGameplayDependencies match);

    protected abstract void ReportStart();

    /// <summary>Records the result and pays its rewards, before anything is shown: leaving early costs nothing.</summary>
    /// <returns>Shows the result, then continues with the next round, the podium or the return to the menu.</returns>
    protected abstract Func<Task> Settle(MatchGameplayDependencies match);

    /// <summary>Assigns the tourney's members to the fighters, with their death handlers. Places without a member stay empty.</summary>
    private void SeatMembers(MatchGameplayDependencies match)
    {
        var pairs = Tourney.Bracket!.Pairs;
        pairs[0][^1].Worn = Dress(pairs[0][^1], match.LevelInfo);
        foreach (var (i, duel) in match.Duel.Pairs.Index())
        {
            foreach (var (side, fighter) in new Character[] { duel.BotA, duel.BotB }.Index())
            {
                if (i < pairs.Count)
                {
                    fighter.AddAttribute<DynamicsTag>(new RankedMemberAttribute(pairs[i][side]));
                    fighter.Object.Add(new RankedDeathAttributeHandler<TTourney>());
                }
                else
                {
                    fighter.AddAttribute<EffectsTag, DisabledEffectAttribute>();
                    fighter.Object.Active = false;
                }
            }
        }
    }

    /// <summary>A weapon for this match, with the clothes that the member wears in the whole tourney.</summary>
    private BattleItemsSet Dress(IRankedMember opponent, TemporaryLevelInfo match)
    {
        var items = difficulty.GetRankedEnemyData(opponent, match.WeaponType);
        return new(
            Weapon: Choose(match.WeaponType, items.Weapon ?? match.EnemyWeaponData),
            Glasses: Choose(EquipmentSlotType.Glasses, opponent.Worn?.Glasses ?? items.Glasses ?? match.EnemyGlassesData),
            Uniform: Choose(EquipmentSlotType.Uniform, opponent.Worn?.Uniform ?? items.Uniform ?? match.EnemyUniformData));

        EquipmentData? Choose(EquipmentSlotType slot, EquipmentData? own) => own is null ? null : equipment.GetEnemyEquipment(slot, own);
    }

    /// <summary>Shows the countdown on the bracket when all members have arrived.</summary>
    private async Task Gather(MatchGameplayDependencies match)
    {
        await FighterSetup.WaitUntilReady(WhilePlayed, match.Player, match.Enemy);
        if (world.GetAll<RankedLoadingScreen>() is not [.., var bracket]) return;
        await Wait.AtMost(MostSecondsToGather, Wait.Until(() => bracket.IsInitialized, WhilePlayed));
        await bracket.StartTimer().Completion(WhilePlayed);
        foreach (var crowd in world.GetAll<StadiumCrowd>()) crowd.Greet();
    }
}
