using Farshot.Engine;

namespace Farshot.Game.Events;

/// <summary>
/// When an event is held: its rounds have one length and follow each other at random distances. Nothing of it is kept, for the
/// same seed always gives the same calendar. Times are timestamps.
/// </summary>
/// <param name="FirstStart">0 while the event waits for its player.</param>
/// <param name="Duration">The length of a round, in seconds.</param>
/// <param name="MinDelay">From the end of a round to the start of the next, at least.</param>
public sealed record EventSchedule(long FirstStart, int Seed, int Duration, int MinDelay, int MaxDelay)
{
    /// <summary>The round that runs, or the last one while the next has not begun; null before the first.</summary>
    public EventRound? At(long now)
    {
        if (FirstStart == 0 || now < FirstStart) return null;
        foreach (var round in Rounds())
            if (now < round.NextStart) return round;
        return null;
    }

    /// <summary>
    /// Where the first start belongs. One that lies too far ahead was set by a clock that has been put right since, and would lock the
    /// player out until that day comes.
    /// </summary>
    /// <param name="hasStarted">He takes part in the first round already.</param>
    public long FirstStartAt(long now, bool hasStarted) =>
        FirstStart - now <= Duration + MaxDelay ? FirstStart : now + (hasStarted ? 0 : MinDelay);

    /// <summary>Both the first and the last second of a round belong to it.</summary>
    public bool IsRunning(long now) => At(now) is { } round && now <= round.End;

    public long NextStart(long now) => At(now)?.NextStart ?? FirstStart;

    /// <summary>The moments at which it begins and at which it is over; the same ones come again until they have passed.</summary>
    public IEnumerable<long> Changes(long now)
    {
        if (FirstStart == 0) yield break;
        if (At(now) is { } round) yield return round.End + 1;
        yield return NextStart(now);
    }

    /// <summary>Without an end.</summary>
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

/// <param name="Delay">From its end to the start of the next one, in seconds.</param>
public sealed record EventRound(long Start, long End, int Delay)
{
    public long NextStart => End + Delay;
}
