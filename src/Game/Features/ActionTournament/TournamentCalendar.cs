namespace Farshot.Game.Features.ActionTournament;

/// <summary>Weekly schedule of the tournaments' starts, the same for all players. Times are timestamps.</summary>
/// <param name="days">Weekdays in ascending order, where 0 is Sunday.</param>
public sealed class TournamentCalendar(IReadOnlyList<int> days, int hour)
{
    /// <summary>Origin of the count of tournaments: Sunday, 2025-03-16.</summary>
    private const long Epoch = 1_742_083_200;

    private const long Day = 24 * 3600;
    private const long Week = 7 * Day;

    /// <summary>Number of tournaments started until now, including one that starts in this second.</summary>
    public int CountStarts(long now)
    {
        if (now < Epoch) return 0;
        var (week, second) = Math.DivRem(now - Epoch, Week);
        return (int)week * days.Count + days.Count(day => OffsetOf(day) <= second);
    }

    /// <summary>Start of a tournament, counted from 0.</summary>
    public long GetStart(int number) => Epoch + number / days.Count * Week + OffsetOf(days[number % days.Count]);

    private long OffsetOf(int day) => day * Day + hour * 3600;
}
