using Farshot.Engine;
using Farshot.Game.App.Time;
using Farshot.Game.Core.Events;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Saves;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Actions of the event's states: prepares, shows and ends the teams, missions and rewards of one week.</summary>
public sealed class WorldClashWeek(
    WorldClashEventSaveManager save,
    WorldClashTimeModel time,
    WorldClashDataModel model,
    WorldClashMissionsModel missions,
    WorldClashAutoUpdater updater,
    WorldClashStatusProvider status,
    WorldClashRewardGiver rewards,
    WorldClashAnalyticsService analytics,
    TimeBackwardMonitor clock,
    EventsManager signals,
    Lazy<WorldClashFlow> flow) : IPostInitialize
{
    private WorldClashEventSave Data => save.SaveData;

    public void PostInitialize()
    {
        signals.Subscribe<EventsEverySecondUpdateEvent>(() =>
        {
            updater.DoUpdate();
            time.DoUpdate();
        });
        time.OnCompetingStarted += ReportCompetition;
    }

    /// <summary>Creates new teams. Called at each return to the lobby until the player takes part; the week keeps its id.</summary>
    public void Prepare()
    {
        model.ReInitialize();
        missions.ReInitialize();
        if (Data.AnnouncedStartTimestamp != time.EventStartTime)
        {
            (Data.Id, Data.AnnouncedStartTimestamp) = (Guid.NewGuid(), time.EventStartTime);
            save.Save();
            analytics.SendMatchingStart();
        }
        flow.Value.ScheduleStart();
    }

    public void ShowProgress()
    {
        updater.BeginAutoUpdate();
        ReportCompetition(); // the player may have joined after its start
        if (!Data.TeamSelectionTutorialPassed) flow.Value.ScheduleTeamSelection();
        if (status.IsCompetingWithTeam && missions.GetNewCompletedMissions().Count > 0) flow.Value.ScheduleRewards();
    }

    /// <summary>Stores and schedules the rewards. Returns false when there are none: the player has no team, or the clock was set back.</summary>
    public bool TryEnd()
    {
        if (model.Player is null || clock.WasSetBackSince(time.EventStartTime)) return false;
        updater.BeginAutoUpdate(); // the reports contain the final scores
        missions.UpdateCompletedMissions();
        analytics.SendCompletedMissions(missions.CompletedMissions);
        rewards.CacheNewRewards();
        flow.Value.ScheduleRewards();
        return true;
    }

    /// <summary>Schedules the rewards again that could not be granted the last time.</summary>
    public void OfferUnfinishedRewards()
    {
        if (rewards.HasUnfinishedRewards) flow.Value.ScheduleRewards();
    }

    public void Forget()
    {
        analytics.SendEventEnd(missions.MaxPlayerScoring, missions.TotalPlayerScoring);
        save.Reset();
        model.ReInitialize();
    }

    /// <summary>Reports the start of the competition to a participant, once a week.</summary>
    private void ReportCompetition()
    {
        if (!Data.IsStarted || Data.IsCompetitionStartedSent || !time.IsCompeting) return;
        analytics.SendCompetitionStarted();
        Data.IsCompetitionStartedSent = true;
        save.Save();
    }
}
