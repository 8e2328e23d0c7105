using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Leagues.Config;

/// <summary>Served settings of the leagues: length and number of members.</summary>
public sealed record LeaguesRemoteConfig
{
    /// <summary>The points of the first league.</summary>
    public int BaseLeagueExperience
    {
        get;
        init
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value, nameof(BaseLeagueExperience));
            field = value;
        }
    } = 5000;

    /// <summary>The factor from the points of one league to those of the next.</summary>
    public float LeagueXpMultiplier
    {
        get;
        init
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value, nameof(LeagueXpMultiplier));
            field = value;
        }
    } = 2.93f;

    /// <summary>Including the player.</summary>
    public int PlayersPerLeague { get; init => field = RangeValidation.Within(value, 0, 1000, field); } = 100;

    /// <summary>The version of the rewards, from 0 to 2.</summary>
    public int RewardConfigId { get; init; }

    /// <summary>The number of wins that unlocks the leagues.</summary>
    public int UnlockLevel { get; init; } = 1;
}
