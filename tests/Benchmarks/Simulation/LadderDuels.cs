using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Publisher;

namespace Farshot.Benchmarks.Simulation;

/// <summary>Simulated duels on the ladder, with all effects of a match except for the fight itself.</summary>
internal sealed class LadderDuels(SimulatedSession evening)
{
    private readonly PlayerStatistics diary = evening.Diary;

    public void Fight()
    {
        var (ladder, states, today) = (Get<TournamentsManager>(), Get<GameStateManager>(), diary.Today);
        TemporaryLevelInfo match = null!;
        SimulatedDuel duel = null!;
        evening.Game.Loop.Enter(() =>
        {
            match = ladder.ComputeTemporaryLevelInfo();
            states.SetState(GameState.Match);
            Get<LevelStateManager>().CreateState();
            Get<ActionFeatsController>().Model.StartGame();
            duel = new(evening.Game.Host.Services, match, evening.Gamer.Skill.After(diary.Duels.Count));
        });
        evening.PassDuel(duel.Shots);
        evening.Game.Loop.Enter(() =>
        {
            duel.Score(evening.Game.Host.Services);
            EarnFeats(duel);
            ladder.TryFinishMatch(match, duel.IsWon);
            if (duel.IsWon) Win(match, duel);
            else Get<LadderResults>().Lose(match);
        });
        diary.Duels.Add(new(diary.Days.Count, duel.IsWon, diary.Duels is [.., { IsWon: false }], duel.Shots, duel.OpponentShots, duel.OpponentHits));
        today.Duels++;
        (today.Power, today.EnemyPower, today.Won) = (today.Power + match.PlayerPower, today.EnemyPower + match.EnemyPower, today.Won + (duel.IsWon ? 1 : 0));
        evening.Game.Step();
        evening.Game.Loop.Enter(() =>
        {
            Get<LevelStateManager>().ClearState();
            states.SetState(GameState.MainMenu);
        });
    }

    private T Get<T>() where T : class => evening.Get<T>();

    private void EarnFeats(SimulatedDuel duel)
    {
        var feats = Get<ActionFeatsController>();
        if (!feats.IsEnabled) return;
        for (var hit = 0; hit < duel.Hits; hit++) Earn(ActionFeat.Shooter);
        for (var head = 0; head < duel.Heads; head++) Earn(ActionFeat.Pinhead);

        void Earn(ActionFeat feat)
        {
            if (feats.Model.IsActionEnabled(feat)) feats.Model.GetActionReward(feat);
        }
    }

    private void Win(TemporaryLevelInfo match, SimulatedDuel duel)
    {
        Get<LadderResults>().Win(match, duel.HealthLeft, duel.Shots, Placements.BattleFinish);
        foreach (var source in Get<IReadOnlyList<IWinPoints>>()) source.GetWon();
        ScoreInTournament(match.ArenaId, duel);
    }

    /// <summary>A player who watches videos gets double points.</summary>
    private void ScoreInTournament(string arena, SimulatedDuel duel)
    {
        var scoring = Get<ActionTournamentScoringModel>();
        if (!scoring.Enabled || !scoring.EventInProgress || !Get<ActionTournamentController>().IsEventInProgress) return;
        scoring.StartMatch(arena);
        scoring.TryApplyRandomReward();
        foreach (var (feat, times) in duel.Feats)
            for (var time = 0; time < times; time++) scoring.ProcessAction(feat);
        var points = scoring.CurrentMatchScore;
        scoring.ApplyEarnedPoints();
        if (evening.Gamer.IsEager) scoring.AddPoints(points);
    }
}
