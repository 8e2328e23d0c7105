using Farshot.Engine;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;

namespace Farshot.Game.Features.WorldClash;

/// <summary>
/// Schedule of the event. Every week players first choose their teams; then the teams compete, with repeated races for a boost. A player
/// who has started a week stays in it until its result was shown. Times are timestamps.
/// </summary>
public sealed class WorldClashTimeModel(WorldClashEventSaveManager save, WorldClashConfigsProvider configs, TimeService time)
{
    private const int Hour = 3600;
    private const int Week = 604_800;
    private const int ProgressInterval = 30;
    private const int DiscreteStopIndent = 40;

    private long announced;

    /// <summary>Raised once a week, when the competition begins.</summary>
    public event Action? OnCompetingStarted;

    public long CurrentTime => time.CurrentTimeStamp;

    /// <summary>Start of the running week, or else of the next one.</summary>
    public long EventStartTime => save.SaveData.PrevEventStartTimestamp is not 0 and var begun ? begun : CalculateEventStartTime();
    public long EventCompetingPhaseStart => EventStartTime + Main.DurationMatchmakeSec;
    public long EventEndTime => EventCompetingPhaseStart + Main.DurationSec;

    /// <summary>Whether the week is running. A week that the player has started also runs when the clock was set back before its start.</summary>
    public bool IsActiveByTime => CurrentTime <= EventEndTime && (CurrentTime >= EventStartTime || save.SaveData.PrevEventStartTimestamp != 0);

    /// <summary>Whether the player's week lies further ahead than any week that could have begun.</summary>
    public bool IsFarAhead => save.SaveData.PrevEventStartTimestamp > CurrentTime + Week;

    public bool IsMatching => IsActiveByTime && CurrentTime <= EventCompetingPhaseStart;
    public bool IsCompeting => CurrentTime >= EventCompetingPhaseStart && CurrentTime <= EventEndTime;

    /// <summary>The elapsed part of the competition, from 0 to 1. It advances in steps during the first race.</summary>
    public float CompetitionProgress
    {
        get
        {
            var passed = Math.Clamp(CurrentTime - EventCompetingPhaseStart, 0, Main.DurationSec);
            if (passed < configs.BoostConfigRemote.BoostScoreTimer - DiscreteStopIndent) passed -= passed % ProgressInterval;
            return (float)passed / Main.DurationSec;
        }
    }

    /// <summary>Start of the latest race for the boost.</summary>
    public long CurrentScoringStart
    {
        get
        {
            var passed = Math.Clamp(CurrentTime - EventCompetingPhaseStart, 0, Main.DurationSec - 1);
            return EventCompetingPhaseStart + passed - passed % (Boost.BoostScoreTimer + Boost.BoostActiveTimer);
        }
    }

    /// <summary>Latest end of the race; it ends earlier when a team fills the pool.</summary>
    public long CurrentMaxScoringEnd => CurrentScoringStart + Boost.BoostScoreTimer;

    /// <summary>End of the boost, and start of the next race.</summary>
    public long CurrentActiveEnd => CurrentMaxScoringEnd + Boost.BoostActiveTimer;

    private WorldClashMainConfig Main => configs.MainConfigRemote;
    private WorldClashBoostConfig Boost => configs.BoostConfigRemote;

    public TimeSpan GetTimeUntil(long moment) => TimeSpan.FromSeconds(Math.Max(0, moment - CurrentTime));

    /// <summary>Detects the start of the competition.</summary>
    public void DoUpdate()
    {
        if (!IsCompeting || announced == EventStartTime) return;
        announced = EventStartTime;
        OnCompetingStarted.Raise(this);
    }

    private long CalculateEventStartTime()
    {
        var today = time.CurrentUtcTime.Date;
        var start = new DateTimeOffset(today.AddDays(Main.StartDayOfWeek - (int)today.DayOfWeek), TimeSpan.Zero).ToUnixTimeSeconds() + Main.StartHour * Hour;
        while (start > CurrentTime) start -= Week;
        return CurrentTime <= start + Main.DurationMatchmakeSec + Main.DurationSec ? start : start + Week;
    }
}
