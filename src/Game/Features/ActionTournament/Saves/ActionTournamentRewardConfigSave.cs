using Farshot.Game.Core.Saving;
using Farshot.Game.Features.ActionTournament.Config;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>Save data of the rewards as fixed at the start of the present tournament.</summary>
public sealed class ActionTournamentRewardConfigSave
{
    public ActionTournamentRewardsConfig? RewardConfig { get; set; }
}

public sealed class ActionTournamentRewardConfigSaveManager(DatabaseManager database) : TypedSaveManager<ActionTournamentRewardConfigSave>(database)
{
    protected override string Key => "ActionTournament_RewardConfigSave";

    public void Reset()
    {
        SaveData.RewardConfig = null;
        Save();
    }
}
