using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>What the player has won in the tournament and not had yet, and what he has seen of his points.</summary>
public sealed class ActionTournamentScoreSave
{
    /// <summary>For his place at the end.</summary>
    public List<SimpleReward> UnclaimedEventRewards { get; set; } = [];

    /// <summary>For points, the oldest first.</summary>
    public List<SimpleReward> UnclaimedThresholdRewards { get; set; } = [];

    /// <summary>So many thresholds have been reached, and so many of their rewards taken.</summary>
    public int ReachedThreshold { get; set; }
    public int ClaimedThreshold { get; set; }

    /// <summary>His points when he last looked at the table.</summary>
    public int LastShownScore { get; set; }

    /// <summary>He has reached a threshold and should see it.</summary>
    public bool NeedToShowLeaderboard { get; set; }

    /// <summary>The rewards for his place are among the unclaimed ones, or were.</summary>
    public bool FinalRewardAdded { get; set; }

    /// <summary>The clock was set back, so the place brings nothing.</summary>
    public bool IsForfeited { get; set; }
}

public sealed class ActionTournamentScoreSaveManager(DatabaseManager database) : TypedSaveManager<ActionTournamentScoreSave>(database)
{
    protected override string Key => "ActionTournament_RewardsSave";

    public void Reset()
    {
        (SaveData.UnclaimedEventRewards, SaveData.UnclaimedThresholdRewards) = ([], []);
        (SaveData.ReachedThreshold, SaveData.ClaimedThreshold, SaveData.LastShownScore) = (0, 0, 0);
        SaveData.NeedToShowLeaderboard = SaveData.FinalRewardAdded = SaveData.IsForfeited = false;
        Save();
    }
}
