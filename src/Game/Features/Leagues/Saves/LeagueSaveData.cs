using Farshot.Game.Core.Saving;
using Farshot.Game.Features.Leagues.Config;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Leagues.Saves;

/// <summary>Save data of the leagues. The player's points are saved with the other currencies.</summary>
public sealed class LeagueSaveData
{
    /// <summary>The bots in the present league, the best first.</summary>
    public List<LeagueBotModel>? BotsMembers { get; set; }

    /// <summary>The curve for which the points and the bots are valid. A newly served one rescales them.</summary>
    [JsonIgnore]
    public LeagueCurve Curve
    {
        get => new(CachedBaseLeagueExperience, CachedLeagueXpMultiplier);
        set => (CachedBaseLeagueExperience, CachedLeagueXpMultiplier) = value;
    }

    public int CachedBaseLeagueExperience { get; set; }
    public float CachedLeagueXpMultiplier { get; set; }

    /// <summary>The points that were added when a new curve required more for the same progress. The next curve replaces them.</summary>
    public long AddedExperience { get; set; }

    /// <summary>The league screen was shown automatically once.</summary>
    public bool FeaturePresented { get; set; }

    /// <summary>The last league is completed: no more promotions.</summary>
    public bool FinalLeagueCompleted { get; set; }

    /// <summary>The last milestone of this league that was reported; -1 before the first.</summary>
    public int LastReachedMilestoneIndex { get; set; } = -1;

    /// <summary>Reset by a promotion and otherwise unused.</summary>
    public int LeagueDelayedExperience { get; set; }

    /// <summary>Counted from 0.</summary>
    public int LeagueIndex { get; set; }

    /// <summary>One entry for each milestone of the league.</summary>
    public List<bool> LeagueLevelRewardsClaimed { get; set; } = [];

    public bool LeagueStarted { get; set; }

    /// <summary>The number of milestones that the player has reached in this league.</summary>
    public int MilestoneIndex { get; set; }

    /// <summary>The number of reached milestones that the progress animation has already shown.</summary>
    public int MilestoneTemporaryIndex { get; set; }

    /// <summary>No bot has an identity; also true without bots.</summary>
    public bool IsEmptyPersons() => BotsMembers?.TrueForAll(static bot => bot.PersonId == 0) ?? true;
}

public sealed class LeagueSaveDataManager(DatabaseManager database) : TypedSaveManager<LeagueSaveData>(database)
{
    protected override string Key => "Leagues";
}
