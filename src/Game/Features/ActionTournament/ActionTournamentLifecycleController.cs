using Farshot.Game.App.Notifications;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>
/// State machine of the event in which feats give points. Tournaments start on the same days for all players. A player who has entered one
/// is paid for the place at its end, and only then can the next one begin.
/// </summary>
public sealed class ActionTournamentLifecycleController(
    ActionTournamentEventSaveManager save,
    GameStateManager states,
    TimeService clock,
    ActionTournamentTimeModel time,
    ActionTournamentScoringModel scoring,
    ActionTournamentController tournaments,
    ActionTournamentRewardsModel rewards,
    CurrentTournament tournament,
    Debugger log,
    Lazy<ActionTournamentFlow> flow) : EventLifecycleController<ActionTournamentEventSave>(save, states, clock, log), IAnnouncedEvent
{
    public override int Priority => 25;
    protected override DebugContext Context => DebugContext.ActionTournament;
    protected override IReadOnlyList<DebugContext> NoteContexts => [Context];

    string IAnnouncedEvent.Name => "ActionTournament";
    long? IAnnouncedEvent.Start => State is EventState.Inactive && scoring.Enabled ? time.NextEventTime : null;
    long? IAnnouncedEvent.End => State is EventState.Active ? time.EventEndTime : null;

    protected override IReadOnlyList<EventStateHandler> StateHandlers =>
    [
        new(EventState.Finished, () => Data is { IsStarted: true, IsFinished: true }, flow.Value.PrepareForNext),
        new(EventState.FinishRequired, () => Data.IsStarted && !time.IsCurrentEventInProgress, flow.Value.ScheduleEnd),
        new(EventState.Active, () => Data.IsStarted, flow.Value.ScheduleTable),
        new(EventState.None, () => tournaments.GetRunningTournamentType() is ActionTournamentType.Unset),
        new(EventState.Inactive, () => !time.IsCurrentEventInProgress, flow.Value.CloseInvitation),
        new(EventState.PromoReached, () => !scoring.Enabled, tournament.Announce),
        new(EventState.StartRequired, static () => true, flow.Value.ScheduleStart),
    ];

    protected override IEnumerable<long> RefreshTimes => time.NextEventTime is { } next ? [time.EventEndTime, next] : [time.EventEndTime];

    private ActionTournamentEventSave Data => save.SaveData;

    /// <summary>Whether a tournament of this type is running and open to the player, also before the player has entered it.</summary>
    public bool IsOpen(ActionTournamentType type) =>
        State is EventState.Active or EventState.StartRequired && scoring.CurrentTournamentType == type;

    protected override void PostInitialize() => rewards.OnThresholdReached += () =>
    {
        if (State is EventState.Active) flow.Value.ScheduleTable();
    };

    protected override void NoteState(EventState state) => NoteChange(state);

    protected override void OnBeforeCheck()
    {
        time.TryResetTime();
        Data.EventVersion = 1;
    }
}
