using Farshot.Game.App.Time;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// Lifecycle of the present tournament, from its announcement until the last reward was granted: its type, and whether the player takes
/// part.
/// </summary>
public sealed class CurrentTournament(
    ActionTournamentController tournaments,
    ActionTournamentEventSaveManager save,
    ActionTournamentTimeModel time,
    ActionTournamentScoringModel scoring,
    ActionTournamentRewardsModel rewards,
    ActionTournamentLeaderboardProcessor leaderboard,
    ActionTournamentStoreModel store,
    TimeBackwardMonitor clock)
{
    /// <summary>Whether the clock was set back since the tournament began, or to enter it again: the place gives no rewards.</summary>
    public bool IsForfeited => clock.WasSetBackSince(time.EventStartTime) || clock.IsRepeated(time.EventEndTime);

    private ActionTournamentEventSave Data => save.SaveData;

    /// <summary>Announces the tournament to a player who cannot take part yet.</summary>
    public void Announce()
    {
        store.Reset();
        Choose(tournaments.GetRunningTournamentType());
    }

    /// <summary>Prepares the tournament before the player enters it: creates the rivals and fixes the rewards.</summary>
    public void Prepare()
    {
        ForgetProgress();
        Choose(tournaments.GetRunningTournamentType());
        rewards.SaveRewardsConfig();
        leaderboard.CreateNewLeaderboard();
    }

    /// <summary>Makes the player a participant.</summary>
    public void Enter()
    {
        (Data.CurrentTournamentType, Data.IsStarted, Data.Id) = (scoring.CurrentTournamentType, true, Guid.NewGuid());
        save.Save();
    }

    /// <summary>Continues the entered tournament, even if the schedule has changed.</summary>
    public void Resume() => Choose(Data.CurrentTournamentType);

    /// <summary>Marks the tournament as finished, after all rewards have been granted.</summary>
    public void Finish()
    {
        Data.IsFinished = true;
        save.Save();
    }

    /// <summary>Resets the tournament to make room for the next one.</summary>
    public void Forget()
    {
        save.Reset();
        time.Initialize();
        ForgetProgress();
    }

    /// <summary>Activates the scoring and the costume of a tournament type.</summary>
    private void Choose(ActionTournamentType type)
    {
        scoring.SetCurrentTournament(type);
        store.CalculateCostumeConfig(type, tournaments.GetCostumeSetNumber());
    }

    private void ForgetProgress()
    {
        leaderboard.Reset();
        rewards.Reset();
        store.Reset();
    }
}
