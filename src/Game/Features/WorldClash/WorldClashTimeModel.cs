using Farshot.Engine;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Features.WorldClash;

/// <summary>
/// The event's calendar. Every week players first choose their teams; then the teams compete, and race for a boost again and again.
/// Whoever has begun a week stays in it until he has seen its end. Times are timestamps.
/// </summary>
public sealed class WorldClashTimeModel(WorldClashEventSaveManager save, WorldClashConfigsProvider configs, TimeService time)
{
    private const int Hour = 3600;
    private const int Week = 604_800;
    private const int ProgressInterval = 30;
    private const int DiscreteStopIndent = 40;

    private long announced;

    /// <summary>The teams begin to compete. Raised once in a week.</summary>
    public event Action? OnCompetingStarted;

    public long CurrentTime => time.CurrentTimeStamp;

    /// <summary>The start of the week that runs, or else of the next one.</summary>
    public long EventStartTime => save.SaveData.PrevEventStartTimestamp is not 0 and var begun ? begun : CalculateEventStartTime();
    public long EventCompetingPhaseStart => EventStartTime + Main.DurationMatchmakeSec;
    public long EventEndTime => EventCompetingPhaseStart + Main.DurationSec;

    /// <summary>A week that the player has begun also runs when his clock has been set back before its start.</summary>
    public bool IsActiveByTime => CurrentTime <= EventEndTime && (CurrentTime >= EventStartTime || save.SaveData.PrevEventStartTimestamp != 0);

    /// <summary>The week in which the player takes part is later than any that could have begun.</summary>
    public bool IsFarAhead => save.SaveData.PrevEventStartTimestamp > CurrentTime + Week;

    public bool IsMatching => IsActiveByTime && !IsCompeting;
    public bool IsCompeting => CurrentTime >= EventCompetingPhaseStart && CurrentTime <= EventEndTime;

    /// <summary>The part of the competition that is over, from 0 to 1. In the first race it moves in steps.</summary>
    public float CompetitionProgress
    {
        get
        {
            var passed = Math.Clamp(CurrentTime - EventCompetingPhaseStart, 0, Main.DurationSec);
            if (passed < configs.BoostConfigRemote.BoostScoreTimer - DiscreteStopIndent) passed -= passed % ProgressInterval;
            return (float)passed / Main.DurationSec;
        }
    }

    /// <summary>The start of the latest race for the boost.</summary>
    public long CurrentScoringStart
    {
        get
        {
            var passed = Math.Clamp(CurrentTime - EventCompetingPhaseStart, 0, Main.DurationSec - 1);
            return EventCompetingPhaseStart + passed - passed % (Boost.BoostScoreTimer + Boost.BoostActiveTimer);
        }
    }

    /// <summary>It ends now at the latest, or earlier when a team fills the pool.</summary>
    public long CurrentMaxScoringEnd => CurrentScoringStart + Boost.BoostScoreTimer;

    /// <summary>The end of the boost, and the start of the next race.</summary>
    public long CurrentActiveEnd => CurrentMaxScoringEnd + Boost.BoostActiveTimer;

    private WorldClashMainConfig Main => configs.MainConfigRemote;
    private WorldClashBoostConfig Boost => configs.BoostConfigRemote;

    public TimeSpan GetTimeUntil(long moment) => TimeSpan.FromSeconds(Math.Max(0, moment - CurrentTime));

    /// <summary>Notices that the competition has begun.</summary>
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
