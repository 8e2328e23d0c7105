using Farshot.Game.Core;
using Farshot.Game.Core.Logging;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Features.Survival;

/// <summary>
/// State machine of the event in which survival matches give trophies. Each round lasts some days. At its end the first ten places of the
/// leaderboard get keys, which open the chests of the event's shop.
/// </summary>
public sealed class SurvivalEventLifecycleController(
    SurvivalSaveDataManager save,
    GameStateManager states,
    TimeService time,
    SurvivalConfigsProvider configs,
    SurvivalScoreManager scores,
    SurvivalEnergyManager energy,
    InventoryManager inventory,
    IGameplayManager gameplay,
    Debugger log,
    Lazy<SurvivalFlow> flow) : EventLifecycleController<SurvivalSaveData>(save, states, time, log), ISegmentedEvent
{
    public override int Priority => 15;
    protected override DebugContext Context => DebugContext.Survival;
    public int UnlockWins => configs.RemoteConfig.UnlockWinsCount;

    SegmentedEventType ISegmentedEvent.Type => SegmentedEventType.Survival;

    /// <summary>Whether the player has enough wins to take part.</summary>
    public bool IsOpen => Data.HasStarted || Wins >= UnlockWins;

    /// <summary>Whether the leaderboard has something new: the player's progress after a match, or the final places with a prize to claim.</summary>
    public bool HasNewPlaces => Data.NeedsShowLeaderboard || State is EventState.CompleteRequired;

    /// <summary>Whether a round is running that the player can join.</summary>
    public bool IsStartRequired => configs.RemoteConfig.IsEnabled && Wins >= UnlockWins && !Data.HasStarted && scores.Schedule.IsRunning(Now);

    /// <summary>Whether a round is running, regardless of the player's participation.</summary>
    public bool IsHeld => State is EventState.Active or EventState.StartRequired;

    /// <summary>Time until the end of the round, or until the start of the next one.</summary>
    public TimeSpan TimeLeft => IsHeld ? Until(scores.End) : TimeToNextRound;

    /// <summary>Time until the start of the next round, regardless of a running one.</summary>
    public TimeSpan TimeToNextRound => Until(scores.Schedule.NextStart(Now));

    protected override IReadOnlyList<EventStateHandler> StateHandlers =>
    [
        new(EventState.CompleteRequired, () => Data is { HasStarted: true, HasFinished: false }
            && (Now > scores.End || !configs.RemoteConfig.IsEnabled), () => flow.Value.ScheduleLeaderboard(ScheduleOrder.LowPriority)),
        new(EventState.Complete, () => Data.HasFinished, PrepareForNext),
        new(EventState.Disabled, () => !configs.RemoteConfig.IsEnabled),
        new(EventState.Active, () => Data.HasStarted, ShowProgress), // also when more wins are required than before
        new(EventState.PromoNotReached, () => Wins < configs.RemoteConfig.PromoOpenWinsCount),
        new(EventState.PromoReached, () => Wins < UnlockWins),
        new(EventState.StartRequired, () => IsStartRequired, PrepareRound),
        new(EventState.Inactive, static () => true),
    ];

    protected override IEnumerable<long> RefreshTimes => scores.Schedule.Changes(Now);

    protected override IEnumerable<string> ScheduleNotes
    {
        get
        {
            if (Data.PreviousEventStartTimestamp == 0) yield break;
            var start = scores.Schedule.At(Now)?.Start ?? -1;
            var end = start + configs.PermanentSchedule.DurationSec + 1;
            yield return $"Start: {Show(start)} | End: {Show(end)} | Next: {Show(scores.Schedule.NextStart(Now))} | Now : {Show(Now)}.";
        }
    }

    private SurvivalSaveData Data => save.SaveData;
    private int Wins => gameplay.GlobalGamesWon;

    /// <summary>The countdown to the end of the round or to the next start; empty while neither is awaited.</summary>
    public string Describe(Localization texts) => State switch
    {
        EventState.Active => texts.FormatEnd(TimeLeft),
        EventState.Inactive => texts.Format("Events.StartsIn", texts.FormatTimespanDHM(TimeLeft)),
        _ => "",
    };

    /// <summary>Makes the player a participant, with new rivals and full energy.</summary>
    public void SetStarted()
    {
        Data.HasStarted = true;
        Data.HasFinished = false;
        Data.Id = Guid.NewGuid();
        Data.MatchesCount = 0;
        inventory.SurvivalTrophyWallet.Set(0);
        scores.StartRound();
        energy.FillUp();
        CheckState();
    }

    protected override void PostInitialize()
    {
        if (Data.FirstLoginTimestamp == 0) Data.FirstLoginTimestamp = Now;
        OnStateChanged += NoteMissingState;
        if (Data.HasStarted && Data.GenerationHash != scores.SettingsHash) scores.GenerateBots(); // other settings have other rivals
        inventory.SurvivalTrophyWallet.BalanceChanged += change =>
        {
            if (change.Delta <= 0) return;
            (Data.LastPointsWon, Data.NeedsShowLeaderboard) = (Data.LastPointsWon + (int)change.Delta, true);
            save.Save();
            if (State is EventState.Active) ShowProgress(); // before the lobby presents the league, which would happen behind the loading screen
        };
    }

    protected override void OnPreLobbyEnter()
    {
        if (Wins < UnlockWins || Data.PreviousEventStartTimestamp != 0) return;
        Data.PreviousEventStartTimestamp = Now + configs.PermanentSchedule.FirstIterationDelay;
        save.Save();
        Note($"Seed Time Stamp: {Show(Data.PreviousEventStartTimestamp)}");
    }

    protected override void OnBeforeCheck() =>
        Data.PreviousEventStartTimestamp = scores.Schedule.FirstStartAt(Now, Data.HasStarted);

    private void NoteMissingState(EventState state)
    {
        if (state is not EventState.None) return;
        Note("Survival is in NONE state.");
        Note($"IsActiveByTime: {scores.Schedule.IsRunning(Now)} EventWasFinished: {Now > scores.End} IsEnabled: {configs.RemoteConfig.IsEnabled} "
            + $"HasStarted: {Data.HasStarted} HasFinished: {Data.HasFinished}");
    }

    private TimeSpan Until(long moment) => TimeSpan.FromSeconds(Math.Max(0, moment - Now));

    private void PrepareRound()
    {
        (Data.PlayedOneTime, Data.PreviousEventStartTimestamp) = (true, scores.Schedule.At(Now)!.Start);
        save.Save();
        flow.Value.ScheduleStart();
    }

    private void ShowProgress()
    {
        if (Data.NeedsShowLeaderboard) flow.Value.ScheduleLeaderboard(ScheduleOrder.HighestPriority);
    }

    private void PrepareForNext()
    {
        (Data.HasStarted, Data.HasFinished) = (false, false);
        CheckState();
    }
}
