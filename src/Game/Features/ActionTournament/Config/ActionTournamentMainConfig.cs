using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>
/// Served settings of the tournaments' schedule and unlock condition, and the versions of the other settings. The switch of the base class has no
/// effect: tournaments are always held.
/// </summary>
public sealed record ActionTournamentMainConfig : BaseRemoteConfig
{
    /// <summary>Versions of the three other settings.</summary>
    public int ActionTournamentId { get; init; }
    public int ActionTournamentRewardsId { get; init; }
    public int ActionTournamentStoreId { get; init; }

    public int EventDurationSec { get; init => field = RangeValidation.Within(value, 60, 7 * 24 * 3600, field); } = 48 * 3600;

    /// <summary>Weekdays on which tournaments start, where 0 is Sunday.</summary>
    public IReadOnlyList<int> StartDaysOfWeek { get; init => field = [.. value.Where(static day => day is >= 0 and < 7).Distinct().Order()]; } = [1, 3];

    /// <summary>Hour of the start in UTC.</summary>
    public int StartHour { get; init => field = RangeValidation.Within(value, 0, 23, field); }

    public int UnlockWinsCount { get; init; } = 25;
}
