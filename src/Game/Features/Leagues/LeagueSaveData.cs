using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.Leagues;

/// <summary>Where the player stands in the leagues. His points lie with his other currencies.</summary>
public sealed class LeagueSaveData
{
    /// <summary>The rivals in the present league, the best first.</summary>
    public List<LeagueBotModel>? BotsMembers { get; set; }

    // The curve by which the present league was begun. When another one is served, the points grow with it.
    public int CachedBaseLeagueExperience { get; set; }
    public float CachedLeagueXpMultiplier { get; set; }

    /// <summary>The league has shown itself once without being asked.</summary>
    public bool FeaturePresented { get; set; }

    /// <summary>The player is through the last league: he cannot move up any more.</summary>
    public bool FinalLeagueCompleted { get; set; }

    /// <summary>The last milestone of this league that was reported; -1 before the first.</summary>
    public int LastReachedMilestoneIndex { get; set; } = -1;

    /// <summary>Counted from 0.</summary>
    public int LeagueIndex { get; set; }

    /// <summary>For each milestone of the league whether its reward was taken.</summary>
    public List<bool> LeagueLevelRewardsClaimed { get; set; } = [];

    public bool LeagueStarted { get; set; }

    /// <summary>How many milestones of the league the player has reached.</summary>
    public int MilestoneIndex { get; set; }

    /// <summary>How many of them he has seen himself reach.</summary>
    public int MilestoneTemporaryIndex { get; set; }
}

public sealed class LeagueSaveDataManager(DatabaseManager database) : TypedSaveManager<LeagueSaveData>(database)
{
    protected override string Key => "Leagues";
}
