using Farshot.Engine;
using Farshot.Game.App.Notifications;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Headshot;

/// <summary>
/// State machine of the event in which damage from headshots lets the player climb a tower. Each climb lasts some days. Participants get
/// their share of the pool at the end, and wait for the next climb.
/// </summary>
public sealed class HeadshotV2LifecycleController(
    HeadshotSaveDataManager save,
    GameStateManager states,
    TimeService time,
    HeadshotConfigsProvider configs,
    HeadshotScoreManager scores,
    HeadshotAnalyticService analytics,
    TargetingEventsManager targeting,
    IGameplayManager gameplay,
    EventsManager signals,
    Debugger log,
    Lazy<HeadshotFlow> flow) : EventLifecycleController<HeadshotSaveData>(save, states, time, log), ISegmentedEvent, IHeadshotEvent, IAnnouncedEvent
{
    public override int Priority => 10;
    protected override DebugContext Context => DebugContext.HeadshotV2;
    public int UnlockWins => Config.UnlockWinsCount;

    SegmentedEventType ISegmentedEvent.Type => SegmentedEventType.Headshot;
    string IAnnouncedEvent.Name => "Headshot";
    long? IAnnouncedEvent.Start => State is EventState.Inactive ? scores.Schedule.NextStart(Now) : null;
    long? IAnnouncedEvent.End => IsActive ? scores.End : null;

    public bool IsActive => State is EventState.Active;

    /// <summary>Whether a climb is running that the player can join.</summary>
    public bool IsStartRequired => Wins >= UnlockWins && !Data.HasStarted && scores.Schedule.IsRunning(Now);

    public TimeSpan TimeBeforeEventBegins => TimeSpan.FromSeconds(scores.Schedule.NextStart(Now) - Now);

    protected override IReadOnlyList<EventStateHandler> StateHandlers =>
    [
        new(EventState.CompleteRequired, () => Data is { HasStarted: true, HasFinished: false } && Now > scores.End, flow.Value.ScheduleEnd),
        new(EventState.Complete, () => Data.HasFinished, PrepareForNext),
        new(EventState.PromoNotReached, () => Wins < Config.PromoOpenWinsCount),
        new(EventState.PromoReached, () => Wins < UnlockWins),
        new(EventState.StartRequired, () => IsStartRequired, PrepareClimb),
        new(EventState.Active, () => Data.HasStarted, flow.Value.ScheduleClimb), // also when the clock was set back before the start
        new(EventState.Inactive, static () => true),
    ];

    protected override IEnumerable<long> RefreshTimes => scores.Schedule.Changes(Now);

    protected override IEnumerable<string> ScheduleNotes => Data.PreviousEventStartTimestamp == 0 ? []
        : [$"Next start: {Show(scores.Schedule.NextStart(Now))}", $"Next end: {Show(scores.Schedule.At(Now)?.End ?? scores.End)}"];

    private HeadshotSaveData Data => save.SaveData;
    private HeadshotV2RemoteConfig Config => configs.EventRemoteConfigV2;
    private int Wins => gameplay.GlobalGamesWon;

    public void AddScore(int damage, string placement) => scores.AddScore(damage, placement);

    /// <summary>Makes the player a participant.</summary>
    public void SetStarted()
    {
        (Data.HasStarted, Data.SkipMade) = (true, false);
        Data.FirstLoginTimestamp = Now;
        Note($"Setting First Login Timestamp To: ({Show(Now)})");
        Data.LastUpdateTimestamp = Data.PreviousEventStartTimestamp;
        scores.GenerateBots();
        CheckState();
        analytics.SendStartEvent();
    }

    /// <summary>Moves the start of the next climb to a few seconds from now.</summary>
    public void ExecuteSpeedup()
    {
        Data.PreviousEventStartTimestamp = Now + Config.SpeedupPreEventDelay;
        Data.SkipMade = true;
        save.Save();
        RefreshTimePoints();
    }

    protected override void PostInitialize()
    {
        signals.Subscribe<GameWonEvent>(won =>
        {
            if (won.CurrentWinCount == UnlockWins) targeting.SendTargetingEvent(TargetingEventsManager.HeadshotEventUnlocked);
        });
        if (Data.HasStarted && Data.GenerationHash != scores.SettingsHash) scores.GenerateBots(); // other settings have other rivals
    }

    protected override void OnPreLobbyEnter()
    {
        if (Wins < UnlockWins || Data.PreviousEventStartTimestamp != 0) return;
        Data.LastQueueUpdateTimestamp = Now - configs.LocalConfigV2.QueueUpdateDelaySeconds; // the queue is out of date
        Data.PreviousEventStartTimestamp = Now + Config.FirstIterationDelay;
        save.Save();
        Note($"Seed Time Stamp: {Show(Data.PreviousEventStartTimestamp)}");
    }

    protected override void OnBeforeCheck() =>
        Data.PreviousEventStartTimestamp = scores.Schedule.FirstStartAt(Now, Data.HasStarted);

    /// <summary>Fixes the settings of the running climb. Called repeatedly until the player takes part.</summary>
    private void PrepareClimb()
    {
        Data.PlayedOneTime = true;
        Data.StartedLevel = Wins;
        Data.PreviousEventStartTimestamp = scores.Schedule.At(Now)!.Start;
        Data.HasEpicRewardsRemoved = Config.RemoveEpicRewards;
        scores.ResetScore();
        save.Save();
        flow.Value.ScheduleStart().Forget();
    }

    private void PrepareForNext()
    {
        (Data.HasStarted, Data.HasFinished) = (false, false);
        Data.LastQueueUpdateTimestamp = Now;
        Data.PrizePool = 0;
        scores.ResetScore();
        save.Save();
        signals.Fire(new HeadshotV2CompletedEvent());
        CheckState();
    }
}
