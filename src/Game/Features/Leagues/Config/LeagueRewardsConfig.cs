namespace Farshot.Game.Features.Leagues.Config;

/// <summary>Rewards of the leagues, with an entry for each league. The number of entries is the number of leagues.</summary>
public sealed record LeagueRewardsConfig
{
    public IReadOnlyList<LeaguesLeagueRewards> LeagueRewards { get; init; } = [];
}

/// <summary>The milestones of a league. The last one lies at its end, and is paid at the promotion.</summary>
public sealed record LeaguesLeagueRewards
{
    public IReadOnlyList<LeaguesMilestoneReward> MilestoneRewards { get; init; } = [];

    /// <summary>The position of a milestone in the league, from 0 to 1.</summary>
    public float ShareOf(int milestone) => MilestoneRewards.Take(milestone + 1).Sum(Weight) / MilestoneRewards.Sum(Weight);

    private static float Weight(LeaguesMilestoneReward reward) => reward.ThresholdPercents;
}

/// <param name="ItemKey">An item, a currency or a chest.</param>
/// <param name="Amount">Ignored for a chest, which is always one.</param>
/// <param name="ThresholdPercents">Distance from the previous milestone, as a weight relative to the others of the league.</param>
public sealed record LeaguesMilestoneReward(string ItemKey, int Amount, float ThresholdPercents);
