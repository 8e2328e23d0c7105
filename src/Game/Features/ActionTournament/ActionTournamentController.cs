using Farshot.Engine;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>What matches and the menu have to do with the tournament: feats that count, and which tournament is held.</summary>
public sealed class ActionTournamentController(
    ActionTournamentTimeModel time,
    ActionTournamentScoringModel scoring,
    ActionTournamentConfigsProvider configs,
    ActionFeatsController feats,
    IGameplayViewController hud,
    IRankedManager ranked,
    Lazy<ActionTournamentRewardsGiver> rewards,
    Lazy<ActionTournamentWinScreenViewController> winScreen) : IActionTournament, IInitialize
{
    private int unseenPoints; // of the last match

    /// <summary>The tournament has time left, whether the player takes part or not.</summary>
    public bool IsEventInProgress => time.IsCurrentEventInProgress;

    public bool ShouldShowWinPopup => unseenPoints > 0;

    public void Initialize() => feats.OnActionsCompleted += HandleActionsCompleted;

    public void StartLevel()
    {
        unseenPoints = 0;
        if (!scoring.Enabled || !scoring.EventInProgress || !IsEventInProgress) return;
        scoring.StartMatch(feats.Model.ArenaName);
        hud.ConfigureActionIcon(scoring, TournamentLook.Of(scoring.CurrentTournamentType).Points);
    }

    public Task ShowWinPopup()
    {
        var points = unseenPoints;
        unseenPoints = 0;
        return winScreen.Value.ShowPoints(points);
    }

    public void CollectPoints()
    {
        if (scoring is { EventInProgress: true, CurrentMatchScore: > 0 } && IsEventInProgress) unseenPoints = rewards.Value.GiveScoreReward();
    }

    /// <summary>What the present tournament is about: the kinds take turns.</summary>
    public ActionTournamentType GetRunningTournamentType() =>
        configs.ActionTournamentConfig.Tournaments is { Count: > 0 } kinds
            ? kinds[time.EventsPassedBefore % kinds.Count].ActionTournamentType : ActionTournamentType.Unset;

    /// <summary>Grows whenever all kinds have had their turn, so that each moves on to its next costume.</summary>
    public int GetCostumeSetNumber() => time.EventsPassedBefore / Math.Max(1, configs.ActionTournamentConfig.Tournaments.Count);

    private void HandleActionsCompleted(IReadOnlyList<ActionFeatData> completed)
    {
        if (feats.Model.MatchStatistics is { Victory: true } && (!scoring.IsRankedMatch || ranked.IsFinalRound)) scoring.TryApplyRandomReward();
        foreach (var feat in completed) scoring.ProcessAction(feat.ActionFeatName);
    }
}
