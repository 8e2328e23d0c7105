using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>When tournaments are held, who may take part, and which of the other settings count.</summary>
public sealed class ActionTournamentMainConfig : BaseRemoteConfig
{
    public ActionTournamentMainConfig() => IsEnabled = true;

    /// <summary>The versions of the three other settings.</summary>
    public int ActionTournamentId { get; set; }
    public int ActionTournamentRewardsId { get; set; }
    public int ActionTournamentStoreId { get; set; }

    public int EventDurationSec { get; set => field = Accept.Within(value, 60, 7 * 24 * 3600, field); } = 48 * 3600;

    /// <summary>On which days one begins, from Sunday, which is 0.</summary>
    public IReadOnlyList<int> StartDaysOfWeek { get; set => field = [.. value.Where(static day => day is >= 0 and < 7).Distinct().Order()]; } = [1, 3];

    /// <summary>At which hour of these days, by the clock of the whole world.</summary>
    public int StartHour { get; set => field = Accept.Within(value, 0, 23, field); }

    public int UnlockWinsCount { get; set; } = 25;
}
