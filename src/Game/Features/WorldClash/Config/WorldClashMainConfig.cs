using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>When the event is held and for whom, and which versions of its other settings count: 0, 1 or 2. Times are in seconds.</summary>
public sealed class WorldClashMainConfig
{
    private const int Week = 604_800;

    /// <summary>For so long the teams compete.</summary>
    public int DurationSec { get; set => field = Accept.Within(value, 60, Week, field); } = 273_600;

    /// <summary>For so long before that, players can choose a team in peace.</summary>
    public int DurationMatchmakeSec { get; set => field = Accept.Within(value, 60, Week, field); } = 86_400;

    /// <summary>It begins on this day, counted from Sunday, at this hour UTC.</summary>
    public int StartDayOfWeek { get; set => field = Accept.Within(value, 0, 6, field); } = 4;
    public int StartHour { get; set => field = Accept.Within(value, 0, 23, field); } = 3;

    /// <summary>The wins that open it.</summary>
    public int UnlockWinsCount { get; set; } = 20;

    public int BoostConfigId { get; set; }
    public int MissionRewardsConfigId { get; set; }
    public int TeamConfigId { get; set; } = 2;
}
