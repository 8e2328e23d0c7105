using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Save data of the unclaimed rewards and of the points last shown.</summary>
public sealed class ActionTournamentScoreSave
{
    /// <summary>Rewards for the final place.</summary>
    public List<SimpleReward> UnclaimedEventRewards { get; set; } = [];

    /// <summary>Rewards for points, the oldest first.</summary>
    public List<SimpleReward> UnclaimedThresholdRewards { get; set; } = [];

    /// <summary>Number of thresholds reached, and number of their rewards claimed; -1 before the first tournament.</summary>
    public int ReachedThreshold { get; set; } = -1;
    public int ClaimedThreshold { get; set; } = -1;

    /// <summary>The player's points after the last match.</summary>
    public int CurrentScore { get; set; }

    /// <summary>The player's points when the leaderboard was last shown.</summary>
    public int LastShownScore { get; set; }

    /// <summary>Whether a reached threshold has not been shown yet.</summary>
    public bool NeedToShowLeaderboard { get; set; }

    /// <summary>Whether the rewards for the place have been added to the unclaimed ones.</summary>
    public bool FinalRewardAdded { get; set; }

    /// <summary>Whether the clock was set back, so that the place gives no rewards.</summary>
    public bool IsForfeited { get; set; }
}

public sealed class ActionTournamentScoreSaveManager(DatabaseManager database) : TypedSaveManager<ActionTournamentScoreSave>(database)
{
    protected override string Key => "ActionTournament_RewardsSave";

    public void Reset()
    {
        (SaveData.UnclaimedEventRewards, SaveData.UnclaimedThresholdRewards) = ([], []);
        SaveData.ReachedThreshold = SaveData.ClaimedThreshold = SaveData.CurrentScore = SaveData.LastShownScore = 0;
        SaveData.NeedToShowLeaderboard = SaveData.FinalRewardAdded = SaveData.IsForfeited = false;
        Save();
    }
}
