using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>
/// Served settings of the event: schedule, unlock condition, and the active versions (0, 1 or 2) of its other settings. Times are in
/// seconds.
/// </summary>
public sealed record WorldClashMainConfig
{
    private const int Week = 604_800;

    /// <summary>Duration of the competition.</summary>
    public int DurationSec { get; init => field = RangeValidation.Within(value, 60, Week, field); } = 273_600;

    /// <summary>Duration of the team selection before the competition.</summary>
    public int DurationMatchmakeSec { get; init => field = RangeValidation.Within(value, 60, Week, field); } = 86_400;

    /// <summary>Weekday of the start, where 0 is Sunday; the hour below is UTC.</summary>
    public int StartDayOfWeek { get; init => field = RangeValidation.Within(value, 0, 6, field); } = 4;
    public int StartHour { get; init => field = RangeValidation.Within(value, 0, 23, field); } = 3;

    /// <summary>Number of wins that unlock the event.</summary>
    public int UnlockWinsCount { get; init; } = 20;

    public int BoostConfigId { get; init; }
    public int MissionRewardsConfigId { get; init; }
    public int TeamConfigId { get; init; } = 2;
}
