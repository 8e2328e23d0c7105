namespace Farshot.Game.Features.ActionTournament;

/// <summary>On which days of every week tournaments begin. It is the same for everybody; times are timestamps.</summary>
/// <param name="days">From Sunday, which is 0, in order.</param>
public sealed class TournamentCalendar(IReadOnlyList<int> days, int hour)
{
    /// <summary>A Sunday, 2025-03-16. From here tournaments are counted.</summary>
    private const long Epoch = 1_742_083_200;

    private const long Day = 24 * 3600;
    private const long Week = 7 * Day;

    /// <summary>How many tournaments have begun until now, the one of this second included.</summary>
    public int CountStarts(long now)
    {
        if (now < Epoch) return 0;
        var (week, second) = Math.DivRem(now - Epoch, Week);
        return (int)week * days.Count + days.Count(day => OffsetOf(day) <= second);
    }

    /// <summary>When a tournament begins, counted from 0.</summary>
    public long GetStart(int number) => Epoch + number / days.Count * Week + OffsetOf(days[number % days.Count]);

    private long OffsetOf(int day) => day * Day + hour * 3600;
}
