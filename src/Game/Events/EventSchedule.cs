using Farshot.Engine;

namespace Farshot.Game.Events;

/// <summary>
/// Recurring schedule of an event: rounds of one length with random pauses between them. Nothing is saved, since the same seed
/// always gives the same schedule. Times are Unix timestamps.
/// </summary>
/// <param name="FirstStart">0 while the event waits for the player.</param>
/// <param name="Duration">The length of a round, in seconds.</param>
/// <param name="MinDelay">Shortest pause from the end of a round to the start of the next.</param>
public sealed record EventSchedule(long FirstStart, int Seed, int Duration, int MinDelay, int MaxDelay)
{
    /// <summary>Limits for served times, in seconds. With shorter rounds, a long absence would take too many of them.</summary>
    public const int ShortestRound = 60;
    public const int LongestTime = 1_000_000_000;

    /// <summary>The running round, or the last one during a pause; null before the first.</summary>
    public EventRound? At(long now)
    {
        if (FirstStart == 0 || now < FirstStart) return null;
        foreach (var round in Rounds())
            if (now < round.NextStart) return round;
        return null;
    }

    /// <summary>
    /// Corrects a first start that lies too far ahead: it was set by a wrong clock and would lock the player out until that day.
    /// </summary>
    /// <param name="hasStarted">The player takes part in the first round already.</param>
    public long FirstStartAt(long now, bool hasStarted) =>
        FirstStart - now <= Duration + MaxDelay ? FirstStart : now + (hasStarted ? 0 : MinDelay);

    /// <summary>Whether a round is running; its first and last second are included.</summary>
    public bool IsRunning(long now) => At(now) is { } round && now <= round.End;

    public long NextStart(long now) => At(now)?.NextStart ?? FirstStart;

    /// <summary>The next start and end; the same values are returned until they have passed.</summary>
    public IEnumerable<long> Changes(long now)
    {
        if (FirstStart == 0) yield break;
        if (At(now) is { } round) yield return round.End + 1;
        yield return NextStart(now);
    }

    /// <summary>An endless sequence.</summary>
    public IEnumerable<EventRound> Rounds()
    {
        RandomSource random = new(Seed);
        for (var start = FirstStart; ;)
        {
            EventRound round = new(start, start + Duration, random.Range(MinDelay, MaxDelay + 1));
            yield return round;
            start = round.NextStart;
        }
    }
}

/// <param name="Delay">Seconds from its end to the start of the next round.</param>
public sealed record EventRound(long Start, long End, int Delay)
{
    public long NextStart => End + Delay;
}
