using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the event's schedule, in seconds.</summary>
public sealed record SurvivalScheduleConfig
{
    public int DurationSec { get; init => field = RangeValidation.Within(value, EventSchedule.ShortestRound, EventSchedule.LongestTime, field); } = 270_000;
    public int FirstIterationDelay { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 5;
    public int DelayBetweenIterationsMin { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 129_600;
    public int DelayBetweenIterationsMax { get; init => field = RangeValidation.Within(value, 0, EventSchedule.LongestTime, field); } = 216_000;
}

public sealed class SurvivalScheduleConfigStorage : RemoteConfigsStorage<SurvivalScheduleConfig>
{
    protected override string FallbackConfig => """
        { "DurationSec": 432000, "FirstIterationDelay": 2, "DelayBetweenIterationsMin": 172800, "DelayBetweenIterationsMax": 172800 }
        """;
}
