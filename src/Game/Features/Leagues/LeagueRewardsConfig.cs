namespace Farshot.Game.Features.Leagues;

/// <summary>What is won on the way: an entry for each league. There are as many leagues as entries.</summary>
public sealed class LeagueRewardsConfig
{
    public List<LeaguesLeagueRewards> LeagueRewards { get; set; } = [];
}

/// <summary>The milestones of a league. The last one lies at its end, and is paid when the player moves up.</summary>
public sealed class LeaguesLeagueRewards
{
    public List<LeaguesMilestoneReward> MilestoneRewards { get; set; } = [];

    /// <summary>Where in the league a milestone lies, from 0 to 1.</summary>
    public float ShareOf(int milestone) => MilestoneRewards.Take(milestone + 1).Sum(Weight) / MilestoneRewards.Sum(Weight);

    private static float Weight(LeaguesMilestoneReward reward) => reward.ThresholdPercents;
}

/// <param name="ItemKey">An item, a currency or a chest.</param>
/// <param name="Amount">How much of it; a chest is always one.</param>
/// <param name="ThresholdPercents">How far it is from the milestone before, compared with the others of the league.</param>
public sealed record LeaguesMilestoneReward(string ItemKey, int Amount, float ThresholdPercents);
