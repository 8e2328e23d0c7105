using Farshot.Game.Core.Saving;
using Farshot.Game.Features.ActionTournament.Config;

namespace Farshot.Game.Features.ActionTournament.Saves;

/// <summary>What there is to win in the tournament that is held, as it was at its start.</summary>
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
