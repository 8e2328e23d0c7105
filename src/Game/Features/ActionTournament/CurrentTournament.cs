using Farshot.Game.App.Time;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>The tournament that is held, from its announcement until the player has had his last prize: what it is about, and whether he takes part.</summary>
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
    private bool isClockForgiven; // it was set back before this tournament

    /// <summary>The clock was set back while the player took part: the place brings nothing.</summary>
    public bool IsForfeited => clock.TimeBackwardDetected && !isClockForgiven;

    private ActionTournamentEventSave Data => save.SaveData;

    /// <summary>The player may look at it, but not yet take part.</summary>
    public void Announce()
    {
        store.Reset();
        Choose(tournaments.GetRunningTournamentType());
    }

    /// <summary>It waits for the player. His rivals and what there is to win are settled now.</summary>
    public void Prepare()
    {
        ForgetProgress();
        Choose(tournaments.GetRunningTournamentType());
        rewards.SaveRewardsConfig();
        leaderboard.CreateNewLeaderboard();
    }

    /// <summary>The player takes part from now on.</summary>
    public void Enter()
    {
        (Data.CurrentTournamentType, Data.IsStarted, Data.Id) = (scoring.CurrentTournamentType, true, Guid.NewGuid());
        save.Save();
        isClockForgiven = clock.TimeBackwardDetected;
    }

    /// <summary>Goes on with the one that he has entered, whatever the calendar says by now.</summary>
    public void Resume() => Choose(Data.CurrentTournamentType);

    /// <summary>He has had everything that he won in it.</summary>
    public void Finish()
    {
        Data.IsFinished = true;
        save.Save();
    }

    /// <summary>Makes room for the next one.</summary>
    public void Forget()
    {
        save.Reset();
        time.Initialize();
        ForgetProgress();
    }

    /// <summary>Its feats count from now on, and its costume is in the store.</summary>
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
