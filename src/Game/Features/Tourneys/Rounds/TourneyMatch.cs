using Farshot.Engine;
using Farshot.Game.App.Habits;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>A round of a tourney: the player's duel, and beside it those of everybody who is left.</summary>
public abstract class TourneyMatch<TTourney>(MatchTemplate.Duel duel) : MatchGameplayExecutor(duel) where TTourney : BaseRankedManager
{
    private const double MostSecondsToGather = 8;

    [Inject] private readonly IRankedManager ring = null!;
    [Inject] private readonly UserHabitService habits = null!;
    [Inject] private readonly World world = null!;
    [Inject] private readonly LevelStateManager state = null!;

    [field: Inject] protected TTourney Tourney { get; } = null!;

    protected virtual bool IsPlayersFirstTurn => true;

    protected sealed override async Task Play(MatchGameplayDependencies match)
    {
        if (Tourney.MatchIsRunning) SeatMembers(match);
        PlaceFighters(match);
        Start.ArmFighters();
        Start.PlayMusic();
        try { await Gather(match); }
        finally { Start.LiftLoadingScreen(); }
        await Prepare(match);
        await Start.ShowScreen();
        Start.Begin(LevelType.Ranked, needsConnection: ring is not { MatchIsRunning: true, IsTutorial: true });
        state.PlayerLevelState!.LevelHeadshotDamage = Tourney.HeadshotDamage; // the podium shows and doubles that of all rounds
        ReportStart();
        if (!IsPlayersFirstTurn) await Rounds.ExecuteEnemyTurn();
        await Rounds.PlayToTheEnd();
        match.InternetChecker.StopChecking();
        habits.IncrementPlays();
        Tourney.HeadshotDamage = state.PlayerLevelState.LevelHeadshotDamage;
        if (Tourney.MatchIsRunning) await Finish(match);
    }

    protected virtual void PlaceFighters(MatchGameplayDependencies match) => Start.PlaceFighters();

    /// <summary>They stand there, dressed and armed: what else is special in this round?</summary>
    protected abstract Task Prepare(MatchGameplayDependencies match);

    protected abstract void ReportStart();

    /// <summary>Leads to the next round, the podium or the way home.</summary>
    protected abstract Task Finish(MatchGameplayDependencies match);

    /// <summary>Tells every fighter for whom he fights, and the tourney when he falls. Places for which nobody is left stay empty.</summary>
    private void SeatMembers(MatchGameplayDependencies match)
    {
        var pairs = Tourney.Bracket!.Pairs;
        var info = match.LevelInfo;
        pairs[0][^1].Worn = new(info.EnemyWeaponData, info.EnemyGlassesData, info.EnemyUniformData); // he comes as strong as was settled
        foreach (var (i, duel) in match.Duel.Pairs.Index())
        {
            foreach (var (side, fighter) in new Character[] { duel.BotA, duel.BotB }.Index())
            {
                if (i < pairs.Count)
                {
                    fighter.AddAttribute<DynamicsTag>(new RankedMemeberAttribute(pairs[i][side]));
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

    /// <summary>Counts down on the bracket when everybody is there.</summary>
    private async Task Gather(MatchGameplayDependencies match)
    {
        await FighterSetup.WaitUntilReady(WhilePlayed, match.Player, match.Enemy);
        if (world.GetAll<RankedLoadingScreen>() is not [.., var bracket]) return;
        await Wait.AtMost(MostSecondsToGather, Wait.Until(() => bracket.IsInitialized, WhilePlayed));
        await bracket.StartTimer().Completion(WhilePlayed);
        foreach (var crowd in world.GetAll<StadiumCrowd>()) crowd.Greet();
    }
}
