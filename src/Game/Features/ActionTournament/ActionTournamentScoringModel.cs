using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Scoring of the tournament: converts feats in matches into points.</summary>
public sealed class ActionTournamentScoringModel(
    IGameplayManager games,
    ActionTournamentConfigsProvider configs,
    ActionTournamentEventSaveManager save,
    ActionTournamentLeaderboardProcessor leaderboard,
    RandomSource random) : IActionTournamentScoringModelReadOnly
{
    public const string RankedArenaName = "Ranked";

    private readonly RandomSource chance = random.Fork();
    private TournamentConfig tournament = new();
    private bool isBonusDrawn;

    /// <summary>Raised when the player has received points.</summary>
    public event Action? OnScoreChanged;

    /// <summary>Whether the player has enough wins to take part.</summary>
    public bool Enabled => games.GlobalGamesWon >= configs.MainConfigRemote.UnlockWinsCount;

    /// <summary>Whether the player takes part and has not received all rewards yet. Does not depend on the clock.</summary>
    public bool EventInProgress => save.SaveData is { IsStarted: true, IsFinished: false };

    /// <summary>Type of the tournament that the player has entered, or else of the running one.</summary>
    public ActionTournamentType CurrentTournamentType => save.SaveData.IsStarted ? save.SaveData.CurrentTournamentType : tournament.ActionTournamentType;

    public IReadOnlyDictionary<ActionFeat, int> ComboFeatRewards { get; private set; } = new Dictionary<ActionFeat, int>();

    /// <summary>The player's points in the tournament.</summary>
    public int CurrentPlayerScore => leaderboard.GetCurrentPlayerScore();

    /// <summary>From 1.</summary>
    public int PlayerPosition => leaderboard.GetPlayerPosition();

    /// <summary>
    /// Points that were not applied yet: those of the present match, or of all rounds of a ranked match. The latter are kept until the next match
    /// on the ladder, also by a new ranked match.
    /// </summary>
    public int CurrentMatchScore { get; private set; }

    public int MatchBonus { get; private set; }
    public string ArenaName { get; private set; } = "";
    public bool IsRankedMatch => ArenaName == RankedArenaName;

    /// <summary>Selects the tournament type whose feats are scored from now on.</summary>
    public void SetCurrentTournament(ActionTournamentType tournamentType)
    {
        if (configs.ActionTournamentConfig.GetTournamentByType(tournamentType) is not { } found)
        {
            Log.Error($"Couldn't find tournament config for {tournamentType} in remote");
            return;
        }
        tournament = found;
        ComboFeatRewards = found.ComboActions.DistinctBy(static action => action.ActionFeat)
            .ToDictionary(static action => action.ActionFeat, static action => action.Reward);
    }

    public void StartMatch(string arenaName)
    {
        (ArenaName, MatchBonus, isBonusDrawn) = (arenaName, 0, false);
        if (!IsRankedMatch) CurrentMatchScore = 0;
    }

    /// <summary>Adds the arena's bonus after a win, by chance and at most once, as only one is shown.</summary>
    public void TryApplyRandomReward()
    {
        if (!Enabled || !EventInProgress || isBonusDrawn) return;
        isBonusDrawn = true;
        if (tournament.RandomRewardChance <= 0 || chance.Range(0, 100) > tournament.RandomRewardChance) return;
        MatchBonus = tournament.GetArenaBonus(ArenaName);
        CurrentMatchScore += MatchBonus;
    }

    public void ProcessAction(ActionFeat actionFeat)
    {
        if (Enabled && EventInProgress) CurrentMatchScore += ComboFeatRewards.GetValueOrDefault(actionFeat);
    }

    /// <summary>Adds the points of the match to those of the tournament.</summary>
    public void ApplyEarnedPoints()
    {
        var earned = CurrentMatchScore;
        CurrentMatchScore = 0;
        AddPoints(earned);
    }

    public void AddPoints(int pointsCount)
    {
        leaderboard.AddPlayerScore(pointsCount);
        OnScoreChanged.Raise(this);
    }
}
