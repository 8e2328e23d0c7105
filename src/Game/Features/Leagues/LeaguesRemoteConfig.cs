namespace Farshot.Game.Features.Leagues;

/// <summary>How long the way through the leagues is, and who walks it.</summary>
public sealed class LeaguesRemoteConfig
{
    /// <summary>The points that the first league takes.</summary>
    public int BaseLeagueExperience
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value, nameof(BaseLeagueExperience));
            field = value;
        }
    } = 5000;

    /// <summary>Every league takes so many times the points of the one before it.</summary>
    public float LeagueXpMultiplier
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value, nameof(LeagueXpMultiplier));
            field = value;
        }
    } = 2.93f;

    /// <summary>With the player.</summary>
    public int PlayersPerLeague { get; set; } = 100;

    /// <summary>Which version of the rewards counts, from 0 to 2.</summary>
    public int RewardConfigId { get; set; }

    /// <summary>The wins that open the leagues.</summary>
    public int UnlockLevel { get; set; } = 1;
}
