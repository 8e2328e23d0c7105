using Farshot.Engine;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Connects the tournament with matches and the menu: counts scoring feats and selects the running tournament type.</summary>
public sealed class ActionTournamentController(
    ActionTournamentTimeModel time,
    ActionTournamentScoringModel scoring,
    ActionTournamentConfigsProvider configs,
    ActionFeatsController feats,
    GameplayViewController hud,
    IRankedManager ranked,
    Lazy<ActionTournamentRewardsGiver> rewards,
    Lazy<ActionTournamentWinScreenViewController> winScreen) : IActionTournament, IInitialize
{
    private int unseenPoints; // points of the last match that were not shown yet

    /// <summary>Whether the tournament has time left, regardless of the player's participation.</summary>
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

    /// <summary>Type of the running tournament: the types alternate.</summary>
    public ActionTournamentType GetRunningTournamentType() =>
        configs.ActionTournamentConfig.Tournaments is { Count: > 0 } kinds
            ? kinds[time.EventsPassedBefore % kinds.Count].ActionTournamentType : ActionTournamentType.Unset;

    /// <summary>Number of complete rotations of all types. Each rotation gives every type its next costume.</summary>
    public int GetCostumeSetNumber() => time.EventsPassedBefore / Math.Max(1, configs.ActionTournamentConfig.Tournaments.Count);

    private void HandleActionsCompleted(IReadOnlyList<ActionFeatData> completed)
    {
        if (feats.Model.MatchStatistics is { Victory: true } && (!scoring.IsRankedMatch || ranked.IsFinalRound)) scoring.TryApplyRandomReward();
        foreach (var feat in completed) scoring.ProcessAction(feat.ActionFeatName);
    }
}
