using Farshot.Game.App.Notifications;
using Farshot.Game.Core;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;

namespace Farshot.Game.Features.WorldClash;

/// <summary>
/// State machine of the weekly event in which two teams compete for league points. Players first choose a team, then the teams compete, and
/// at the end the completed missions are rewarded.
/// </summary>
public sealed class WorldClashLifecycleController(
    WorldClashEventSaveManager save,
    GameStateManager states,
    TimeService clock,
    WorldClashTimeModel time,
    WorldClashConfigsProvider configs,
    WorldClashWeek week,
    IGameplayManager games,
    Debugger log) : EventLifecycleController<WorldClashEventSave>(save, states, clock, log), IAnnouncedEvent
{
    private const int CurrentVersion = 1;

    public override int Priority => 20;
    protected override DebugContext Context => DebugContext.WorldClash;
    protected override IReadOnlyList<DebugContext> NoteContexts => [Context];
    public int UnlockWins => configs.MainConfigRemote.UnlockWinsCount;

    string IAnnouncedEvent.Name => "WorldClash";
    long? IAnnouncedEvent.Start => State is EventState.Inactive ? time.EventStartTime : null;
    long? IAnnouncedEvent.End => State is EventState.Active ? time.EventEndTime : null;

    protected override IReadOnlyList<EventStateHandler> StateHandlers =>
    [
        new(EventState.Finished, () => Data.IsFinished, PrepareForNext),
        new(EventState.FinishRequired, () => Data.IsStarted && !time.IsActiveByTime, EndWeek),
        new(EventState.Active, () => Data.IsStarted, week.ShowProgress), // also when more wins are required than before
        new(EventState.PromoReached, () => games.GlobalGamesWon < UnlockWins),
        new(EventState.StartRequired, () => time.IsActiveByTime, week.Prepare),
        new(EventState.Inactive, static () => true),
    ];

    protected override IEnumerable<long> RefreshTimes => [time.EventStartTime, time.EventEndTime + 1];

    private WorldClashEventSave Data => save.SaveData;

    /// <summary>Marks the player as a participant, with or without a team.</summary>
    public void SetStarted()
    {
        (Data.IsStarted, Data.PrevEventStartTimestamp) = (true, time.EventStartTime);
        CheckState();
    }

    /// <summary>Marks the result of the week as seen.</summary>
    public void SetFinished()
    {
        Data.IsFinished = true;
        CheckState();
    }

    protected override void PostInitialize()
    {
        if (Data.FirstLoginTime == 0) Data.FirstLoginTime = Now;
    }

    protected override void OnPreLobbyEnter() => week.OfferUnfinishedRewards();

    /// <summary>
    /// Resets a week that lies in the future: it was started with a wrong clock, and the player would have to wait for it. Also resets a chosen
    /// week that has ended without the player.
    /// </summary>
    protected override void OnBeforeCheck()
    {
        if (time.IsFarAhead || !Data.IsStarted && Data.PrevEventStartTimestamp != 0 && Now > time.EventEndTime) save.Reset();
        Data.EventVersion = CurrentVersion;
    }

    protected override void NoteState(EventState state) => NoteChange(state);

    private void EndWeek()
    {
        if (!week.TryEnd()) SetFinished();
    }

    private void PrepareForNext()
    {
        week.Forget();
        CheckState();
    }
}
